import { randomUUID } from 'node:crypto';
import { factionOf } from '../../../src/core/record/identity.ts';
import { DAY } from '../../../src/core/time/time-display.ts';
import type { Body, PartialBody } from '../../../src/net/bodies.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { welcomeMails } from '../../tables/mails.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { mailRecipientOf } from '../growth/account.ts';
import { type Item, makeItem } from '../items/item.ts';
import { mergeStacks } from '../items/sorting.ts';
import { svrTime } from '../server/clock.ts';

export interface Mail {
  /** Mailbox: 0 for personal mail, 1 for mail from the system. */
  box: 0 | 1;
  sender: string;
  title: string;
  /** Text with tags. */
  text: string;
  items?: readonly Item[];
}

/** States of a mail: unread (`sealed`), read without items (`done`), and read with items left (`opened`). */
export const MailStatus = { sealed: 0, done: 1, opened: 2 } as const;

export interface StoredMail extends Required<Mail> {
  readonly id: string;
  /** Time at which the mail was sent. */
  readonly time: number;
  status: (typeof MailStatus)[keyof typeof MailStatus];
}

export const MAIL_LIFETIME_MS = 7 * DAY;

/**
 * Most items in a mail with things that didn't fit into the bag. A mail can only be claimed as a whole, so the bag
 * needs room for all its items.
 */
const ITEMS_PER_MAIL = 5;
const overflowMail = {
  box: 1,
  sender: 'Fernhollow Post',
  title: 'Found no room in your bag',
  text: 'We picked up what you had no room for. Most of it was on the road, one piece was in a tree.<br/><br/>Please make some room before you take it. The tree was high.',
} as const;

const makeMail = (letter: Mail, id: string = randomUUID(), time = svrTime()): StoredMail => ({
  items: [],
  ...letter,
  id,
  time,
  status: MailStatus.sealed,
});

/** Mails of each character, the oldest first. New characters have some welcome mails. */
export const mailboxOf = oneForEach(({ record }: Role) => ({
  letters: welcomeMails[factionOf(record.race)].map(([sender, title, text, ...things]) => {
    const items = things.map(([tempId, count]) => makeItem(tempId, count));
    return makeMail({ box: 0, sender, title, text, items });
  }),
}));

export const mailsIn = (role: Role, box: number): StoredMail[] =>
  mailboxOf(role).letters.filter((letter) => letter.box === box);

/**
 * Sends mail to a character. The mail of a deleted character goes to another character of the account. A mail with the
 * same id is replaced.
 */
export function mailItems(to: Role, letter: Mail, id?: string, time?: number): StoredMail {
  const role = mailRecipientOf(to);
  const posted = makeMail(letter, id, time);
  const mail = mailboxOf(role);
  const others = mail.letters.filter((other) => other.id !== posted.id);
  mail.letters = [...others, posted].sort((a, b) => a.time - b.time);
  if (role.player?.showsCharacter) role.player.push(MsgId.S2C_156, describeBox(role, letter.box, [posted]));
  return posted;
}

/** Sends items by mail that didn't fit into the bag. The last such mail is filled up first. */
export function sendOverflow(role: Role, found: readonly Item[]): void {
  const last = mailsIn(role, overflowMail.box).findLast(({ title }) => title === overflowMail.title);
  const open = last && last.items.length > 0 && last.items.length < ITEMS_PER_MAIL ? last : undefined;
  const things = mergeStacks([...(open?.items ?? []), ...found]);
  for (let i = 0; i < things.length; i += ITEMS_PER_MAIL)
    mailItems(role, { ...overflowMail, items: things.slice(i, i + ITEMS_PER_MAIL) }, i ? undefined : open?.id);
}

export const describeMail = (letter: StoredMail): PartialBody<Body<'YJInfo'>> => {
  const { id, status, items, time, title, sender } = letter;
  const residueTime = Math.max(0, time + MAIL_LIFETIME_MS - svrTime());
  return { id, status, isHaveAttach: items.length ? 1 : 0, residueTime, title, sender, time };
};

/** Describes a mailbox for the client, with all mails or only with the mails in `list`. */
export function describeBox(role: Role, mailType: number, list = mailsIn(role, mailType)) {
  const all = mailsIn(role, mailType);
  const unreadCount = all.filter(({ status }) => status !== MailStatus.done).length;
  return { mailType, count: all.length, unreadCount, list: list.map(describeMail) };
}
