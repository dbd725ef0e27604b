import type { Feast } from '../../../../src/commerce/events/feast.ts';
import type { Given } from '../../../../src/net/bodies.ts';
import type { Answers } from '../../../../src/net/message-proto.ts';
import { plans } from '../../../tables/feasts/feasts.ts';
import { Listeners } from '../../characters/listeners.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import type { Player } from '../../server/player.ts';
import { refuse } from '../../server/refusals.ts';
import { NOT_DUE } from './feast-book.ts';

/** What a tab adds to the messages that all tabs of its feast share. */
interface Part {
  describe: (role: Role) => Given<Answers[672]>;
  /** `count`: of a day 1 is late. */
  claim: (player: Player, row: string, count: number) => void;
  /** Something waits for him. */
  isLit: (role: Role) => boolean;
}

/** By their numbers in the requests. */
const parts = new Map<Feast, Map<number, Part>>();

/** Something may wait for him no more. */
export const claimed = new Listeners<[role: Role]>();

/** Without a tab's own messages this is how it is heard. */
export function share(feast: Feast, place: number, part: Part): void {
  const own = parts.get(feast) ?? new Map<number, Part>();
  parts.set(feast, own.set(place, part));
}

/** Of its tabs, whether each has something for him. */
export const litFor = (feast: Feast, role: Role): boolean[] =>
  [1, 2, 3, 4].map((place) => !!parts.get(feast)?.get(place)?.isLit(role));

for (const { feast } of plans) {
  const { shared } = feast;
  if (!shared) continue;
  const partOf = (place: number) => parts.get(feast)?.get(place) ?? refuse(NOT_DUE);
  on(shared.state, ({ role }, { it }) => partOf(it).describe(role));
  on(shared.claim, (player, { intValue: place, strValue: row, intValue2: count }) => {
    partOf(place).claim(player, row, count);
    claimed.tell(player.role);
    return { it: place };
  });
}
