import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { shake } from '../../ui/kit/animations';
import { Row } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { ItemInfo } from '../model/piece';
import { ItemFlight } from '../widgets/flight';
import { cellContentOf, type ItemCell } from '../widgets/item-cell';
import { BagHalf, type TransferContainer } from './bag-half';

declare module '../../core/user-config-const' {
  interface Settings {
    /** Number of pieces that the player has moved between containers. After some he needs no hint. */
    piecesSent: number;
  }
}

/** Number of moved pieces after which the hint isn't shown any more. */
const MAX_MOVES_WITH_HINT = 10;
/** Seconds after which the flight of a piece ends even without an answer. */
const MAX_FLIGHT_SECONDS = 8;

/** Base class of the dialogs with two grids, one above the other. A tap moves an item to the other grid. */
export abstract class TwoBags extends BaseDialog {
  protected abstract readonly title: string;
  protected abstract readonly sides: readonly [TransferContainer, TransferContainer];
  private halves: readonly BagHalf[] = [];
  /** Flights of items between the grids, by uuid. */
  private readonly flights = new Map<string, ItemFlight>();
  private readonly hint = make(Row, { justify: 'center' });

  view = () => {
    this.halves = this.sides.map((side) => new BagHalf(side));
    const [store, bag] = this.halves as [BagHalf, BagHalf];
    store.onSend = (item, cell) => this.sendItem(item, cell, store, bag);
    bag.onSend = (item, cell) => this.sendItem(item, cell, bag, store);
    const what = bag.side.isBarred ? 'an unbound piece' : 'a piece';
    this.hint.replaceChildren(
      <Label look="caption" color={textColor.vellum.muted} text={`Tap ${what} to move it, hold for details`} />,
    );
    return (
      <DialogFrame title={this.title} onClose={this.onClickCloseBtn} pageStyle={{ gap: 10, paddingVertical: 20 }}>
        {this.halves}
        {this.hint}
      </DialogFrame>
    );
  };

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.ITEM_CHANGE, (_ids, _set, uuids) => {
      for (const [uuid, flight] of this.flights) if (uuids.has(uuid)) flight.endInNewSlot();
      this.draw();
    });
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[NET_ATT.net_packExpand] || changes[NET_ATT.net_storeExpand]) this.draw();
    });
    // After a lost connection the answers to earlier requests never come.
    this.on.addEvent(MsgId.S2C_4, () => this.endAllFlights());
  }

  override refresh(): void {
    this.hint.visible = SetManager.getGlobalConfig('piecesSent', 0) < MAX_MOVES_WITH_HINT;
    this.draw();
  }

  override preClose(): void {
    this.endAllFlights();
  }

  private draw(): void {
    for (const half of this.halves) half.draw(this.flights);
  }

  private endAllFlights(): void {
    for (const flight of this.flights.values()) flight.endInNewSlot();
  }

  /**
   * Moves an item. It flies at once, without waiting for the answer. An item that is surely refused stays, and the
   * request only makes the server say why.
   */
  private sendItem(item: ItemInfo, cell: ItemCell, from: BagHalf, to: BagHalf): void {
    const ahead = from.side.items().filter(({ uuid }) => this.flights.has(uuid)).length;
    const refuse = () => {
      shake(cell.node);
      to.blinkCount();
    };
    if (to.isFull || from.side.isBarred?.(item)) {
      refuse();
      from.side.send(item, ahead, () => {});
      return;
    }
    const flight = new ItemFlight(cellContentOf(item, { isShowLv: true })!, cell.node, to.nextItemNode, () => {
      this.flights.delete(item.uuid);
      to.comingCount--;
      if (this.isValid) this.draw();
    });
    this.flights.set(item.uuid, flight);
    to.comingCount++;
    this.scheduleOnce(() => flight.endInNewSlot(), MAX_FLIGHT_SECONDS);
    from.side.send(item, ahead, () => flight.flyBack());
    this.draw();
    SetManager.setGlobalConfig('piecesSent', SetManager.getGlobalConfig('piecesSent', 0) + 1, true);
  }
}
