import type { EventKey } from '../events/event-center';
import { isMoney } from './money';
import type { AttChanges } from './player-attr-change-manager';

/** After what a screen, or a red dot, may be another than before. */
export interface Causes {
  /** Events, and numbers of messages. */
  on?: readonly EventKey[];
  /** Attributes of the player, by the numbers of `NET_ATT`. */
  attributes?: readonly number[];
  /** Whatever he can pay with. */
  money?: boolean;
}

export const isCause = ({ attributes = [], money = false }: Causes, changes: AttChanges): boolean =>
  attributes.some((key) => changes[key]) || (money && Object.keys(changes).some((key) => isMoney(Number(key))));
