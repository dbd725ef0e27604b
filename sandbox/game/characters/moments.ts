import type { Defeat, Kill } from '../combat/kills.ts';
import type { Said } from '../social/chat/say.ts';
import { Listeners } from './listeners.ts';
import type { Role } from './role.ts';

/**
 * What happens to a character, in the order of his life. A feature that wants to know of it adds itself, by its name:
 *
 *     moments.enters.add('bonfire', (role) => settle(role));
 */
export const moments = {
  /** Before he is told anything. Others of his account may have done much since he was here last. */
  enters: new Listeners<[role: Role]>(),
  /** His main screen stands, or he is back after a lost connection: now he can be told more. */
  isReady: new Listeners<[role: Role]>(),
  /** Some five times a second, as long as he is in the world. `now` is on the clock that players see. */
  lives: new Listeners<[role: Role, now: number]>(),
  /** What quests and their kin count, such as "killed M100001" or "finished f1001". */
  does: new Listeners<[role: Role, deed: string]>(),
  /** Alone or with others. */
  strikesDown: new Listeners<[kill: Kill]>(),
  /** The same with another character: monsters have none to name. */
  defeats: new Listeners<[defeat: Defeat]>(),
  /** Something has come into a container of his, or left it. */
  packs: new Listeners<[role: Role, container: number]>(),
  /** He has paid with diamonds. */
  spends: new Listeners<[role: Role, diamonds: number]>(),
  /** He wears something else. */
  dresses: new Listeners<[role: Role]>(),
  /** Also those whom nobody plays. */
  speaks: new Listeners<[role: Role, said: Said]>(),
  /** He belongs to another people than before. */
  changesRace: new Listeners<[role: Role, before: number]>(),
  /** Nobody plays him any more, or the connection is lost: mostly he is back soon. */
  leaves: new Listeners<[role: Role]>(),
  /** He hasn't come back for a minute. */
  isGone: new Listeners<[role: Role]>(),
};
