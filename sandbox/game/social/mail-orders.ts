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
import { LIFE, lettersIn, post, Status } from './mail.ts';

const STACK_OF_LETTERS = 60;
const OFFICE = 'Fernhollow Post';
const BOXES = [0, 1] as const;

const asBox = (text: string | number | undefined): 0 | 1 => (Number(text) === 1 ? 1 : 0);

const desc = 'An item, how many, and the box: 0 or 1. Without an item it is only a letter';
addTryout('mail', 'Letter', desc, ({ role }, [tempId = '', count = 1, where]) => {
  const box = asBox(where);
  const letters = everyday[box]!;
  const [title, text] = letters[lettersIn(role, box).length % letters.length]!;
  const items = rowOf(tempId) ? [makeItem(tempId, Math.max(1, Math.floor(Number(count)) || 1))] : [];
  post(role, { box, sender: box ? OFFICE : strangers[0]!, title, text, items });
});

/** A week's letters in both boxes: some have been read, and the first ones go today. */
const correspondence = oneForEach((role: Role) => {
  const random = new Random('letters');
  for (const box of BOXES)
    for (let i = lettersIn(role, box).length; i < STACK_OF_LETTERS; i++) {
      const [title, text, ...things] = random.pick(everyday[box]!);
      const items = things.map(([tempId, count]) => makeItem(tempId, count));
      const time = svrTime() - LIFE + 5 * HOUR + (i / STACK_OF_LETTERS) * 6.5 * DAY;
      const sender = box ? OFFICE : random.pick(strangers);
      const letter = post(role, { box, sender, title, text, items }, undefined, time);
      if (random.chance(0.5)) letter.status = items.length ? Status.opened : Status.done;
    }
  return role;
});

/** The account "friends" has somebody to write to. */
moments.enters.add('letters', (role) => {
  const own = [...(accounts.get('friends')?.roles.values() ?? [])].flat();
  if (own.includes(role)) correspondence(role);
});
