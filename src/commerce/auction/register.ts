/*
 * Connects the auction to the rest of the game when it is imported. It registers the manager's
 * start, a factory for each dialog and view, and the handlers that pass server messages to the
 * manager. It also adds the auction's part of the game state, which is read from that same
 * manager.
 */
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { gameState } from '../../engine/game-state';
import { getItemName } from '../../items/model/item-rows';
import { type Answers, MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { AuctionBuyDlgUI } from './auction-buy-dlg-ui';
import { AuctionBuyInfoView } from './auction-buy-info-view';
import { AuctionDlgUI } from './auction-dlg-ui';
import { AuctionFilterDlgUI } from './auction-filter-dlg-ui';
import { AuctionManager } from './auction-manager';
import { AuctionRecordInfoView } from './auction-record-info-view';
import { AuctionSellConfirmDlgUI } from './auction-sell-confirm-dlg-ui';
import { AuctionSellDlgUI } from './auction-sell-dlg-ui';
import { AuctionSellInfoView } from './auction-sell-info-view';

/**
 * Merges the auction's events into the shared `EventArgs` type, where each tuple lists the
 * arguments of an event. The records travel with their event, while the buy and sell list events
 * carry no data.
 */
declare module '../../core/events/event-center' {
  interface EventArgs {
    AUCTION_BUY_INFO_LIST: [];
    AUCTION_SELL_INFO_LIST: [];
    AUCTION_RECORD_INFO_LIST: [records: Answers[169]];
    AUCTION_FILTER_INFO_UP: [];
    /** The player has bought an item. */
    PAIMAI_BUY: [];
    /** The sale of further offers has begun. */
    PAIMAI_TIMER: [];
  }
}

/**
 * A function rather than a constant, so that importing this module doesn't create the manager yet.
 */
const manager = () => AuctionManager.getInstance();

startup.add('AuctionManager', { on: 'INIT_MANAGER', step: 11, start: manager });
// Registers a function and not a finished dialog, so nothing is built at import.
dialogs.add(DialogName.AuctionDlgUI, () => new AuctionDlgUI());
dialogs.add(DialogName.AuctionBuyInfoView, () => new AuctionBuyInfoView());
dialogs.add(DialogName.AuctionSellInfoView, () => new AuctionSellInfoView());
dialogs.add(DialogName.AuctionRecordInfoView, () => new AuctionRecordInfoView());
dialogs.add(DialogName.AuctionFilterDlgUI, () => new AuctionFilterDlgUI());
dialogs.add(DialogName.AuctionBuyDlgUI, () => new AuctionBuyDlgUI());
dialogs.add(DialogName.AuctionSellDlgUI, () => new AuctionSellDlgUI());
dialogs.add(DialogName.AuctionSellConfirmDlgUI, () => new AuctionSellConfirmDlgUI());

// Three different messages deliver the player's own offers, and one handler takes them all. `as
// const` keeps the exact ids, from which the type of `own` can follow.
for (const id of [MsgId.S2C_161, MsgId.S2C_164, MsgId.S2C_166] as const)
  messages.add(id, 'AuctionManager', (own) => manager().handleOwnOffers(own));
messages.add(MsgId.S2C_169, 'AuctionManager', (records) => manager().handleRecords(records));

gameState.set('auction', () => {
  // Looks the manager up instead of calling `manager()`, as reading the state shouldn't be what
  // starts the auction. Without a manager there is no auction state.
  const known = SingletonManager.find(AuctionManager);
  if (!known) return undefined;
  const { buyInfoList, buyInfoPage, sellInfoList } = known;
  // Copies just the plain values: `lessCost` becomes `price` and `totalNum` becomes `count`. An
  // own offer without an item gets its name from an empty id.
  return {
    lines: buyInfoList.map(({ name, level, lessCost, totalNum }) => ({
      name,
      level,
      price: lessCost,
      count: totalNum,
    })),
    page: buyInfoPage,
    own: sellInfoList.map(({ item, price, type }) => ({ name: getItemName(item?.tempId ?? ''), price, type })),
  };
});
