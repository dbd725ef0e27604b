import { MsgId } from '../../../src/net/message-proto.ts';
import { goods, remains } from '../../tables/items.ts';
import type { Role } from '../characters/role.ts';
import { bagsOf } from '../items/bags.ts';
import { BAG_FULL, type Draft } from '../items/draft.ts';
import { type Item, isGear, makeItem } from '../items/goods.ts';
import { merge } from '../items/sorting.ts';
import { svrTime } from '../server/clock.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { describeLetter, LIFE, lettersIn, mailOf, type PostedLetter, Status } from './mail.ts';

const GONE = addReason(11054, 'This mail no longer exists.');
const EMPTY = addReason(11055, 'This mail has no gifts.');
const HAS_THINGS = addReason(11056, 'Claim the gifts in this mail first.');
const WAITING = addReason(11057, 'Your bag is full. Mail left to claim: %s');

/** In place of a letter's id. */
const ALL = '-1';

const find = (role: Role, box: number, id: string): PostedLetter =>
  lettersIn(role, box).find((letter) => letter.id === id) ?? refuse(GONE);

const isFull = ({ items }: PostedLetter): boolean => items.length > 0;

function remove(role: Role, gone: readonly PostedLetter[]): void {
  const mail = mailOf(role);
  mail.letters = mail.letters.filter((letter) => !gone.includes(letter));
}

export function readLetter(role: Role, box: number, id: string) {
  const letter = find(role, box, id);
  letter.status = isFull(letter) ? Status.opened : Status.done;
  return { mailType: box, info: describeLetter(letter), content: letter.text, items: letter.items };
}

/** What has ended in a letter is worth as much gold as in a bag. */
function melted(item: Item): Item {
  const worth = item.overTime && item.overTime <= svrTime() ? remains.get(item.tempId) : undefined;
  return worth ? makeItem(goods.boundGold, item.count * worth) : item;
}

/** Takes all that is in a letter, or nothing when some of it has no room. Whether it was taken. */
const unpack = (draft: Draft, role: Role, { items }: PostedLetter): boolean =>
  draft.fits((trial) => {
    for (const item of items) {
      if (isGear(item.tempId)) trial.add(item);
      else trial.earn(role, item.tempId, item.count);
    }
  });

/** Takes as many whole letters as there is room for, in one change of his bags, and comes back with what was in them. */
function claim(role: Role, letters: readonly PostedLetter[]): Item[] {
  let items: Item[] = [];
  for (const letter of letters) letter.items = letter.items.map(melted);
  bagsOf(role).change((draft) => {
    const taken = letters.filter((letter) => unpack(draft, role, letter));
    items = merge(taken.flatMap((letter) => letter.items));
    for (const letter of taken) Object.assign(letter, { items: [], status: Status.done });
  });
  return items;
}

export function claimLetter(role: Role, box: number, id: string): Item[] {
  const letter = find(role, box, id);
  if (!isFull(letter)) refuse(EMPTY);
  const items = claim(role, [letter]);
  return items.length ? items : refuse(BAG_FULL);
}

/** The oldest letters come first. He hears how many have to wait. */
export function claimAll(role: Role, box: number): Item[] {
  const letters = lettersIn(role, box).filter(isFull);
  const items = claim(role, letters);
  const waiting = letters.filter(isFull).length;
  if (waiting) role.player?.push(MsgId.S2C_20, { code: WAITING, pars: [`${waiting}`] });
  return items;
}

/** With "-1" all that are read and empty. */
export function deleteLetters(role: Role, box: number, id: string): void {
  if (id === ALL) {
    remove(
      role,
      lettersIn(role, box).filter(({ status }) => status === Status.done),
    );
    return;
  }
  const letter = find(role, box, id);
  if (isFull(letter)) refuse(HAS_THINGS);
  remove(role, [letter]);
}

/** A letter goes when its time is over, but never with something in it: that goes into the bags, or stays until it can. */
export function endLetters(role: Role, now: number): void {
  const ended = mailOf(role).letters.filter(({ time }) => time + LIFE <= now);
  const full = ended.filter(isFull);
  if (full.length) claim(role, full);
  const gone = ended.filter((letter) => !isFull(letter));
  if (gone.length) remove(role, gone);
}
