import { questions } from '../../core/questions';
import type { ChatLine } from './chat-line';

/** What the chat asks of whatever shows it over the world. */
export const chatServices = questions({
  /** Lets lines cross the screen, in this order. */
  showBullets: (_lines: readonly ChatLine[]): void => {},
});
