/*
 * Fills one slot of the orders page with either an order card or a prompt to search for an order.
 * Both views are built once and stay attached, and `show` switches which one is visible, filling
 * it from the order book. `playSeal` takes over the card for the end of an order: until its
 * animation is over, calls of `show` do nothing. The callback given to `playSeal` runs after that
 * lock is lifted, so it is the place from which to show the slot's next state.
 */
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { MoneyConsume } from '../../ui/currencies/money-consume';
import { motion } from '../../ui/kit/appear';
import { Column, fillParent, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { factions } from './factions';
import type { Order, OrderBook } from './order-book';
import { OrderCard, thirdOfPageStyle } from './order-card';

const { muted } = textColor.vellum;
const SEAL_SIZE = 130;

/** Place on the page for one of the merchant's three orders. While there is none, a button searches for one. */
export class OrderPlace extends Column {
  readonly card = new OrderCard();
  onSearch?: (button: Button) => void;
  private readonly txtAsk = make(Label, { color: muted });
  private readonly txtFree = make(Label, { look: 'caption', color: muted });
  private readonly price = make(MoneyConsume, { style: {} });
  /**
   * Must stay below the three fields it uses, because class fields are initialised from top to
   * bottom.
   */
  private readonly empty = (
    <Column skin="sunk" align="center" justify="center" gap={14} style={thirdOfPageStyle}>
      <Label look="heavy" color={muted} text="No order yet" />
      {this.txtAsk}
      <Button name="btnSearch" text="Search" style={{ width: 260 }} onTap={(button) => this.onSearch?.(button)} />
      {[this.txtFree, this.price]}
    </Column>
  );
  private isSealed = false;

  constructor(node?: Node) {
    super(node);
    this.style = thirdOfPageStyle;
    this.append([this.card, this.empty]);
  }

  show(book: OrderBook, tab: number, order: Order | undefined, mostAds: number): void {
    // A redraw during the seal would swap the order under the stamp or hide the card. The call is
    // dropped, not queued.
    if (this.isSealed) return;
    this.card.visible = !!order;
    this.empty.visible = !order;
    if (order) this.card.show(order, book.choiceFor(order), mostAds);
    else this.showSearch(book, tab);
  }

  /** Plays the end of an order: a seal is stamped on the card, and the card sinks. */
  playSeal(onGone: () => void): void {
    const { node } = this.card;
    const stamp = make(Row, {
      justify: 'center',
      style: fillParent,
      children: <Icon icon="orderDone" size={SEAL_SIZE} />,
    });
    // Set before the animation starts, so that a `show` caused by the same event can't replace the
    // finished order.
    this.isSealed = true;
    this.append(stamp);
    // The card node is used again for the next order, so its opacity and height are put back. The
    // flag is cleared before `onGone`, which may then call `show` with effect.
    const end = () => {
      stamp.destroy();
      Object.assign(node, { alpha: 1, y: 0 });
      this.isSealed = false;
      onGone();
    };
    // With reduced motion the stamp keeps its size and nothing shakes or sinks, so only the fade
    // remains. Otherwise the card moves by 3, -6 and 3, which adds up to 0, so `end` needn't reset
    // x. It then sinks by 8 * 3 = 24.
    const [large, far] = motion.isReduced ? [1, 0] : [1.6, 3];
    stamp.node.scale.set(large);
    animate(stamp.node)
      .to(0.18, { scale: 1 }, 'quadIn')
      .together(
        animate(node)
          .by(0.04, { x: far })
          .by(0.05, { x: -2 * far })
          .by(0.04, { x: far }),
      )
      .delay(0.4)
      .together(
        animate(node).to(0.16, { alpha: 0, y: 8 * far }, 'quadIn'),
        animate(stamp.node).to(0.16, { alpha: 0, y: 8 * far }, 'quadIn'),
      )
      .call(end)
      .start();
  }

  private showSearch(book: OrderBook, tab: number): void {
    const price = book.searchPrice(tab);
    this.txtAsk.text = `Ask about ${factions[tab]!.name} order`;
    this.txtFree.text = `Free Remaining: ${book.leftRefreshCount[tab]?.it1 ?? 0}`;
    // The search is either free or has a price, so just one of the two labels is visible.
    this.txtFree.visible = !price;
    this.price.visible = !!price;
    if (price) this.price.init(...price);
  }
}
