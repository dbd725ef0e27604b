import { randomUUID } from 'node:crypto';
import { factionOf } from '../../../src/core/record/identity.ts';
import { DAY } from '../../../src/core/time/time-display.ts';
import type { Body, Given } from '../../../src/net/bodies.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { welcomes } from '../../tables/letters.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { heirOf } from '../growth/account.ts';
import { type Item, makeItem } from '../items/goods.ts';
import { merge } from '../items/sorting.ts';
import { svrTime } from '../server/clock.ts';

export interface Letter {
  /** 0: personal, 1: from the system. */
  box: 0 | 1;
  sender: string;
  title: string;
  /** With markup. */
  text: string;
  items?: readonly Item[];
}

/** `done`: read, and nothing is left in it. */
export const Status = { sealed: 0, done: 1, opened: 2 } as const;

export interface PostedLetter extends Required<Letter> {
  readonly id: string;
  /** When it came. */
  readonly time: number;
  status: (typeof Status)[keyof typeof Status];
}

export const LIFE = 7 * DAY;

/** So many things come in a letter of the post: it is taken as a whole, and wants room for all of them. */
const PARCEL = 5;
const parcel = {
  box: 1,
  sender: 'Fernhollow Post',
  title: 'Found no room in your bag',
  text: 'We picked up what you had no room for. Most of it was on the road, one piece was in a tree.<br/><br/>Please make some room before you take it. The tree was high.',
} as const;

const seal = (letter: Letter, id: string = randomUUID(), time = svrTime()): PostedLetter => ({
  items: [],
  ...letter,
  id,
  time,
  status: Status.sealed,
});

/** All letters of a character, the oldest first. */
export const mailOf = oneForEach(({ record }: Role) => ({
  letters: welcomes[factionOf(record.race)].map(([sender, title, text, ...things]) => {
    const items = things.map(([tempId, count]) => makeItem(tempId, count));
    return seal({ box: 0, sender, title, text, items });
  }),
}));

export const lettersIn = (role: Role, box: number): PostedLetter[] =>
  mailOf(role).letters.filter((letter) => letter.box === box);

/** Puts a letter into somebody's mailbox, or into that of his heir. One with the same id is replaced. */
export function post(to: Role, letter: Letter, id?: string, time?: number): PostedLetter {
  const role = heirOf(to);
  const posted = seal(letter, id, time);
  const mail = mailOf(role);
  const others = mail.letters.filter((other) => other.id !== posted.id);
  mail.letters = [...others, posted].sort((a, b) => a.time - b.time);
  if (role.player?.canSee) role.player.push(MsgId.S2C_156, describeBox(role, letter.box, [posted]));
  return posted;
}

/** What somebody has found and has no room for. The last parcel takes more, as long as there is room in it. */
export function forward(role: Role, found: readonly Item[]): void {
  const last = lettersIn(role, parcel.box).findLast(({ title }) => title === parcel.title);
  const open = last && last.items.length > 0 && last.items.length < PARCEL ? last : undefined;
  const things = merge([...(open?.items ?? []), ...found]);
  for (let i = 0; i < things.length; i += PARCEL)
    post(role, { ...parcel, items: things.slice(i, i + PARCEL) }, i ? undefined : open?.id);
}

export const describeLetter = (letter: PostedLetter): Given<Body<'YJInfo'>> => {
  const { id, status, items, time, title, sender } = letter;
  const residueTime = Math.max(0, time + LIFE - svrTime());
  return { id, status, isHaveAttach: items.length ? 1 : 0, residueTime, title, sender, time };
};

/** A box with all its letters, or with some of them. */
export function describeBox(role: Role, mailType: number, list = lettersIn(role, mailType)) {
  const all = lettersIn(role, mailType);
  const unreadCount = all.filter(({ status }) => status !== Status.done).length;
  return { mailType, count: all.length, unreadCount, list: list.map(describeLetter) };
}
