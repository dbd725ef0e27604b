import { ItemIndex } from '../../../src/core/constants/codes.ts';
import {
  type BagPiece,
  filterFromSettings,
  isSelectedForDissolving,
  QUALITIES,
} from '../../../src/items/dissolving/filter.ts';
import type { ForgePrice } from '../../../src/items/forging/prices.ts';
import { refundsRefineStones } from '../../../src/items/forging/rules.ts';
import { baseStrengthAt } from '../../../src/items/forging/steps.ts';
import { levelOf } from '../../../src/items/model/piece.ts';
import { betterSlot } from '../../../src/items/model/wearing.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { stonesForTemper } from '../../tables/forging.ts';
import { GearQuality, levels } from '../../tables/gear.ts';
import { goods } from '../../tables/items.ts';
import type { Role } from '../characters/role.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { bagsOf } from './bags.ts';
import { InventoryDraft } from './draft.ts';
import { type Item, isGear, makeFoundItem, pieceOf } from './item.ts';

const LOCKED = addReason(10890, 'It is locked: unlock it first.');
const NO_GEAR = addReason(10891, 'Only gear can be dissolved.');
const INCOMPLETE = addReason(10892, 'Something is missing in these settings.');

const { pteEquipBag, bodyEquip2 } = ItemIndex;

/**
 * Functions that return the materials which players get back when a piece of gear is dissolved. Each feature that puts
 * materials into gear adds a function.
 */
export const refunds: ((item: Item) => ForgePrice)[] = [
  (item) => (item.stone && refundsRefineStones(item) ? [[goods.refineStone, item.stone]] : []),
];

/**
 * Functions that tell whether a piece of gear has an appearance that the character hasn't unlocked. Each feature with
 * appearances adds a function.
 */
export const lockedAppearanceChecks: ((role: Role, tempId: string) => boolean)[] = [];

/** Number of temper stones of each kind that a player gets for dissolving the best gear. */
const STONES_PER_KIND = 5;

/**
 * Factors for the star dust from a dissolved piece of gear, by the piece's quality. The dust also grows with the
 * piece's level.
 */
const DUST_FACTORS = [0.25, 0.5, 1, 2, 4, 8];

const refundsFor = (item: Item): ForgePrice => refunds.flatMap((refund) => refund(item));

/** Removes a piece of gear for good, and returns the materials that were put into the piece. */
export function dismantle(role: Role, draft: InventoryDraft, item: Item): void {
  draft.remove(item);
  for (const [id, count] of refundsFor(item)) draft.earn(role, id, count);
}

function contentOf(piece: BagPiece): ForgePrice {
  const dust = Math.ceil(baseStrengthAt(levelOf(piece)) * DUST_FACTORS[piece.row.quality]!);
  return [[goods.starDust, dust], ...temperStonesIn(piece), ...refundsFor(piece.item)];
}

/**
 * Returns the temper stones in a piece of gear. Only the best gear of the adventure set has some: one kind for each
 * random stat.
 */
function temperStonesIn({ row, item }: BagPiece): ForgePrice {
  if (row.pType !== bodyEquip2 || row.itemLv < levels.at(-1)! || row.quality < GearQuality.EPIC) return [];
  const own = stonesForTemper.filter(({ id }) => item.appAttr.some(({ strValue }) => strValue === id));
  return own.map(({ itemId }) => [itemId, STONES_PER_KIND]);
}

/** Removes these pieces from the bag, and returns the materials from them, with one entry for each item. */
function dissolve(draft: InventoryDraft, uuids: readonly string[]): ForgePrice {
  const sums = new Map<string, number>();
  for (const uuid of uuids) {
    const item = draft.find(uuid, pteEquipBag);
    if (item.isLock === 1) refuse(LOCKED);
    draft.remove(item);
    for (const [id, count] of contentOf(pieceOf(item) ?? refuse(NO_GEAR))) sums.set(id, (sums.get(id) ?? 0) + count);
  }
  return [...sums];
}

on(MsgId.C2S_59, ({ role }, { items }) => {
  bagsOf(role).change((draft) => {
    for (const [id, count] of dissolve(draft, items)) draft.earn(role, id, count);
  });
});

on(MsgId.C2S_66, ({ role }, { items }) => ({
  list: dissolve(new InventoryDraft(bagsOf(role)), items).map(([strValue, intValue]) => ({ strValue, intValue })),
}));

on(MsgId.C2S_60, ({ role }, { qualityInfo, isHigtScore, isBind, isUnlockedHuanhuaEquip }) => {
  if (qualityInfo.length !== QUALITIES.length) refuse(INCOMPLETE);
  const decomposeSet = { qualityInfo, isHigtScore, isBind, isUnlockedHuanhuaEquip };
  role.extension = { ...role.extension, decomposeSet };
});

/**
 * Puts a found item into the character's bags. Gear that the player's filter rejects is dissolved at once. Returns what
 * the character has got.
 */
export function giveFound(role: Role, draft: InventoryDraft, tempId: string, count = 1): ForgePrice {
  if (isGear(tempId))
    return Array.from({ length: count }, () => giveFoundGear(role, draft, makeFoundItem(tempId))).flat();
  draft.give(tempId, count);
  return [[tempId, count]];
}

/** Same as `giveFound`, for a piece of gear that exists already. */
export function giveFoundGear(role: Role, draft: InventoryDraft, item: Item): ForgePrice {
  const piece = pieceOf(item);
  if (!piece || !shouldDissolve(role, draft, piece)) {
    draft.add(item);
    return [[item.tempId, 1]];
  }
  draft.dissolvedAtOnce.push(item);
  const content = contentOf(piece);
  for (const [id, count] of content) draft.earn(role, id, count);
  return content;
}

function shouldDissolve(role: Role, draft: InventoryDraft, piece: BagPiece): boolean {
  const { extension, record } = role;
  const { decomposeSet } = extension;
  if (!decomposeSet) return false;
  const wearer = () => ({
    vocation: record.vocation,
    level: record.lv,
    ease: 0,
    worn: Array.from(draft.slotsIn(piece.row.pType), pieceOf),
  });
  return isSelectedForDissolving(piece, filterFromSettings(decomposeSet), {
    isBetter: () => !!betterSlot(piece, wearer()),
    hasNewLook: (tempId) => lockedAppearanceChecks.some((isUnseen) => isUnseen(role, tempId)),
  });
}
