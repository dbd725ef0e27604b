import { areAlike, mostLocks, SAVE } from '../../../../src/items/forging/rules.ts';
import { levelOf, type OwnPiece } from '../../../../src/items/model/piece.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { GearQuality } from '../../../tables/gear.ts';
import { stages } from '../../../tables/gear-stages.ts';
import { goods } from '../../../tables/items.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { bagsOf } from '../bags.ts';
import type { Item } from '../goods.ts';
import { below } from '../luck.ts';
import { AT_HAND, bring, forge, NOTHING_ROLLED, UNFIT } from './bench.ts';
import { plainlyRefined, type Refined, refined } from './lines.ts';
import { priceOfHeritage, priceOfRefine, priceOfReset, stageFor } from './prices.ts';

const WRONG_LOCKS = addReason(10904, 'So many lines can not be locked.');
const ALL_LOCKED = addReason(10905, 'Leave one line open: nothing would be new.');
const NOT_REFINED = addReason(10906, 'No stones have gone into it yet.');
const UNLIKE = addReason(10907, 'They must be of one kind, quality and stage.');

/** What was rolled last, by the very lines that it would replace: once there are others, it is gone. */
const rolls = new WeakMap<Item['forgeAttr'], Refined>();

const answer = ({ forgeAttr, forgeScore: score, lucky, stone }: Item) => ({ forgeAttr, score, lucky, stone });

on(MsgId.C2S_61, ({ role }, { type, equipUUID, lockIndex }) =>
  type === SAVE ? save(role, equipUUID) : roll(role, equipUUID, lockIndex),
);

function roll(role: Role, uuid: string, locks: readonly number[]) {
  const paid = forge(role, uuid, AT_HAND, (piece) => {
    const { forgeAttr, lucky, stone } = refinable(piece).item;
    checkLocks(locks, forgeAttr.length);
    const price = priceOfRefine(piece, locks.length);
    const [[, stones]] = price;
    return [price, { lucky: luckier(lucky, fullLuck(piece)), stone: stone + stones }];
  });
  const { row, item } = paid;
  const rolled = refined(row, levelOf(paid), item.forgeAttr, locks, item.lucky === fullLuck(paid));
  rolls.set(item.forgeAttr, rolled);
  return answer({ ...item, ...rolled });
}

const fullLuck = (piece: OwnPiece): number => stageFor(piece).jingZaoLucky;

/** What was full begins anew. */
const luckier = (points: number, full: number): number => Math.min((points < full ? points : 0) + 4 + below(7), full);

const save = (role: Role, uuid: string) =>
  answer(forge(role, uuid, AT_HAND, ({ item }) => [[], rolls.get(item.forgeAttr) ?? refuse(NOTHING_ROLLED)]).item);

const refinable = (piece: OwnPiece): OwnPiece =>
  piece.row.jingZao === 1 && piece.item.forgeAttr.length ? piece : refuse(UNFIT);

function checkLocks(locks: readonly number[], lines: number): void {
  const isReal = locks.every((lock, i) => lock >= 0 && lock < lines && locks.indexOf(lock) === i);
  if (!isReal || locks.length > mostLocks(lines)) refuse(WRONG_LOCKS);
  if (locks.length === lines) refuse(ALL_LOCKED);
}

/** It begins anew, and the stones come back. */
on(MsgId.C2S_69, ({ role }, { str }) => {
  let reset: Item | undefined;
  bagsOf(role).change((draft) => {
    const piece = refinable(bring(draft, str));
    const { row, item } = piece;
    if (row.quality < GearQuality.EPIC) refuse(UNFIT);
    if (!item.stone) refuse(NOT_REFINED);
    for (const [id, count] of priceOfReset(piece)) draft.spend(role, id, count);
    draft.give(goods.refineStone, item.stone);
    const lines = plainlyRefined(row, levelOf(piece), item.forgeAttr.length);
    reset = draft.change(item, { ...lines, lucky: 0, stone: 0 });
  });
  return answer(reset!);
});

/** Two pieces exchange all that refining has made of them. */
on(MsgId.C2S_62, ({ role }, pair) => {
  bagsOf(role).change((draft) => {
    const one = refinable(bring(draft, pair.str1));
    const other = refinable(bring(draft, pair.str2));
    if (one.item === other.item || !areAlike(one, other, stages)) refuse(UNLIKE);
    for (const [id, count] of priceOfHeritage) draft.spend(role, id, count);
    draft.change(one.item, virtuesOf(other.item));
    draft.change(other.item, virtuesOf(one.item));
  });
  return pair;
});

/** In a list of its own, so that nothing that was rolled for the other piece comes along. */
const virtuesOf = ({ forgeAttr, forgeScore, lucky, stone }: Item): Partial<Item> => ({
  forgeAttr: [...forgeAttr],
  forgeScore,
  lucky,
  stone,
});
