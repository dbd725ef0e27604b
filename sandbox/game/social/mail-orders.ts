/*
 * Posts ready-made letters to a character's two mailboxes. The tryout "mail" adds one letter per
 * call, while characters of the account "friends" get both boxes filled up when they enter. Both
 * ways take their texts from the same table and deliver through post.
 */
import { DAY, HOUR } from '../../../src/core/time/time-display.ts';
import { Random } from '../../art/draw/random.ts';
import { strangers } from '../../tables/characters.ts';
import { everyday } from '../../tables/letters.ts';
import { moments } from '../characters/moments.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { makeItem, rowOf } from '../items/goods.ts';
import { accounts } from '../login/accounts.ts';
import { svrTime } from '../server/clock.ts';
import { addTryout } from '../world/tryouts.ts';
import { lettersIn, MAIL_LIFETIME_MS, MailStatus, post } from './mail.ts';

const MAILS_PER_BOX = 60;
const SENDER = 'Fernhollow Post';
const BOXES = [0, 1] as const;

const parseBox = (text: string | number | undefined): 0 | 1 => (Number(text) === 1 ? 1 : 0);

const desc = 'An item, how many, and the box: 0 or 1. Without an item it is only a letter';
addTryout('mail', 'Letter', desc, ({ role }, [tempId = '', count = 1, where]) => {
  const box = parseBox(where);
  const letters = everyday[box]!;
  // The number of letters in the box picks the next text, so repeated calls go through the table
  // in turn.
  const [title, text] = letters[lettersIn(role, box).length % letters.length]!;
  // An unknown id gives no items. Counts are rounded down and at least 1: 2.7 gives 2, while -3
  // and "abc" give 1.
  const items = rowOf(tempId) ? [makeItem(tempId, Math.max(1, Math.floor(Number(count)) || 1))] : [];
  post(role, { box, sender: box ? SENDER : strangers[0]!, title, text, items });
});

/** Fills both mailboxes with a week's mail: some of it is read, and the oldest expires today. */
const fillMailboxes = oneForEach((role: Role) => {
  const random = new Random('letters');
  for (const box of BOXES)
    for (let i = lettersIn(role, box).length; i < MAILS_PER_BOX; i++) {
      const [title, text, ...things] = random.pick(everyday[box]!);
      const items = things.map(([tempId, count]) => makeItem(tempId, count));
      // Later rounds give later times, yet none in the future: the first mail has 5 hours left,
      // and the one at i = 59 was sent 0.4 days ago.
      const time = svrTime() - MAIL_LIFETIME_MS + 5 * HOUR + (i / MAILS_PER_BOX) * 6.5 * DAY;
      const sender = box ? SENDER : random.pick(strangers);
      const letter = post(role, { box, sender, title, text, items }, undefined, time);
      if (random.chance(0.5)) letter.status = items.length ? MailStatus.opened : MailStatus.done;
    }
  return role;
});

/** The account "friends" begins with full mailboxes. */
moments.enters.add('letters', (role) => {
  const own = [...(accounts.get('friends')?.roles.values() ?? [])].flat();
  if (own.includes(role)) fillMailboxes(role);
});
