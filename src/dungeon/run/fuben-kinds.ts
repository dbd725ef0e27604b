/*
 * Decides, from the map the player is in, what a dungeon screen requests and which questions it
 * asks before the player leaves. A run kind pairs sources, which send a request and may turn its
 * answer into run state, with questions, each a condition on that state and its text. Some
 * conditions also read the current loot, the player's own chest or the damage figures, so their
 * result can change without a new answer.
 */
import { GlobalData } from '../../core/record/global-data';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { personOf } from '../../ui/model/person-of';
import { zoneTable } from '../../world/maps/map-tables';
import { CHEST_LEFT_WARNING, goToOwnChest, isOwnChestLeft } from '../chests/own-chest';
import { currentLoot } from '../loot/current-loot';
import { fubenTable } from '../tables';
import { currentRun } from './current-run';
import { CHESTS_LOST_WARNING } from './leave-run';
import { answerSource, areAllBossesDead, type RunKind, type RunSource, type RunState } from './run-kind';

/** Values of `special` in the table of maps. */
export const FubenMap = { HEROIC: 1, GUILD_BOSS: 5, EVENT_BOSS: 7, GREAT: 8 } as const;
/** Value of `isShow` for dungeons in which the player is alone. */
const NORMAL_DUNGEON = 1;

/**
 * The keys are the values that the server sends in dis.
 */
const distanceNames = { 0: 'near', 1: 'far', 2: 'gone' } as const;

const toMapRequest = (mapId: string) => ({ str: mapId });
const noParameters = () => undefined;

/**
 * An answer without bosses gives an empty list, not a missing one. Any death value other than 1
 * counts as alive.
 */
const readBosses = ({ leftime, bossInfo, boxCount }: Body<'CopyMapMonster'>): RunState => ({
  left: leftime,
  unopened: boxCount,
  bosses: bossInfo.map(({ tId: id, death }) => ({ id, isDead: death === 1 })),
});
export const bossSource = answerSource(MsgId.C2S_321, toMapRequest, readBosses);

export const readMembers = ({ players, dis, leaderId }: Body<'CopyMapViewPlayer'>): RunState => ({
  members: players.flatMap(({ playerMsg }, i) => {
    // The player is dropped inside flatMap and not before it, because i must keep pointing at the
    // matching entry of dis.
    if (!playerMsg || playerMsg.id === GlobalData.selfId) return [];
    const { id, currHp, maxHp, death } = playerMsg;
    // The cast only satisfies the type checker. A value other than 0, 1 or 2 finds no name and
    // becomes 'near'.
    const place = distanceNames[dis[i] as 1] ?? 'near';
    return {
      ...personOf(playerMsg),
      id,
      health: currHp / maxHp,
      isDead: death === 1,
      isLeader: id === leaderId,
      place,
    };
  }),
});
const memberSource = answerSource(MsgId.C2S_320, toMapRequest, readMembers);

/** Requests the first kills that still have a reward. The player's record stores the answer. */
const rewardSource: RunSource = {
  // Nothing is subscribed, so this source adds nothing to the run state.
  request: (view, mapId) => queryServer(view, MsgId.C2S_323, { str: mapId }),
  subscribe() {},
};

/**
 * Loot that is still pending counts as well, even when the number of unopened chests is 0.
 */
export const hasChests = (run: RunState) => areAllBossesDead(run) && (!!run.unopened || !!currentLoot.loot);
/** Whether some bosses are dead and have left chests, while others are still alive. */
export const hasEarlyChests = (run: RunState) => !areAllBossesDead(run) && !!run.unopened;

/**
 * Without questions the player leaves a normal dungeon at once, even if bosses are alive.
 */
const soloRun: RunKind = { sources: [rewardSource, bossSource], questions: [] };

/**
 * The order of the questions matters, as the first one that applies is asked. With one boss dead
 * and a chest unopened the last two both apply, and the more specific warning about chests has to
 * come first.
 */
const teamRun: RunKind = {
  sources: [memberSource, rewardSource, bossSource],
  questions: [
    [hasChests, CHESTS_LOST_WARNING],
    [isOwnChestLeft, CHEST_LEFT_WARNING, goToOwnChest],
    [hasEarlyChests, "Exit unfinished dungeon? You'll lose your entry and all unopened chests."],
    [(run) => !areAllBossesDead(run), "Exit unfinished dungeon? You won't get your entry back."],
  ],
};

/** Requests the map of the great realm. Nothing of the answer is shown. */
const realmMap: RunSource = {
  request: (view, mapId) => queryServer(view, MsgId.C2S_792, { str: mapId }),
  subscribe() {},
};
/**
 * Extends the member state of a team run, so the plates of the members work the same way in the
 * great realm.
 */
const realmMembers = answerSource(MsgId.C2S_789, toMapRequest, (party) => ({
  ...readMembers(party),
  floor: party.floor,
  isChallenge: party.ischallenge === 1,
}));
/**
 * The bosses come from a different message but are read into the same state, which is why the
 * questions of a team run can be reused.
 */
const realmRun: RunKind = {
  sources: [realmMembers, realmMap, answerSource(MsgId.C2S_798, toMapRequest, readBosses)],
  questions: teamRun.questions,
  isClimb: true,
};

/**
 * The condition is constant, so the question does not depend on any state that has arrived.
 */
const guildBossRun: RunKind = {
  sources: [answerSource(MsgId.C2S_277, noParameters, ({ boxNum, lefttime }) => ({ left: lefttime, chests: boxNum }))],
  questions: [[() => true, 'Exit now? This challenge will be over, and another one today costs diamonds.']],
};

/**
 * An entry with a hurtCount of 0 is treated like no entry.
 */
const hasDealtDamage = () => currentRun.figures.some(({ id, hurtCount }) => id === GlobalData.selfId && hurtCount > 0);

/**
 * The second condition holds at all times, so it must stay last or the warning about missing
 * rewards would never be reached.
 */
const eventBossRun: RunKind = {
  sources: [answerSource(MsgId.C2S_752, noParameters, ({ closeTime }) => ({ left: closeTime }))],
  questions: [
    [() => !hasDealtDamage(), 'Leave now? No rewards for no DMG was dealt.'],
    [() => true, 'Exit now? This attempt will be over.'],
  ],
};

/**
 * The special value of the map is checked first, and the dungeon table matters only if none of the
 * three matches. A map with special 0 and isShow 1 gives soloRun. A map that is missing from both
 * tables gives teamRun.
 */
export function dungeonRunKind(mapId: string): RunKind {
  const special = zoneTable.get(mapId)?.special;
  if (special === FubenMap.GUILD_BOSS) return guildBossRun;
  if (special === FubenMap.EVENT_BOSS) return eventBossRun;
  if (special === FubenMap.GREAT) return realmRun;
  return fubenTable.get(mapId)?.isShow === NORMAL_DUNGEON ? soloRun : teamRun;
}
