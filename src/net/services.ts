import { declareServices } from '../core/declare-services';
import { MyLog } from '../core/my-log';
import type { NetData } from '../core/record/net-data';
import type { PlayerInView } from '../core/record/net-data-manager';
import type { RequestBody } from './message-proto';

/**
 * Functions that this module needs from modules which it can't import. Each has a harmless default until a feature
 * provides the real one.
 */
export const netServices = declareServices({
  /** Returns the login data of the account, with which the client logs in again after a lost connection. */
  account: (): RequestBody<35> => ({}),
  /** Starts the whole login again. Called when the server doesn't know the character in play any more. */
  loginAnew: (): void => MyLog.log('loginAnew: no feature has replaced this yet'),
  /** Shows another player who comes into view. `_bag` holds his attributes. */
  showPlayer: (_player: PlayerInView, _bag: NetData): void => {},
});
