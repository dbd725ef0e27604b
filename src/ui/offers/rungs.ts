import { boxStateOf, type GiftState } from '../rewards/gift-state';
import { addUp, type RewardEntry } from '../rewards/reward-entry';

type Value = string | number;

/** A level of a pass, or a step of a fund, as their tables write it. */
export interface RungRow {
  id: Value;
  /** How much of what is counted leads to it. */
  conditionPara: Value;
  /** For everybody. The first one is shown. */
  rewards: readonly RewardEntry[];
  /** One or two for those who have paid. */
  superRewards: readonly RewardEntry[];
  /** 1: it is worth waiting for. */
  box?: Value;
}

/** Each row's id with the states of what it gives everybody, and of what is paid for. */
export interface RungStates {
  count: number;
  list: readonly { it1: number; it2: number; it3: number }[];
}

/** Whether something can be claimed. */
export const isWaiting = ({ list }: Pick<RungStates, 'list'>): boolean =>
  list.some((row) => [row.it2, row.it3].some((state) => boxStateOf(state) === 'claimable'));

/** What has to be reached for the next row; nothing: all are. */
export const nextOf = (rows: readonly RungRow[], count: number): number | undefined =>
  rows.map(({ conditionPara }) => Number(conditionPara)).find((need) => need > count);

/** What these rows bring on one of their tracks. */
export const gainsOf = (rows: readonly RungRow[], ids: readonly string[], isPaid: boolean): RewardEntry[] =>
  addUp(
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
  /** From 0 to 1: how much of the way is done to its middle, and from there to the next one. */
  way: readonly [before: number, after: number];
  isLast: boolean;
  isMilestone: boolean;
}

const part = (count: number, from: number, to: number): number => {
  if (count >= to) return 1;
  return count <= from ? 0 : (count - from) / (to - from);
};

/** The rows in their order, as they stand for the player. What isn't told is locked. */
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
      way: [part(count, i ? middle(i) : 0, need), isLast ? 0 : part(count, need, middle(i + 1))],
    };
  });
}

/** Where to look first: something waits there, or it is the next one. */
export function firstToSee(rungs: readonly Rung[]): number {
  const waits = rungs.findIndex(({ freeState, paidState }) => [freeState, paidState].includes('claimable'));
  return waits >= 0
    ? waits
    : Math.max(
        0,
        rungs.findIndex(({ freeState }) => freeState === 'open'),
      );
}
