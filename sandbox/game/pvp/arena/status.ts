import { MsgId } from '../../../../src/net/message-proto.ts';
import { arenaRules, boxes } from '../../../tables/arenas.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, oneForFamily } from '../../growth/account.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfDay } from '../../server/days.ts';
import { isWatchingFight } from '../fights/hidden-results.ts';
import { type Arena, arenas, cross, local } from './arena.ts';
import type { ArenaEntry } from './entry.ts';

/**
 * Highest points that an account has ever had in each arena, and the career goals whose rewards the account has
 * claimed.
 */
export const careerOf = oneForFamily(() => ({ best: new Map<Arena, number>(), claimed: new Set<string>() }));

export function recordBestPoints(arena: Arena, { points, fighters: [first] }: ArenaEntry): void {
  const { best } = careerOf(first!.role);
  best.set(arena, Math.max(best.get(arena) ?? 0, points));
}

/** State of a box or goal: 0 not reached, 1 ready to claim, 2 claimed. */
const claimStateOf = (isReached: boolean, isClaimed: boolean): number => (isClaimed ? 2 : Number(isReached));

function describeStatus(arena: Arena, role: Role) {
  const entry = arena.entryOf(role);
  return {
    tiaozhanCount: entry.attempts,
    winCount: entry.wins,
    arenaReward: boxes.map(({ count }) => ({
      count,
      rewardstate: claimStateOf(entry.wins >= count, entry.opened.has(count)),
    })),
    isBaoMing: entry.has(role) ? 1 : -1,
    baomingCount: entry.fighters.length,
    leftTime: endOfDay() - svrTime(),
    canBuyCount: arenaRules.buyMax - entry.bought,
    type: arenas.find((one) => one.entryOf(role).has(role))?.type ?? -1,
  };
}

function describeCareer(role: Role) {
  const { best, claimed } = careerOf(role);
  return {
    historyScore: best.get(local),
    crossScore: best.get(cross),
    shengyaList: arenas.flatMap((arena) =>
      arena.career.map(({ id, score }) => ({
        strValue: id,
        intValue: claimStateOf((best.get(arena) ?? 0) >= score, claimed.has(id)),
      })),
    ),
  };
}

/**
 * Sends the arena status to the account's players, unless one of them is still watching a fight: the status would give
 * away the result.
 */
export function sendStatus(role: Role): void {
  if (familyOf(role)?.some(isWatchingFight)) return;
  for (const one of familyOf(role) ?? []) {
    one.player?.push(MsgId.S2C_640, describeStatus(local, one));
    one.player?.push(MsgId.S2C_970, describeStatus(cross, one));
    one.player?.push(MsgId.S2C_643, describeCareer(one));
  }
}
