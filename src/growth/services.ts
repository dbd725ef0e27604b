import { declareServices } from '../core/declare-services';
import { MsgManager } from '../ui/messages/msg-manager';

/**
 * Functions that growth features need from those that sell something. Each has a default until a feature provides it.
 */
export const growthServices = declareServices({
  /** Starts the purchase of a pack for real money. */
  buyPack: (_giftId: number): void => MsgManager.showText('Not yet available - Stay tuned!'),
  /** Price of a pack, as the player's app store writes it. `usual`: the price in the tables. */
  priceOfPack: (_giftId: number, usual: string): string => `$${usual}`,
});
