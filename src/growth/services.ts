import { questions } from '../core/questions';
import { MsgManager } from '../ui/messages/msg-manager';

/** What growing asks of the rooms that sell, each with what holds until one of them answers. */
export const growthServices = questions({
  /** Begins to buy a pack of goods for real money. */
  buyPack: (_giftId: number): void => MsgManager.showText('Not yet available - Stay tuned!'),
  /** As the player's store writes it. `usual`: the price in the tables. */
  priceOfPack: (_giftId: number, usual: string): string => `$${usual}`,
});
