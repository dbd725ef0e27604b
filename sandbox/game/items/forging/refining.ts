/*
 * Rolls, saves, resets and exchanges the refined stats of gear. A roll is paid for at once, but
 * the new stats wait in unsavedRolls until a save request puts them on the piece. The key is the
 * list object itself, not its contents, so reset and exchange, which give a piece another list,
 * also make its waiting roll unreachable. Waiting rolls exist in memory only.
 */
import { canExchange, maxLockedAttributes, SAVE } from '../../../../src/items/forging/rules.ts';
import { levelOf, type OwnPiece } from '../../../../src/items/model/piece.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { stages } from '../../../tables/gear-stages.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { bagsOf } from '../bags.ts';
import type { Item } from '../item.ts';
import { randomBelow } from '../random.ts';
import { FORGING_CONTAINERS, findPiece, forge, NOTHING_ROLLED, UNFIT } from './forge.ts';
import { priceOfHeritage, priceOfRefine, priceOfReset, stageFor } from './prices.ts';
import { type RefinedStats, rerollRefinedStats, rollRefinedStats } from './roll-stats.ts';

const WRONG_LOCKS = addReason(10904, 'So many lines can not be locked.');
const ALL_LOCKED = addReason(10905, 'Leave one line open: nothing would be new.');
const NOT_REFINED = addReason(10906, 'No stones have gone into it yet.');
const UNLIKE = addReason(10907, 'They must be of one kind, quality and stage.');

/**
 * Refined stats that were rolled last and not saved yet, by the list that they would replace. Once that list changes,
 * they can't be saved any more.
 */
const unsavedRolls = new WeakMap<Item['forgeAttr'], RefinedStats>();

const describeRefining = ({ forgeAttr, forgeScore: score, lucky, stone }: Item) => ({ forgeAttr, score, lucky, stone });

on(MsgId.C2S_61, ({ role }, { type, equipUUID, lockIndex }) =>
  type === SAVE ? saveStats(role, equipUUID) : rollStats(role, equipUUID, lockIndex),
);

/**
 * Payment comes first and changes only luck and stones. The list in forgeAttr has to remain the
 * same object through that change, because saveStats looks the roll up by it.
 */
function rollStats(role: Role, uuid: string, locks: readonly number[]) {
  const paid = forge(role, uuid, FORGING_CONTAINERS, (piece) => {
    const { forgeAttr, lucky, stone } = requireRefinable(piece).item;
    checkLocks(locks, forgeAttr.length);
    const price = priceOfRefine(piece, locks.length);
    const [[, stones]] = price;
    // stone is a running total of what was spent on rolls, and a reset gives back exactly this
    // number.
    return [price, { lucky: addLuck(lucky, fullLuckOf(piece)), stone: stone + stones }];
  });
  const { row, item } = paid;
  // The luck compared here already includes the points of this roll, and addLuck caps them at the
  // full value, so equality means a full meter. If full is 100, a piece with 96 points gains at
  // least 4, ends at 100 and gets a red line; its next roll counts from 0.
  const rolled = rerollRefinedStats(row, levelOf(paid), item.forgeAttr, locks, item.lucky === fullLuckOf(paid));
  unsavedRolls.set(item.forgeAttr, rolled);
  return describeRefining({ ...item, ...rolled });
}

const fullLuckOf = (piece: OwnPiece): number => stageFor(piece).jingZaoLucky;

/** Adds a few luck points. A full luck meter starts again at 0. */
const addLuck = (points: number, full: number): number =>
  Math.min((points < full ? points : 0) + 4 + randomBelow(7), full);

/**
 * The price is empty because the roll was paid for when it was made. Saving replaces the list that
 * served as the key, so a second save of the same roll is refused.
 */
const saveStats = (role: Role, uuid: string) =>
  describeRefining(
    forge(role, uuid, FORGING_CONTAINERS, ({ item }) => [
      [],
      unsavedRolls.get(item.forgeAttr) ?? refuse(NOTHING_ROLLED),
    ]).item,
  );

/**
 * Returns the piece itself, so that callers can check it and go on with it in one expression.
 */
const requireRefinable = (piece: OwnPiece): OwnPiece =>
  piece.row.jingZao === 1 && piece.item.forgeAttr.length ? piece : refuse(UNFIT);

function checkLocks(locks: readonly number[], lines: number): void {
  // Locks are positions in the list, counted from 0. indexOf finds the first occurrence, so in [1,
  // 1] the second lock yields 0 instead of its own position 1 and the request is refused.
  const isReal = locks.every((lock, i) => lock >= 0 && lock < lines && locks.indexOf(lock) === i);
  if (!isReal || locks.length > maxLockedAttributes(lines)) refuse(WRONG_LOCKS);
  if (locks.length === lines) refuse(ALL_LOCKED);
}

/** Resets the refined stats of a piece, and gives the stones back. */
on(MsgId.C2S_69, ({ role }, { str }) => {
  // The callback below sets this. Its other ways out are refusals, which end the request before
  // the reply needs the value.
  let reset: Item | undefined;
  bagsOf(role).change((draft) => {
    const piece = requireRefinable(findPiece(draft, str));
    const { row, item } = piece;
    if (row.quality < GearQuality.EPIC) refuse(UNFIT);
    if (!item.stone) refuse(NOT_REFINED);
    for (const [id, count] of priceOfReset(piece)) draft.spend(role, id, count);
    draft.give(goods.refineStone, item.stone);
    // The piece keeps its number of lines, but the new ones have at most the grade of gear that
    // was just found.
    const lines = rollRefinedStats(row, levelOf(piece), item.forgeAttr.length);
    // With stone at 0, a second reset is refused until more stones have been spent, so none are
    // given back twice.
    reset = draft.change(item, { ...lines, lucky: 0, stone: 0 });
  });
  return describeRefining(reset!);
});

/** Exchanges the refined stats, luck and stones of two pieces. */
on(MsgId.C2S_62, ({ role }, pair) => {
  bagsOf(role).change((draft) => {
    const one = requireRefinable(findPiece(draft, pair.str1));
    const other = requireRefinable(findPiece(draft, pair.str2));
    // The first test refuses a request that names one piece twice.
    if (one.item === other.item || !canExchange(one, other, stages)) refuse(UNLIKE);
    for (const [id, count] of priceOfHeritage) draft.spend(role, id, count);
    draft.change(one.item, refiningOf(other.item));
    // one.item is read after the first change, so the exchange relies on draft.change leaving the
    // item that it was given as it was.
    draft.change(other.item, refiningOf(one.item));
  });
  return pair;
});

/** Returns the refining of a piece. The list is copied, so that a roll which isn't saved yet doesn't come along. */
const refiningOf = ({ forgeAttr, forgeScore, lucky, stone }: Item): Partial<Item> => ({
  forgeAttr: [...forgeAttr],
  forgeScore,
  lucky,
  stone,
});
