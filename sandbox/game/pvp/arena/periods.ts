import { boxes, crossWeekRewards, dayRewards, type RankReward, weekRewards } from '../../../tables/arenas.ts';
import { makeItem } from '../../items/goods.ts';
import { atEndOf } from '../../server/periods.ts';
import { sendLeftovers } from '../../social/leftovers.ts';
import { post } from '../../social/mail.ts';
import { ALLIES } from '../../social/people.ts';
import { type Arena, arenas, cross, local } from './arena.ts';
import type { Entry } from './entry.ts';
import { tellStatus } from './status.ts';

const SENDER = 'Master of the Ring';

/** Who takes it for his team: the one who is played just now reads of it at once, else whoever has signed up first. */
const takerOf = ({ fighters, signedUp }: Entry) =>
  (fighters.find(({ role }) => role.player) ?? fighters[0] ?? signedUp[0])?.role;

function reward(arena: Arena, end: number, rows: readonly RankReward[], title: string, wish: string): void {
  const { complete } = arena;
  // Nobody else cares how the week was, and there may be many of them at once.
  if (!complete.length) return;
  const ranking = arena.ranking(end);
  for (const entry of complete) {
    const place = ranking.indexOf(entry) + 1;
    const row = rows.find(({ rank: [from, to] }) => from <= place && place <= to);
    post(takerOf(entry)!, {
      box: 1,
      sender: SENDER,
      title,
      text: `The gate is shut, the sand is raked, and you are number ${place} with ${entry.points} points.<br/><br/>${wish}`,
      items: row?.rewards.map(([item, count]) => makeItem(item, Number(count))),
    });
  }
}

/** What has begun anew is told to all who are here. */
function goOn(begin: (arena: Arena) => void): void {
  const roles = arenas.flatMap(({ entries }) => [...entries].flatMap(({ fighters }) => fighters[0]?.role ?? []));
  for (const arena of arenas) begin(arena);
  for (const role of roles) tellStatus(role);
}

/** Boxes that are full when the day ends. */
function sendBoxes({ entries }: Arena): void {
  for (const entry of entries) {
    const { wins, opened } = entry;
    const taker = takerOf(entry);
    const full = boxes.filter(({ count }) => wins >= count && !opened.has(count));
    const text = 'You have won these and left them standing in my sand. I need the room.';
    if (taker)
      sendLeftovers(
        taker,
        { sender: SENDER, title: 'Your boxes', text },
        full.flatMap(({ rewards }) => rewards),
      );
  }
}

atEndOf('day', 'day of the arenas', (end) => {
  reward(local, end, dayRewards, 'Your day in the arena', 'Drink something. I open again tomorrow.');
  for (const arena of arenas) sendBoxes(arena);
  goOn(({ entries }) => {
    for (const entry of entries) entry.beginDay();
  });
});

const servers = ALLIES.length + 1;
const shared = crossWeekRewards.filter(({ servers: [from, to] }) => from <= servers && servers <= to);
atEndOf('week', 'week of the arenas', (end) => {
  const wish = 'Whoever wants to fight on signs up again. Points begin anew, bruises stay.';
  reward(local, end, weekRewards, 'Your week in the arena', wish);
  reward(cross, end, shared, 'Your week in the Grand Arena', wish);
  goOn((arena) => arena.beginWeek());
});
