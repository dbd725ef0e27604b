import { MyLog } from '../core/my-log';
import { questions } from '../core/questions';
import type { NetData } from '../core/record/net-data';
import type { PlayerInView } from '../core/record/net-data-manager';
import type { RequestBody } from './message-proto';

/** The few things that the connection asks of higher rooms. Each has a harmless answer until one replaces it. */
export const netServices = questions({
  /** With what the account logs in again, after the connection was lost. */
  account: (): RequestBody<35> => ({}),
  /** The server has forgotten the character in play, who goes through the whole login again. */
  loginAnew: (): void => MyLog.log('loginAnew: nobody answers yet'),
  /** Another player comes into view, with the bag of his attributes. */
  showPlayer: (_player: PlayerInView, _bag: NetData): void => {},
});
