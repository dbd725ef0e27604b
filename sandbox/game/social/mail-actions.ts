import { MsgId } from '../../../src/net/message-proto.ts';
import { goods, refunds } from '../../tables/items.ts';
import type { Role } from '../characters/role.ts';
import { bagsOf } from '../items/bags.ts';
import { BAG_FULL, type InventoryDraft } from '../items/draft.ts';
import { type Item, isGear, makeItem } from '../items/item.ts';
import { mergeStacks } from '../items/sorting.ts';
import { svrTime } from '../server/clock.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { describeMail, MAIL_LIFETIME_MS, MailStatus, mailboxOf, mailsIn, type StoredMail } from './mail.ts';

const GONE = addReason(11054, 'This mail no longer exists.');
const EMPTY = addReason(11055, 'This mail has no gifts.');
const HAS_THINGS = addReason(11056, 'Claim the gifts in this mail first.');
const WAITING = addReason(11057, 'Your bag is full. Mail left to claim: %s');

/** Value in place of a mail's id that stands for all mails. */
const ALL_MAILS = '-1';

const requireMail = (role: Role, box: number, id: string): StoredMail =>
  mailsIn(role, box).find((letter) => letter.id === id) ?? refuse(GONE);

const hasItems = ({ items }: StoredMail): boolean => items.length > 0;

function removeMails(role: Role, gone: readonly StoredMail[]): void {
  const mail = mailboxOf(role);
  mail.letters = mail.letters.filter((letter) => !gone.includes(letter));
}

export function readMail(role: Role, box: number, id: string) {
  const letter = requireMail(role, box, id);
  letter.status = hasItems(letter) ? MailStatus.opened : MailStatus.done;
  return { mailType: box, info: describeMail(letter), content: letter.text, items: letter.items };
}

/** Replaces an expired item in a mail by the gold that the item is worth. */
function expiredToGold(item: Item): Item {
  const worth = item.overTime && item.overTime <= svrTime() ? refunds.get(item.tempId) : undefined;
  return worth ? makeItem(goods.boundGold, item.count * worth) : item;
}

/** Takes all items of a mail, or none if there isn't room for all. Returns whether the items were taken. */
const takeItems = (draft: InventoryDraft, role: Role, { items }: StoredMail): boolean =>
  draft.runIfRoom((trial) => {
    for (const item of items) {
      if (isGear(item.tempId)) trial.add(item);
      else trial.earn(role, item.tempId, item.count);
    }
  });

/** Takes the items of all mails for which there is room, and returns the items. */
function claimMails(role: Role, letters: readonly StoredMail[]): Item[] {
  let items: Item[] = [];
  for (const letter of letters) letter.items = letter.items.map(expiredToGold);
  bagsOf(role).change((draft) => {
    const taken = letters.filter((letter) => takeItems(draft, role, letter));
    items = mergeStacks(taken.flatMap((letter) => letter.items));
    for (const letter of taken) Object.assign(letter, { items: [], status: MailStatus.done });
  });
  return items;
}

export function claimMail(role: Role, box: number, id: string): Item[] {
  const letter = requireMail(role, box, id);
  if (!hasItems(letter)) refuse(EMPTY);
  const items = claimMails(role, [letter]);
  return items.length ? items : refuse(BAG_FULL);
}

/** Claims all mails, the oldest first. The player is told how many mails are left because the bags are full. */
export function claimAllMails(role: Role, box: number): Item[] {
  const letters = mailsIn(role, box).filter(hasItems);
  const items = claimMails(role, letters);
  const waiting = letters.filter(hasItems).length;
  if (waiting) role.player?.push(MsgId.S2C_20, { code: WAITING, pars: [`${waiting}`] });
  return items;
}

/** Deletes a mail, or with the id "-1" all mails that are read and have no items. */
export function deleteMails(role: Role, box: number, id: string): void {
  if (id === ALL_MAILS) {
    removeMails(
      role,
      mailsIn(role, box).filter(({ status }) => status === MailStatus.done),
    );
    return;
  }
  const letter = requireMail(role, box, id);
  if (hasItems(letter)) refuse(HAS_THINGS);
  removeMails(role, [letter]);
}

/** Deletes expired mails and puts their items into the bags. If there is no room, the mail stays until there is. */
export function removeExpiredMails(role: Role, now: number): void {
  const ended = mailboxOf(role).letters.filter(({ time }) => time + MAIL_LIFETIME_MS <= now);
  const full = ended.filter(hasItems);
  if (full.length) claimMails(role, full);
  const gone = ended.filter((letter) => !hasItems(letter));
  if (gone.length) removeMails(role, gone);
}
