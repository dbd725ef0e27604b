/*
 * Binds the shared price rules to the tables of the sandbox, so that most callers pass nothing but
 * a piece. The same functions serve to work out what a piece has already consumed: its steps are
 * priced again one by one, and the result is offered to dissolving as a refund. A price is a list
 * of pairs, each with an item id as text and a count.
 */
import { COST_MONEY_TYPE } from '../../../../src/core/constants/codes.ts';
import { isMoney } from '../../../../src/core/record/money.ts';
import {
  breakthroughPrice,
  type ForgePrice,
  rankPrice,
  refinePrice,
  reforgePrice,
  resetPrice,
  temperPrice,
  transformPrice,
} from '../../../../src/items/forging/prices.ts';
import { levelOf, type OwnPiece, stageOf } from '../../../../src/items/model/piece.ts';
import type { StageRow } from '../../../../src/items/model/rows.ts';
import { constants } from '../../../tables/constants.ts';
import {
  breakthroughs,
  ranks,
  reforgePrices,
  stonesForTemper,
  tempers,
  transformPrices,
} from '../../../tables/forging.ts';
import { stages } from '../../../tables/gear-stages.ts';
import { refunds } from '../dissolving.ts';
import { type Item, pieceOf } from '../item.ts';

/**
 * The ! asserts that stages has a row for the level of the piece, so gear of a new level needs a
 * row there.
 */
export const stageFor = (piece: OwnPiece): Readonly<StageRow> => stageOf(levelOf(piece), stages)!;

/**
 * rollStats reads the count in the first entry as the number of stones, so the order of the
 * entries matters.
 */
export const priceOfRefine = (piece: OwnPiece, locks: number) =>
  refinePrice(piece, stageFor(piece), constants.forgeCostBM, locks);
export const priceOfReset = (piece: OwnPiece): ForgePrice => resetPrice(piece, stageFor(piece));
export const priceOfHeritage: ForgePrice = [[`${COST_MONEY_TYPE.MONEY_B}`, constants.InheritanceCostBM]];
export const priceOfReforge = (piece: OwnPiece): ForgePrice => reforgePrice(piece, reforgePrices);
export const priceOfRank = (piece: OwnPiece): ForgePrice => rankPrice(piece, ranks);
export const priceOfTemper = (piece: OwnPiece): ForgePrice => temperPrice(piece, tempers, stonesForTemper);
export const priceOfBreakthrough = (piece: OwnPiece): ForgePrice => breakthroughPrice(piece, breakthroughs);
export const priceOfTransform = (piece: OwnPiece): ForgePrice => transformPrice(piece, transformPrices);

/**
 * Returns the materials that were spent on a piece, without money and refining. Players get these materials back when
 * the piece is dissolved.
 */
export function materialsSpentOn(item: Item): ForgePrice {
  const piece = pieceOf(item);
  if (!piece) return [];
  // Each step is priced with the field at its value before that step: upgradeJieji 3 adds the
  // prices for 0, 1 and 2, and 0 adds nothing. All other fields keep their present values.
  const sumOf = (
    field: 'upgradeJieji' | 'refineJieji' | 'leapEquipLv' | 'reForgeCount',
    priceOf: (piece: OwnPiece) => ForgePrice,
  ) => Array.from({ length: item[field] }, (_, step) => priceOf({ ...piece, item: { ...item, [field]: step } })).flat();
  const spent = new Map<string, number>();
  // Counts for the same id are added up, so two steps that take 5 each give one entry of 10.
  for (const [id, count] of [
    ...sumOf('upgradeJieji', priceOfRank),
    ...sumOf('refineJieji', priceOfTemper),
    ...sumOf('leapEquipLv', priceOfBreakthrough),
    ...sumOf('reForgeCount', priceOfReforge),
  ])
    if (!isMoney(Number(id))) spent.set(id, (spent.get(id) ?? 0) + count);
  return [...spent];
}

// This runs when the module is loaded, so importing it is enough to register the refund.
refunds.push(materialsSpentOn);
