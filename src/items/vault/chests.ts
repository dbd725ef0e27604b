import { GlobalData } from '../../core/record/global-data';
import { ConfigManager } from '../../core/tables/config-manager';
import type { Body } from '../../net/bodies';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { type ChestRow, MAX_CHESTS_AT_ONCE, type MilestoneRow, milestoneTable } from './chest-tables';

/** Names of the kinds of chests (and below, of their qualities) in texts. */
export const chestKinds = ['Wooden Chest', 'Bronze Lockbox', 'Steel Chest'] as const;
const qualityNames = ['Un\u200B\u200Bcommon\u200B', 'Rare', 'Epic', 'Legend'] as const;

/** Chests by kind. Each list goes from the lowest to the highest quality. */
export const allChests = (): ChestRow[][] => ConfigManager.getBaoXiangPlace<ChestRow>();

export const chestName = ({ grade, index }: ChestRow): string => `${qualityNames[index - 1]} ${chestKinds[grade]}`;

export const chestCount = (id: string): number =>
  Math.max(0, GlobalData.playerData.boxs.find(({ key }) => key === id)?.value ?? 0);

export const hasChests = (): boolean => GlobalData.playerData.boxs.some(({ value }) => value > 0);

/** Number of chests that the next tap opens, and the text of its button. */
export function nextChestOpening(id: string): { count: number; text: string } {
  const count = Math.min(MAX_CHESTS_AT_ONCE, chestCount(id));
  return { count, text: count ? `Open ${count} chest${count > 1 ? 's' : ''}` : 'Empty' };
}

let openedCount = 0;
/** Number of chests that the last answer has removed. Chests found since the request don't count. */
export const lastOpenedCount = (): number => openedCount;

/** Stores the number of chests that are left, as sent by the server. */
export function setChestCount({ id, count }: Pick<Body<'BoxOpenResp'>, 'id' | 'count'>): void {
  const { playerData } = GlobalData;
  openedCount = chestCount(id) - count;
  playerData.boxs = [...playerData.boxs.filter(({ key }) => key !== id), { key: id, value: count }];
}

export function setChestScore(score: Body<'Boxjf'>): void {
  const { playerData } = GlobalData;
  playerData.boxjf = [...playerData.boxjf.filter(({ uuid }) => uuid !== score.uuid), score];
}

interface Milestone {
  row: Readonly<MilestoneRow>;
  score: number;
  isClaimable: boolean;
}

/** Progress to the next reward for opening chests of a kind. `undefined` until the server has sent it. */
export function milestoneOf(kind: number): Milestone | undefined {
  const known = GlobalData.playerData.boxjf.flatMap(({ index, num, status }) => {
    const row = milestoneTable.get(index);
    return row?.grade === kind ? [{ row, score: num, isClaimable: boxStateOf(status) === 'claimable' }] : [];
  });
  return known.at(-1);
}

/** Whether the player has a chest of the kind, or can claim a reward for it. */
export function checkBaoXiangByType(kind: number): boolean {
  const { boxjf } = GlobalData.playerData;
  const isReady = boxjf.some(({ uuid, status }) => uuid === `${kind}` && boxStateOf(status) === 'claimable');
  return isReady || (allChests()[kind] ?? []).some(({ id }) => chestCount(id) > 0);
}
