import type { EventKey } from '../events/event-center';
import { isMoney } from './money';
import type { AttChanges } from './player-attr-change-manager';

/** Changes after which a screen, a red dot or a request may need an update. */
export interface UpdateTriggers {
  /** Events, and ids of messages. */
  on?: readonly EventKey[];
  /** Attributes of the player, by the numbers of `NET_ATT`. */
  attributes?: readonly number[];
  /** Whether a change of any kind of money is a trigger. */
  money?: boolean;
}

export const isTriggeredBy = ({ attributes = [], money = false }: UpdateTriggers, changes: AttChanges): boolean =>
  attributes.some((key) => changes[key]) || (money && Object.keys(changes).some((key) => isMoney(Number(key))));
