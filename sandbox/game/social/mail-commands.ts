/*
 * Supplies mail for testing: a world command sends one letter to the character who uses it, and
 * entering the world as a character of one test account fills both boxes. Both paths take their
 * texts from the same table and deliver through mailItems.
 */
import { DAY, HOUR } from '../../../src/core/time/time-display.ts';
import { Random } from '../../art/draw/random.ts';
import { simulatedNames } from '../../tables/characters.ts';
import { everydayMails } from '../../tables/mails.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { makeItem, rowOf } from '../items/item.ts';
import { accounts } from '../login/accounts.ts';
import { svrTime } from '../server/clock.ts';
import { addWorldCommand } from '../world/gm-commands.ts';
import { MAIL_LIFETIME_MS, MailStatus, mailItems, mailsIn } from './mail.ts';

const MAILS_PER_BOX = 60;
const SENDER = 'Fernhollow Post';
const BOXES = [0, 1] as const;

/**
 * Anything but 1, even a missing or unreadable value, means box 0.
 */
const parseBox = (text: string | number | undefined): 0 | 1 => (Number(text) === 1 ? 1 : 0);

const desc = 'An item, how many, and the box: 0 or 1. Without an item it is only a letter';
addWorldCommand('mail', 'Letter', desc, ({ role }, [tempId = '', count = 1, where]) => {
  const box = parseBox(where);
  const letters = everydayMails[box]!;
  const [title, text] = letters[mailsIn(role, box).length % letters.length]!;
  // An unknown item id gives a plain letter. Counts round down to at least 1: "2.7" gives 2, "0"
  // or "abc" gives 1.
  const items = rowOf(tempId) ? [makeItem(tempId, Math.max(1, Math.floor(Number(count)) || 1))] : [];
  mailItems(role, { box, sender: box ? SENDER : simulatedNames[0]!, title, text, items });
});

/** Fills both mailboxes with the mail of a week. Some mails are read, and the oldest expires today. */
const fillMailboxes = oneForEach((role: Role) => {
  const random = new Random('letters');
  for (const box of BOXES)
    for (let i = mailsIn(role, box).length; i < MAILS_PER_BOX; i++) {
      const [title, text, ...things] = random.pick(everydayMails[box]!);
      const items = things.map(([tempId, count]) => makeItem(tempId, count));
      // Letter 0 has 5 hours left before it expires, letter 30 has 3.25 days more.
      const time = svrTime() - MAIL_LIFETIME_MS + 5 * HOUR + (i / MAILS_PER_BOX) * 6.5 * DAY;
      const sender = box ? SENDER : random.pick(simulatedNames);
      const letter = mailItems(role, { box, sender, title, text, items }, undefined, time);
      // Unclaimed items need the status opened, because deleting all mails removes those marked
      // done without checking for items.
      if (random.chance(0.5)) letter.status = items.length ? MailStatus.opened : MailStatus.done;
    }
  return role;
});

/** Test account "friends", which begins with full mailboxes. */
characterEvents.enters.add('letters', (role) => {
  const own = [...(accounts.get('friends')?.roles.values() ?? [])].flat();
  if (own.includes(role)) fillMailboxes(role);
});
