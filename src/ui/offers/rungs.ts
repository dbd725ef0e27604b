import { boxStateOf, type GiftState } from '../rewards/gift-state';
import { type RewardEntry, sumRewards } from '../rewards/reward-entry';

type TableValue = string | number;

/** Level of a pass or step of a fund, as their tables hold it. */
export interface RungRow {
  id: TableValue;
  /** What the level requires: a number of points, purchases or days, for example. */
  conditionPara: TableValue;
  /** Rewards for all players. Only the first one is shown. */
  rewards: readonly RewardEntry[];
  /** One or two rewards for players who have paid. */
  superRewards: readonly RewardEntry[];
  /** 1: the level is highlighted with a chest. */
  box?: TableValue;
}

/**
 * Progress of the player. Each row holds the id of a level, the state of its free reward, and that of its paid reward.
 */
export interface RungStates {
  count: number;
  list: readonly { it1: number; it2: number; it3: number }[];
}

/** Whether a reward can be claimed. */
export const hasClaimable = ({ list }: Pick<RungStates, 'list'>): boolean =>
  list.some((row) => [row.it2, row.it3].some((state) => boxStateOf(state) === 'claimable'));

/** Returns the count that the next level requires. `undefined`: all levels are reached. */
export const nextRequirement = (rows: readonly RungRow[], count: number): number | undefined =>
  rows.map(({ conditionPara }) => Number(conditionPara)).find((need) => need > count);

/** Returns all free or all paid rewards of the given levels. */
export const rewardsOf = (rows: readonly RungRow[], ids: readonly string[], isPaid: boolean): RewardEntry[] =>
  sumRewards(
    rows
      .filter(({ id }) => ids.includes(`${id}`))
      .flatMap(({ rewards, superRewards }) => (isPaid ? superRewards : rewards)),
  );

export interface Rung {
  id: number;
  need: number;
  free: RewardEntry;
  freeState: GiftState;
  paid: readonly RewardEntry[];
  paidState: GiftState;
  /**
   * Filled shares from 0 to 1 of the pole: from the last middle between two levels to this level, and on to the next
   * middle.
   */
  way: readonly [before: number, after: number];
  isLast: boolean;
  isMilestone: boolean;
}

const filledShare = (count: number, from: number, to: number): number => {
  if (count >= to) return 1;
  return count <= from ? 0 : (count - from) / (to - from);
};

/**
 * Returns all levels of a pass or fund in their order, with the player's progress. Levels that the server doesn't
 * mention are locked.
 */
export function rungsOf(rows: readonly RungRow[], { count, list }: RungStates): Rung[] {
  const needs = rows.map(({ conditionPara }) => Number(conditionPara));
  const middle = (i: number) => (needs[i - 1]! + needs[i]!) / 2;
  return rows.map(({ id, rewards, superRewards, box }, i) => {
    const { it2 = 0, it3 = 0 } = list.find(({ it1 }) => it1 === Number(id)) ?? {};
    const need = needs[i]!;
    const isLast = i === rows.length - 1;
    return {
      id: Number(id),
      need,
      isLast,
      isMilestone: Number(box) === 1,
      free: rewards[0]!,
      freeState: boxStateOf(it2),
      paid: superRewards,
      paidState: boxStateOf(it3),
      way: [filledShare(count, i ? middle(i) : 0, need), isLast ? 0 : filledShare(count, need, middle(i + 1))],
    };
  });
}

/** Index of the first level with a reward that can be claimed, or else of the next level. */
export function firstInterestingIndex(rungs: readonly Rung[]): number {
  const waits = rungs.findIndex(({ freeState, paidState }) => [freeState, paidState].includes('claimable'));
  return waits >= 0
    ? waits
    : Math.max(
        0,
        rungs.findIndex(({ freeState }) => freeState === 'open'),
      );
}
