import type { Feast } from '../../../../src/commerce/events/feast.ts';
import type { PartialBody } from '../../../../src/net/bodies.ts';
import type { Answers } from '../../../../src/net/message-proto.ts';
import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { Listeners } from '../../characters/listeners.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import type { Player } from '../../server/player.ts';
import { refuse } from '../../server/refusals.ts';
import { NOT_DUE } from './event-book.ts';

/** Functions of a tab for the messages that all tabs of an event share. */
interface SharedTab {
  describe: (role: Role) => PartialBody<Answers[672]>;
  /** `count`: how many to claim. For a day of the sign-in, 1 means that the day is over. */
  claim: (player: Player, row: string, count: number) => void;
  /** Whether the player can claim something in the tab. */
  isLit: (role: Role) => boolean;
}

/** Tabs of each event, by the tabs' numbers in the requests. */
const sharedTabs = new Map<Feast, Map<number, SharedTab>>();

/** Listeners that are called after a player has claimed something. */
export const rewardClaimed = new Listeners<[role: Role]>();

/** Adds a tab without messages of its own to the messages that the event's tabs share. */
export function addSharedTab(feast: Feast, place: number, part: SharedTab): void {
  const own = sharedTabs.get(feast) ?? new Map<number, SharedTab>();
  sharedTabs.set(feast, own.set(place, part));
}

/** Returns for each tab of the event whether the player can claim something. */
export const tabsWithRewards = (feast: Feast, role: Role): boolean[] =>
  [1, 2, 3, 4].map((place) => !!sharedTabs.get(feast)?.get(place)?.isLit(role));

for (const { feast } of eventPlans) {
  const { shared } = feast;
  if (!shared) continue;
  const partOf = (place: number) => sharedTabs.get(feast)?.get(place) ?? refuse(NOT_DUE);
  on(shared.state, ({ role }, { it }) => partOf(it).describe(role));
  on(shared.claim, (player, { intValue: place, strValue: row, intValue2: count }) => {
    partOf(place).claim(player, row, count);
    rewardClaimed.tell(player.role);
    return { it: place };
  });
}
