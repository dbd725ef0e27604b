import { declareServices } from '../../core/declare-services';
import type { ChatLine } from './chat-line';

/** Functions that the chat calls in the module that shows lines over the world. */
export const chatServices = declareServices({
  /** Lets lines cross the screen, in the given order. */
  showBullets: (_lines: readonly ChatLine[]): void => {},
});
