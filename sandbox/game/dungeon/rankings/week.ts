/*
 * Closes the ranking week: keeps the real players' standings in the week's dungeon as `lastWeek`,
 * mails their rewards, and then lets the next week begin.
 */
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import { weekRewards } from '../../../tables/dungeons/week-rewards.ts';
import type { Role } from '../../characters/role.ts';
import { makeItem } from '../../items/item.ts';
import { atEndOf } from '../../server/periods.ts';
import { mailItems } from '../../social/mail.ts';
import { accountCharacters } from '../../social/simulated-players.ts';
import { beginNextWeek, dungeonOfWeek, hasPlayers, type Standing, standingsOf } from './standings.ts';

const SENDER = 'Keeper of the Stairs';

/** Results of the real players in the last week. */
export const lastWeek = new Map<Role, Standing>();

atEndOf('week', 'ranking of the realm', () => {
  const mapId = dungeonOfWeek();
  const standings = hasPlayers(mapId) ? standingsOf(mapId) : new Map<Role, Standing>();
  // Emptied first, so whoever sat out this week doesn't keep an older result.
  lastWeek.clear();
  for (const role of accountCharacters()) {
    const standing = standings.get(role);
    if (!standing) continue;
    lastWeek.set(role, standing);
    sendReward(role, standing, allDungeons.get(mapId)!.name);
  }
  // Must come last, as it clears the results and moves the week's end, from which the dungeon and
  // the standings above are derived.
  beginNextWeek();
});

function sendReward(role: Role, { ranking, percent, floor }: Standing, place: string): void {
  // Both limits are inclusive, and the first matching band wins. Number 3 of 200 has 1 + floor(2 *
  // 100 / 200) = 2 percent. Without a band no mail is sent.
  const band = weekRewards.find(({ rewardRange: [low, high] }) => Number(low) <= percent && percent <= Number(high));
  if (!band) return;
  mailItems(role, {
    box: 1,
    sender: SENDER,
    title: 'Your week on the stairs',
    text: `I count everybody who comes down again. This week you were number ${ranking} in ${place}: floor ${floor}, and still in one piece.<br/><br/>Your share is in here. The stairs are swept, and we begin at the bottom.`,
    items: band.rewards.map(([item, count]) => makeItem(item, Number(count))),
  });
}
