import { GlobalData } from '../../core/record/global-data';
import { ConfigManager } from '../../core/tables/config-manager';
import type { Body } from '../../net/bodies';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { type ChestRow, type MilestoneRow, MOST_AT_ONCE, milestoneTable } from './chest-tables';

/** As texts call the kinds and the qualities. */
export const chestKinds = ['Wooden Chest', 'Bronze Lockbox', 'Steel Chest'] as const;
const qualityNames = ['Un\u200B\u200Bcommon\u200B', 'Rare', 'Epic', 'Legend'] as const;

/** By kind, each from plain to splendid. */
export const allChests = (): ChestRow[][] => ConfigManager.getBaoXiangPlace<ChestRow>();

export const nameOf = ({ grade, index }: ChestRow): string => `${qualityNames[index - 1]} ${chestKinds[grade]}`;

export const heldOf = (id: string): number =>
  Math.max(0, GlobalData.playerData.boxs.find(({ key }) => key === id)?.value ?? 0);

export const hasChests = (): boolean => GlobalData.playerData.boxs.some(({ value }) => value > 0);

/** How many the next opening takes, and what its button says. */
export function nextOpening(id: string): { count: number; text: string } {
  const count = Math.min(MOST_AT_ONCE, heldOf(id));
  return { count, text: count ? `Open ${count} chest${count > 1 ? 's' : ''}` : 'Empty' };
}

let opened = 0;
/** How many the last news took away. What was found since he asked doesn't count. */
export const lastOpened = (): number => opened;

/** What the server says is left of them. */
export function keepCount({ id, count }: Pick<Body<'BoxOpenResp'>, 'id' | 'count'>): void {
  const { playerData } = GlobalData;
  opened = heldOf(id) - count;
  playerData.boxs = [...playerData.boxs.filter(({ key }) => key !== id), { key: id, value: count }];
}

export function keepScore(score: Body<'Boxjf'>): void {
  const { playerData } = GlobalData;
  playerData.boxjf = [...playerData.boxjf.filter(({ uuid }) => uuid !== score.uuid), score];
}

interface Milestone {
  row: Readonly<MilestoneRow>;
  score: number;
  isClaimable: boolean;
}

/** How near he is to the next reward for chests of a kind. Nothing: the server hasn't told. */
export function milestoneOf(kind: number): Milestone | undefined {
  const known = GlobalData.playerData.boxjf.flatMap(({ index, num, status }) => {
    const row = milestoneTable.get(index);
    return row?.grade === kind ? [{ row, score: num, isClaimable: boxStateOf(status) === 'claimable' }] : [];
  });
  return known.at(-1);
}

/** Whether he has such chests, or can claim something for them. */
export function checkBaoXiangByType(kind: number): boolean {
  const { boxjf } = GlobalData.playerData;
  const isReady = boxjf.some(({ uuid, status }) => uuid === `${kind}` && boxStateOf(status) === 'claimable');
  return isReady || (allChests()[kind] ?? []).some(({ id }) => heldOf(id) > 0);
}
