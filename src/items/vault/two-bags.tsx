import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { SetManager } from '../../core/set-manager';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { shake } from '../../ui/kit/gestures';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { ItemInfo } from '../model/piece';
import { Flight } from '../widgets/flight';
import { contentOf, type ItemCell } from '../widgets/item-cell';
import { BagHalf, type Side } from './bag-half';

declare module '../../core/user-config-const' {
  interface Settings {
    /** How many pieces he has sent from bag to bag: then he knows how. */
    piecesSent: number;
  }
}

/** After so many pieces nobody has to be told any more. */
const KNOWN = 10;
/** Seconds after which a piece isn't waited for any more: it lies where the bags say. */
const PATIENCE = 8;

/** Two grids, one above the other: a tap sends a piece over. */
export abstract class TwoBags extends BaseDialog {
  protected abstract readonly title: string;
  protected abstract readonly sides: readonly [Side, Side];
  private halves: readonly BagHalf[] = [];
  /** By the uuids of the pieces. */
  private readonly flights = new Map<string, Flight>();
  private readonly hint = make(Row, { justify: 'center' });

  view = () => {
    this.halves = this.sides.map((side) => new BagHalf(side));
    const [store, bag] = this.halves as [BagHalf, BagHalf];
    store.onSend = (item, cell) => this.send(item, cell, store, bag);
    bag.onSend = (item, cell) => this.send(item, cell, bag, store);
    const what = bag.side.isBarred ? 'an unbound piece' : 'a piece';
    this.hint.refill(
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
      for (const [uuid, flight] of this.flights) if (uuids.has(uuid)) flight.settle();
      this.draw();
    });
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[NET_ATT.net_packExpand] || changes[NET_ATT.net_storeExpand]) this.draw();
    });
    // After a lost connection nobody hears what became of what he had sent.
    this.on.addEvent(MsgId.S2C_4, () => this.settleAll());
  }

  override refresh(): void {
    this.hint.visible = SetManager.getGlobalConfig('piecesSent', 0) < KNOWN;
    this.draw();
  }

  override preClose(): void {
    this.settleAll();
  }

  private draw(): void {
    for (const half of this.halves) half.draw(this.flights);
  }

  private settleAll(): void {
    for (const flight of this.flights.values()) flight.settle();
  }

  /** It is on its way at once. What is surely refused stays, and the server says why. */
  private send(item: ItemInfo, cell: ItemCell, from: BagHalf, to: BagHalf): void {
    const ahead = from.side.items().filter(({ uuid }) => this.flights.has(uuid)).length;
    const refuse = () => {
      shake(cell.node);
      to.blink();
    };
    if (to.isFull || from.side.isBarred?.(item)) {
      refuse();
      from.side.send(item, ahead, () => {});
      return;
    }
    const flight = new Flight(contentOf(item, { isShowLv: true })!, cell.node, to.target, () => {
      this.flights.delete(item.uuid);
      to.coming--;
      if (this.isValid) this.draw();
    });
    this.flights.set(item.uuid, flight);
    to.coming++;
    this.scheduleOnce(() => flight.settle(), PATIENCE);
    from.side.send(item, ahead, () => flight.turnRound());
    this.draw();
    SetManager.setGlobalConfig('piecesSent', SetManager.getGlobalConfig('piecesSent', 0) + 1, true);
  }
}
