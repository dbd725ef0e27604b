import { table } from '../../../core/tables/table';
import type { Body } from '../../../net/bodies';
import type { FeastChanceRow, FeastPrizeRow, FeastTileRow } from '../tables';
import type { Chance } from './chances-dlg';
import type { BoardTab } from './tab';

export type BoardInfo = Body<'ZhuanPanInfo'>;

export const GRAND_PRIZE_TYPE = 1;

/** State of a round of the game with cards. */
export interface Board {
  round: number;
  /** Id of the grand prize that the player has chosen. */
  chosen?: string;
  /** Ids of the rewards under the turned tiles, by the tiles' positions. */
  found: ReadonlyMap<number, string>;
  isGrandFound: boolean;
  isCleared: boolean;
}

export function boardOf({ curLun, bigRewardId, prize }: BoardInfo, tiles: readonly Readonly<FeastTileRow>[]): Board {
  const found = new Map((prize?.list ?? []).map(({ intValue, strValue }) => [intValue, strValue]));
  const grand = tiles.find(({ type }) => type === GRAND_PRIZE_TYPE)?.id;
  return {
    round: curLun,
    chosen: bigRewardId || undefined,
    found,
    isGrandFound: [...found.values()].some((id) => id === grand),
    isCleared: tiles.every(({ pos }) => found.has(pos)),
  };
}

type PrizeLimits = Pick<FeastPrizeRow, 'round' | 'max'>;

export const isUsedUp = ({ max }: PrizeLimits, had: number): boolean => max >= 0 && had >= max;
export const canChoose = (prize: PrizeLimits, had: number, round: number): boolean =>
  round >= prize.round && !isUsedUp(prize, had);

/** Returns the id of the prize for quick selection. Prizes that the player has never won come first. */
export function quickChoice(
  prizes: readonly Readonly<FeastPrizeRow>[],
  had: ReadonlyMap<string, number>,
  round: number,
): string | undefined {
  const countOf = ({ id }: FeastPrizeRow) => had.get(id) ?? 0;
  const open = prizes.filter((prize) => canChoose(prize, countOf(prize), round));
  return (open.find((prize) => !countOf(prize)) ?? open[0])?.id;
}

/** Returns the chances on a full board. The grand prize is the one that the player has chosen. */
export function chancesOf({ chances, prizes }: BoardTab, info?: BoardInfo): Chance[] {
  const all = table<FeastPrizeRow>(prizes);
  const prize = all.get(info?.bigRewardId ?? '') ?? all.all()[0];
  const rows = chances ? table<FeastChanceRow>(chances).all() : [];
  return rows.map(({ item, chance }) =>
    item.length ? { item, chance } : { item: prize?.award[0], chance, isGrand: true },
  );
}
