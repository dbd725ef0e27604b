import { boxes, crossWeekRewards, dayRewards, type RankReward, weekRewards } from '../../../tables/arenas.ts';
import { makeItem } from '../../items/item.ts';
import { atEndOf } from '../../server/periods.ts';
import { sendLeftovers } from '../../social/leftovers.ts';
import { mailItems } from '../../social/mail.ts';
import { ALLIED_SERVERS } from '../../social/simulated-players.ts';
import { type Arena, arenas, cross, local } from './arena.ts';
import type { ArenaEntry } from './entry.ts';
import { sendStatus } from './status.ts';

const SENDER = 'Master of the Ring';

/**
 * Returns the character who gets the mail for the team: a character who is online, or else the first who has signed up.
 */
const mailReceiverOf = ({ fighters, signedUp }: ArenaEntry) =>
  (fighters.find(({ role }) => role.player) ?? fighters[0] ?? signedUp[0])?.role;

function sendRankRewards(arena: Arena, end: number, rows: readonly RankReward[], title: string, wish: string): void {
  const { fullEntries: complete } = arena;
  // Without a complete entry nobody gets mail, and the ranking needn't be calculated.
  if (!complete.length) return;
  const ranking = arena.ranking(end);
  for (const entry of complete) {
    const place = ranking.indexOf(entry) + 1;
    const row = rows.find(({ rank: [from, to] }) => from <= place && place <= to);
    mailItems(mailReceiverOf(entry)!, {
      box: 1,
      sender: SENDER,
      title,
      text: `The gate is shut, the sand is raked, and you are number ${place} with ${entry.points} points.<br/><br/>${wish}`,
      items: row?.rewards.map(([item, count]) => makeItem(item, Number(count))),
    });
  }
}

/** Begins a new day or week in both arenas, and notifies all players who had signed up. */
function beginPeriod(begin: (arena: Arena) => void): void {
  const roles = arenas.flatMap(({ entries }) => [...entries].flatMap(({ fighters }) => fighters[0]?.role ?? []));
  for (const arena of arenas) begin(arena);
  for (const role of roles) sendStatus(role);
}

/** Sends the content of boxes that players have earned but not opened by the end of the day. */
function sendBoxes({ entries }: Arena): void {
  for (const entry of entries) {
    const { wins, opened } = entry;
    const taker = mailReceiverOf(entry);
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
  sendRankRewards(local, end, dayRewards, 'Your day in the arena', 'Drink something. I open again tomorrow.');
  for (const arena of arenas) sendBoxes(arena);
  beginPeriod(({ entries }) => {
    for (const entry of entries) entry.beginDay();
  });
});

const servers = ALLIED_SERVERS.length + 1;
const crossRewards = crossWeekRewards.filter(({ servers: [from, to] }) => from <= servers && servers <= to);
atEndOf('week', 'week of the arenas', (end) => {
  const wish = 'Whoever wants to fight on signs up again. Points begin anew, bruises stay.';
  sendRankRewards(local, end, weekRewards, 'Your week in the arena', wish);
  sendRankRewards(cross, end, crossRewards, 'Your week in the Grand Arena', wish);
  beginPeriod((arena) => arena.beginWeek());
});
