import { MsgId } from '../../../../src/net/message-proto.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { revealResult } from '../fights/hidden-results.ts';
import { type Arena, cross, local } from './arena.ts';
import type { Contestant } from './contestant.ts';
import { describeSingleRanking, describeTeamRanking } from './describe.ts';
import { type ArenaFight, describeDuel, describeTeamFight, type FightRecord, fightLogOf } from './fight-log.ts';
import { challenge, rewardsFor } from './fighting.ts';

const NOTHING = addReason(11912, 'You have not fought here yet.');
const FADED = addReason(11913, 'This fight is no longer in the log.');

/** Fight that a character is watching now, or has watched last. */
const watchedFightOf = oneForEach((_arena: Arena) =>
  oneForEach((_role: Role) => ({ bout: undefined as ArenaFight | undefined })),
);

/** Starts to show a fight to a player, from the view of one side. The answer doesn't contain the result. */
function showFight(arena: Arena, role: Role, { bout, own }: FightRecord) {
  watchedFightOf(arena)(role).bout = bout;
  const { rank: myRank, score: myScore } = bout.sides[own];
  return [bout.sides, { myRank, myScore }] as const;
}

function startFight(arena: Arena, role: Role, isMeant: (one: Contestant) => boolean) {
  return showFight(arena, role, { bout: challenge(arena, role, isMeant), own: 0 });
}

const requireRecord = (arena: Arena, role: Role, id: string): FightRecord =>
  fightLogOf(arena, role).find(({ bout }) => bout.id === id) ?? refuse(FADED);

/**
 * Returns the result of a fight in the log. Without an id, returns the result of the character's own last fight, which
 * counts as watched from now on.
 */
function resultOf(arena: Arena, role: Role, id: string) {
  if (id) return { memory: requireRecord(arena, role, id) };
  const asked = arena.entryOf(role).challenge ?? refuse(NOTHING);
  revealResult(role);
  return { memory: { bout: asked.bout, own: 0 } as const, itemList: rewardsFor(asked) };
}

on(MsgId.C2S_635, ({ role }, { str1 }) =>
  describeSingleRanking(...startFight(local, role, ({ fighters }) => fighters[0]!.role.id === str1)),
);
on(MsgId.C2S_965, ({ role }, { strValue1, strValue2 }) =>
  describeTeamRanking(...startFight(cross, role, ({ id, serverId }) => id === strValue1 && serverId === strValue2)),
);

on(MsgId.C2S_636, ({ role }) => ({ singleLog: fightLogOf(local, role).map(describeDuel) }));
on(MsgId.C2S_966, ({ role }) => ({
  singleLog: fightLogOf(cross, role).map((memory) => describeTeamFight(memory, true)),
}));

on(MsgId.C2S_637, ({ role }) => watchedFightOf(local)(role).bout?.log ?? refuse(NOTHING));
on(MsgId.C2S_967, ({ role }) => watchedFightOf(cross)(role).bout?.log ?? refuse(NOTHING));

on(MsgId.C2S_638, ({ role }, { str }) => {
  const { memory, itemList } = resultOf(local, role, str);
  return { ...describeDuel(memory), itemList };
});
on(MsgId.C2S_968, ({ role }, { str }) => {
  const { memory, itemList } = resultOf(cross, role, str);
  return { ...describeTeamFight(memory), itemList };
});

// Shows a fight again. After the answer, the sides are sent as if the fight began now.
on(MsgId.C2S_642, ({ role }, { str }) => {
  const shown = showFight(local, role, requireRecord(local, role, str));
  queueMicrotask(() => role.player?.push(MsgId.S2C_635, describeSingleRanking(...shown)));
  return { str };
});
on(MsgId.C2S_972, ({ role }, { str }) => {
  const shown = showFight(cross, role, requireRecord(cross, role, str));
  queueMicrotask(() => role.player?.push(MsgId.S2C_965, describeTeamRanking(...shown)));
  return { str };
});
