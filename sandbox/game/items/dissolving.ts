import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { goes, type Held, QUALITIES, toFilter } from '../../../src/items/dissolving/filter.ts';
import type { Amounts } from '../../../src/items/forging/prices.ts';
import { returnsStones } from '../../../src/items/forging/rules.ts';
import { worthAt } from '../../../src/items/forging/steps.ts';
import { levelOf } from '../../../src/items/model/piece.ts';
import { betterPlace } from '../../../src/items/model/wearing.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { stonesForTemper } from '../../tables/forging.ts';
import { GearQuality, levels } from '../../tables/gear.ts';
import { goods } from '../../tables/items.ts';
import type { Role } from '../characters/role.ts';
import { on } from '../server/handlers.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { bagsOf } from './bags.ts';
import { Draft } from './draft.ts';
import { type Item, isGear, makeFind, pieceOf } from './goods.ts';

const LOCKED = addReason(10890, 'It is locked: unlock it first.');
const NO_GEAR = addReason(10891, 'Only gear can be dissolved.');
const INCOMPLETE = addReason(10892, 'Something is missing in these settings.');

const { pteEquipBag, bodyEquip2 } = ItemIndex;

/** What comes back of what its owner has put into a piece. Whoever lets him put something into it adds it. */
export const refunds: ((item: Item) => Amounts)[] = [
  (item) => (item.stone && returnsStones(item) ? [[goods.refineStone, item.stone]] : []),
];

/** Whether a piece has a look that its owner lacks, as whoever gives looks knows it. */
export const unseenLooks: ((role: Role, tempId: string) => boolean)[] = [];

/** Of each kind. */
const STONES = 5;

/** By quality: how much dust there is for what its level is worth. */
const DUST = [0.25, 0.5, 1, 2, 4, 8];

const refundFor = (item: Item): Amounts => refunds.flatMap((refund) => refund(item));

/** The piece goes for good, and its owner keeps what he has put into it. */
export function part(role: Role, draft: Draft, item: Item): void {
  draft.remove(item);
  for (const [id, count] of refundFor(item)) draft.earn(role, id, count);
}

function contentOf(piece: Held): Amounts {
  const dust = Math.ceil(worthAt(levelOf(piece)) * DUST[piece.row.quality]!);
  return [[goods.starDust, dust], ...stonesIn(piece), ...refundFor(piece.item)];
}

/** The best gear for adventures holds the stones that its attributes are tempered with. */
function stonesIn({ row, item }: Held): Amounts {
  if (row.pType !== bodyEquip2 || row.itemLv < levels.at(-1)! || row.quality < GearQuality.EPIC) return [];
  const own = stonesForTemper.filter(({ id }) => item.appAttr.some(({ strValue }) => strValue === id));
  return own.map(({ itemId }) => [itemId, STONES]);
}

/** They leave the bag; what comes out of them is told, each thing once. */
function dissolve(draft: Draft, uuids: readonly string[]): Amounts {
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
  list: dissolve(new Draft(bagsOf(role)), items).map(([strValue, intValue]) => ({ strValue, intValue })),
}));

on(MsgId.C2S_60, ({ role }, { qualityInfo, isHigtScore, isBind, isUnlockedHuanhuaEquip }) => {
  if (qualityInfo.length !== QUALITIES.length) refuse(INCOMPLETE);
  const decomposeSet = { qualityInfo, isHigtScore, isBind, isUnlockedHuanhuaEquip };
  role.extension = { ...role.extension, decomposeSet };
});

/** Something that he has found goes into his bags, and gear that he doesn't want as what is in it: so much he has then. */
export function find(role: Role, draft: Draft, tempId: string, count = 1): Amounts {
  if (isGear(tempId)) return Array.from({ length: count }, () => findGear(role, draft, makeFind(tempId))).flat();
  draft.give(tempId, count);
  return [[tempId, count]];
}

/** The same for a piece. */
export function findGear(role: Role, draft: Draft, item: Item): Amounts {
  const piece = pieceOf(item);
  if (!piece || !isUnwanted(role, draft, piece)) {
    draft.add(item);
    return [[item.tempId, 1]];
  }
  draft.passed.push(item);
  const content = contentOf(piece);
  for (const [id, count] of content) draft.earn(role, id, count);
  return content;
}

function isUnwanted(role: Role, draft: Draft, piece: Held): boolean {
  const { extension, record } = role;
  const { decomposeSet } = extension;
  if (!decomposeSet) return false;
  const wearer = () => ({
    vocation: record.vocation,
    level: record.lv,
    ease: 0,
    worn: Array.from(draft.in(piece.row.pType), pieceOf),
  });
  return goes(piece, toFilter(decomposeSet), {
    isBetter: () => !!betterPlace(piece, wearer()),
    hasNewLook: (tempId) => unseenLooks.some((isUnseen) => isUnseen(role, tempId)),
  });
}
