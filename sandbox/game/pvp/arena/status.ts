import { MsgId } from '../../../../src/net/message-proto.ts';
import { arenaRules, boxes } from '../../../tables/arenas.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, oneForFamily } from '../../growth/account.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfDay } from '../../server/days.ts';
import { isInSuspense } from '../fights/suspense.ts';
import { type Arena, arenas, cross, local } from './arena.ts';
import type { Entry } from './entry.ts';

/** The points of each arena that the characters of an account have had at best, and the goals whose reward they have. */
export const careerOf = oneForFamily(() => ({ best: new Map<Arena, number>(), claimed: new Set<string>() }));

export function keepBest(arena: Arena, { points, fighters: [first] }: Entry): void {
  const { best } = careerOf(first!.role);
  best.set(arena, Math.max(best.get(arena) ?? 0, points));
}

/** An empty box is 2, a full one 1. */
const stateOf = (isReached: boolean, isClaimed: boolean): number => (isClaimed ? 2 : Number(isReached));

function describeStatus(arena: Arena, role: Role) {
  const entry = arena.entryOf(role);
  return {
    tiaozhanCount: entry.attempts,
    winCount: entry.wins,
    arenaReward: boxes.map(({ count }) => ({
      count,
      rewardstate: stateOf(entry.wins >= count, entry.opened.has(count)),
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
        intValue: stateOf((best.get(arena) ?? 0) >= score, claimed.has(id)),
      })),
    ),
  };
}

/** Whoever still looks on at a fight isn't told how it ends. */
export function tellStatus(role: Role): void {
  if (familyOf(role)?.some(isInSuspense)) return;
  for (const one of familyOf(role) ?? []) {
    one.player?.push(MsgId.S2C_640, describeStatus(local, one));
    one.player?.push(MsgId.S2C_970, describeStatus(cross, one));
    one.player?.push(MsgId.S2C_643, describeCareer(one));
  }
}
