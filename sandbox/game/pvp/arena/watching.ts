import { MsgId } from '../../../../src/net/message-proto.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { endSuspense } from '../fights/suspense.ts';
import { type Arena, cross, local } from './arena.ts';
import { type Bout, describeDuel, describeTeamFight, logOf, type Memory } from './bouts.ts';
import type { Contestant } from './contestant.ts';
import { listSingles, listTeams } from './describe.ts';
import { challenge, rewardsFor } from './fighting.ts';

const NOTHING = addReason(11912, 'You have not fought here yet.');
const FADED = addReason(11913, 'This fight is no longer in the log.');

/** The fight that somebody looks on at, or has last. */
const stageOf = oneForEach((_arena: Arena) => oneForEach((_role: Role) => ({ bout: undefined as Bout | undefined })));

/** The sides as they were, from the view of one of them: nothing tells how it ends. */
function show(arena: Arena, role: Role, { bout, own }: Memory) {
  stageOf(arena)(role).bout = bout;
  const { rank: myRank, score: myScore } = bout.sides[own];
  return [bout.sides, { myRank, myScore }] as const;
}

function begin(arena: Arena, role: Role, isMeant: (one: Contestant) => boolean) {
  return show(arena, role, { bout: challenge(arena, role, isMeant), own: 0 });
}

const find = (arena: Arena, role: Role, id: string): Memory =>
  logOf(arena, role).find(({ bout }) => bout.id === id) ?? refuse(FADED);

/** Without an id: of his own last fight, which he has seen now. */
function resultOf(arena: Arena, role: Role, id: string) {
  if (id) return { memory: find(arena, role, id) };
  const asked = arena.entryOf(role).challenge ?? refuse(NOTHING);
  endSuspense(role);
  return { memory: { bout: asked.bout, own: 0 } as const, itemList: rewardsFor(asked) };
}

on(MsgId.C2S_635, ({ role }, { str1 }) =>
  listSingles(...begin(local, role, ({ fighters }) => fighters[0]!.role.id === str1)),
);
on(MsgId.C2S_965, ({ role }, { strValue1, strValue2 }) =>
  listTeams(...begin(cross, role, ({ id, serverId }) => id === strValue1 && serverId === strValue2)),
);

on(MsgId.C2S_636, ({ role }) => ({ singleLog: logOf(local, role).map(describeDuel) }));
on(MsgId.C2S_966, ({ role }) => ({ singleLog: logOf(cross, role).map((memory) => describeTeamFight(memory, true)) }));

on(MsgId.C2S_637, ({ role }) => stageOf(local)(role).bout?.log ?? refuse(NOTHING));
on(MsgId.C2S_967, ({ role }) => stageOf(cross)(role).bout?.log ?? refuse(NOTHING));

on(MsgId.C2S_638, ({ role }, { str }) => {
  const { memory, itemList } = resultOf(local, role, str);
  return { ...describeDuel(memory), itemList };
});
on(MsgId.C2S_968, ({ role }, { str }) => {
  const { memory, itemList } = resultOf(cross, role, str);
  return { ...describeTeamFight(memory), itemList };
});

// Once more: first it is granted, then the sides come as if it began now.
on(MsgId.C2S_642, ({ role }, { str }) => {
  const shown = show(local, role, find(local, role, str));
  queueMicrotask(() => role.player?.push(MsgId.S2C_635, listSingles(...shown)));
  return { str };
});
on(MsgId.C2S_972, ({ role }, { str }) => {
  const shown = show(cross, role, find(cross, role, str));
  queueMicrotask(() => role.player?.push(MsgId.S2C_965, listTeams(...shown)));
  return { str };
});
