import { COST_MONEY_TYPE } from '../../../../src/core/constants/codes.ts';
import { isMoney } from '../../../../src/core/record/money.ts';
import { handsOf, refinePrice, transformPrice } from '../../../../src/items/forging/rules.ts';
import { levelOf, type OwnPiece, stageOf } from '../../../../src/items/model/piece.ts';
import type { StageRow } from '../../../../src/items/model/rows.ts';
import { constants } from '../../../tables/constants.ts';
import { breakthroughs, ranks, tempers, transformPrices } from '../../../tables/forging.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { stages } from '../../../tables/gear-stages.ts';
import { goods, temperStones } from '../../../tables/items.ts';
import { refunds } from '../dissolving.ts';
import { type Item, pieceOf } from '../goods.ts';

/** Money and things, and how many of each. */
export type Price = readonly (readonly [tempId: string, count: number])[];

const gold = (amount: number): Price[number] => [`${COST_MONEY_TYPE.MONEY_B}`, amount];

export const stageFor = (piece: OwnPiece): Readonly<StageRow> => stageOf(levelOf(piece), stages)!;

export function priceOfRefine(piece: OwnPiece, locks: number): readonly [gold: Price[number], stones: Price[number]] {
  const { money, stones } = refinePrice(piece, stageFor(piece), constants.forgeCostBM, locks);
  return [gold(money), [goods.refineStone, stones]];
}

const resets = {
  [GearQuality.EPIC]: 'chongzhi_zi',
  [GearQuality.LEGEND]: 'chongzhi_cheng',
  [GearQuality.MYTHIC]: 'chongzhi_hong',
} as const;

export function priceOfReset(piece: OwnPiece): Price {
  const [id = '', count] = stageFor(piece)[resets[piece.row.quality as keyof typeof resets]];
  return [[id, Number(count)]];
}

export const priceOfHeritage: Price = [gold(constants.InheritanceCostBM)];

export function priceOfRank({ row, item }: OwnPiece): Price {
  const { upgradeCostBindMoney, upgradeCostspirit } = ranks[item.upgradeJieji]!;
  const hands = handsOf(row);
  return [gold(upgradeCostBindMoney * hands), [goods.soulEssence, upgradeCostspirit * hands]];
}

/** The first two attributes each want stones of their own. */
export function priceOfTemper({ row, item }: OwnPiece): Price {
  const { refineCostBindMoney, refineCostStone } = tempers[item.refineJieji]!;
  const hands = handsOf(row);
  const stones = item.appAttr.slice(0, 2).flatMap(({ strValue }) => {
    const stone = (temperStones as Readonly<Record<string, string>>)[strValue];
    return stone ? [[stone, refineCostStone * hands] as const] : [];
  });
  return [gold(refineCostBindMoney * hands), ...stones];
}

export function priceOfBreakthrough({ item: { leapEquipLv } }: OwnPiece): Price {
  const { money, item } = breakthroughs[leapEquipLv]!;
  return [gold(money), [item[0]!, Number(item[1])]];
}

export const priceOfTransform = (piece: OwnPiece): Price => transformPrice(piece, transformPrices);

/** What has gone into a piece by rank, temper and breakthrough, but for money: whoever takes it apart gets it back. */
export function spentOn(item: Item): Price {
  const piece = pieceOf(item);
  if (!piece) return [];
  const sumOf = (field: 'upgradeJieji' | 'refineJieji' | 'leapEquipLv', priceOf: (piece: OwnPiece) => Price) =>
    Array.from({ length: item[field] }, (_, step) => priceOf({ ...piece, item: { ...item, [field]: step } })).flat();
  const spent = new Map<string, number>();
  for (const [id, count] of [
    ...sumOf('upgradeJieji', priceOfRank),
    ...sumOf('refineJieji', priceOfTemper),
    ...sumOf('leapEquipLv', priceOfBreakthrough),
  ])
    if (!isMoney(Number(id))) spent.set(id, (spent.get(id) ?? 0) + count);
  return [...spent];
}

refunds.push(spentOn);
