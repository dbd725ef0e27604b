/*
 * Turns the reward columns of a quest into items with counts. Kinds and parameters are parallel
 * arrays, paired by index. The kind selects a function from a table, which picks the item id and
 * the count; entries that end up without an id are left out.
 */
import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import type { TaskRow } from '../../core/record/quests';
import type { Reward } from '../../core/reward-utils';

type RewardParameters = readonly (string | number)[];
type RewardItem = readonly [tempId: unknown, count: unknown];

const moneyReward = (kind: number) => (pars: RewardParameters) => [kind, pars[0]] as const;
/** Chooses the item for the class of the character. */
const itemForClass =
  (separator: string) =>
  ([items, count]: RewardParameters, vocation: number) =>
    [String(items).split(separator)[vocation - 1], count] as const;

/** Returns the item of each kind of reward. Experience and the like aren't items. */
const rewardKinds: Readonly<Record<string, (pars: RewardParameters, vocation: number) => RewardItem>> = {
  addItem: ([tempId, count]) => [tempId, count],
  gold: moneyReward(COST_MONEY_TYPE.GOLD),
  addBindMoney: moneyReward(COST_MONEY_TYPE.MONEY_B),
  money: moneyReward(COST_MONEY_TYPE.MONEY_B),
  addVocationItem: itemForClass('#'),
  addItem_Vocation: itemForClass('&'),
};

export const getRewardItems = (
  finishResult: TaskRow['finishResult'],
  finishResultPars: TaskRow['finishResultPars'],
  vocation = GlobalData.playerData.vocation,
): Reward[] =>
  finishResult.flatMap((kind, i) => {
    // A kind without an entry, such as `addExp`, yields no pair, so `tempId` is undefined and the
    // reward is dropped. The same happens if the class has no item: 'X&Y' for class 3 reads index
    // 2 of two.
    const [tempId, count] = rewardKinds[kind]?.(finishResultPars[i] ?? [], vocation) ?? [];
    return tempId ? [{ tempId: String(tempId), count: Number(count) }] : [];
  });
