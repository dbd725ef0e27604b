import type { Defeat, Kill } from '../combat/kills.ts';
import type { OutgoingChat } from '../social/chat/say.ts';
import { Listeners } from './listeners.ts';
import type { Role } from './role.ts';

/**
 * Events in a character's life, in their usual order. A feature adds a listener under its own name:
 *
 *   characterEvents.enters.add('bonfire', (role) => settle(role));
 */
export const characterEvents = {
  /**
   * Entering the world, before anything is sent to the client. Other characters of the account may have changed a lot
   * since the last visit.
   */
  enters: new Listeners<[role: Role]>(),
  /** The client's main screen is open, or the connection is back: from now on it can receive news. */
  becomesReady: new Listeners<[role: Role]>(),
  /** Called about five times a second while the character is in the world. `now` is the game clock that players see. */
  ticks: new Listeners<[role: Role, now: number]>(),
  /** Action that quests, daily tasks and goals count, such as "killed M100001" or "finished f1001". */
  performsAction: new Listeners<[role: Role, deed: string]>(),
  /** Killing a monster, alone or with others. */
  killsMonster: new Listeners<[kill: Kill]>(),
  /** Defeating another character. */
  defeatsCharacter: new Listeners<[defeat: Defeat]>(),
  /** Items in one of the character's containers have changed. */
  changesItems: new Listeners<[role: Role, container: number]>(),
  /** Paying with diamonds. */
  spendsDiamonds: new Listeners<[role: Role, diamonds: number]>(),
  /** Changing gear. */
  changesGear: new Listeners<[role: Role]>(),
  /** Sending a chat message. Also called for simulated players. */
  speaks: new Listeners<[role: Role, said: OutgoingChat]>(),
  /** Change of the character's race; `before` is the old race. */
  changesRace: new Listeners<[role: Role, before: number]>(),
  /** The player has left the game or lost the connection. Mostly the player is back soon. */
  leaves: new Listeners<[role: Role]>(),
  /** The player has been away for a minute. */
  staysAway: new Listeners<[role: Role]>(),
};
