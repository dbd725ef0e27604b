import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { filterFromSettings, type HeldPiece, isSelected, QUALITIES } from '../../../src/items/dissolving/filter.ts';
import type { Amounts } from '../../../src/items/forging/prices.ts';
import { returnsStones } from '../../../src/items/forging/rules.ts';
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
import { type Item, isGear, makeFoundItem, pieceOf } from './goods.ts';

const LOCKED = addReason(10890, 'It is locked: unlock it first.');
const NO_GEAR = addReason(10891, 'Only gear can be dissolved.');
const INCOMPLETE = addReason(10892, 'Something is missing in these settings.');

const { pteEquipBag, bodyEquip2 } = ItemIndex;

/**
 * Functions that return the materials which come back when a piece is dissolved. Each feature that lets players put
 * materials into gear adds one.
 */
export const refunds: ((item: Item) => Amounts)[] = [
  (item) => (item.stone && returnsStones(item) ? [[goods.refineStone, item.stone]] : []),
];

/**
 * Functions that tell whether a piece has an appearance that its owner hasn't unlocked. The features that have
 * appearances add them.
 */
export const lockedAppearanceChecks: ((role: Role, tempId: string) => boolean)[] = [];

/** Temper stones of each kind that come out of the best gear. */
const STONES_PER_KIND = 5;

/** Star dust from a piece, by its quality, as a factor on what its level is worth. */
const DUST_FACTORS = [0.25, 0.5, 1, 2, 4, 8];

const refundsFor = (item: Item): Amounts => refunds.flatMap((refund) => refund(item));

/** Removes a piece for good, and gives its owner back the materials that he has put into it. */
export function dismantle(role: Role, draft: InventoryDraft, item: Item): void {
  draft.remove(item);
  for (const [id, count] of refundsFor(item)) draft.earn(role, id, count);
}

function contentOf(piece: HeldPiece): Amounts {
  const dust = Math.ceil(baseStrengthAt(levelOf(piece)) * DUST_FACTORS[piece.row.quality]!);
  return [[goods.starDust, dust], ...temperStonesIn(piece), ...refundsFor(piece.item)];
}

/**
 * Temper stones in a piece: only the best gear of the adventure set holds them, one kind for each of its random stats.
 */
function temperStonesIn({ row, item }: HeldPiece): Amounts {
  if (row.pType !== bodyEquip2 || row.itemLv < levels.at(-1)! || row.quality < GearQuality.EPIC) return [];
  const own = stonesForTemper.filter(({ id }) => item.appAttr.some(({ strValue }) => strValue === id));
  return own.map(({ itemId }) => [itemId, STONES_PER_KIND]);
}

/** Removes these pieces from the bag, and returns what comes out of them, with one entry for each item. */
function dissolve(draft: InventoryDraft, uuids: readonly string[]): Amounts {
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
 * Puts an item that the character has found into his bags. Gear that his filter rejects is dissolved at once. Returns
 * what he has got.
 */
export function giveFound(role: Role, draft: InventoryDraft, tempId: string, count = 1): Amounts {
  if (isGear(tempId))
    return Array.from({ length: count }, () => giveFoundGear(role, draft, makeFoundItem(tempId))).flat();
  draft.give(tempId, count);
  return [[tempId, count]];
}

/** The same as `giveFound` for a piece that exists already. */
export function giveFoundGear(role: Role, draft: InventoryDraft, item: Item): Amounts {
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

function shouldDissolve(role: Role, draft: InventoryDraft, piece: HeldPiece): boolean {
  const { extension, record } = role;
  const { decomposeSet } = extension;
  if (!decomposeSet) return false;
  const wearer = () => ({
    vocation: record.vocation,
    level: record.lv,
    ease: 0,
    worn: Array.from(draft.slotsIn(piece.row.pType), pieceOf),
  });
  return isSelected(piece, filterFromSettings(decomposeSet), {
    isBetter: () => !!betterSlot(piece, wearer()),
    hasNewLook: (tempId) => lockedAppearanceChecks.some((isUnseen) => isUnseen(role, tempId)),
  });
}
