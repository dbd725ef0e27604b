/*
 * Shows a trade between an item from the bag and a purchase, and lets the player pay with that
 * item, go on to the money payment, or decline. The item is fixed when the dialog is constructed,
 * while the purchase arrives in `refresh`, which stores the offer and fills rows that `view` has
 * merely placed. Both paying buttons work from that stored offer and hand over to
 * `RechargeManager`. Paying with the item leaves the dialog open until a success event for the
 * same purchase closes it, whereas the money path closes it at once.
 */
import { FAKE_ITEM, ITEM_ID } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { withCommas } from '../../core/my-utils';
import { StringUtils } from '../../core/string-utils';
import { ConfigManager } from '../../core/tables/config-manager';
import { rechargeTable } from '../../core/tables/packs';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { getItemName } from '../../items/model/item-rows';
import { getAllItemCountById } from '../../items/model/owned-items';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { PriceTag } from '../../ui/kit/price-tag';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { uiServices } from '../../ui/services';
import { LeiChongManager } from '../top-up-days/lei-chong-manager';
import { firstPurchaseBonus, purchaseRewards } from './amounts';
import { PaymentItem, type PaymentOffer, RechargeManager } from './recharge-manager';

const { good, muted } = textColor.vellum;
const CELL_SIZE = 110;
/** Maximum number of items that are shown in large cells. More items are smaller, in rows of four. */
const MAX_LARGE_CELLS = 3;
/**
 * Four of these cells and three gaps take 4 × 78 + 3 × 12 = 348, the maximum width that `refresh`
 * sets, so a fifth small cell moves to the next row.
 */
const SMALL_CELL_SIZE = 78;
const CELL_GAP = 12;
const topEdgeStyle = { position: 'absolute', left: 0, right: 0, top: 0 } as const;

/**
 * Pairs each means of payment with the item that is traded in and the sentence that asks for
 * consent. A new `PaymentItem` needs an entry here, because `refresh` takes both values from this
 * table.
 */
const paymentTexts = {
  [PaymentItem.VOUCHERS]: { item: ITEM_ID.RMB_ITEM_ID, words: LanguageConst.show_prompt_recharge },
  [PaymentItem.CRYSTALS]: { item: FAKE_ITEM.YUANJING, words: LanguageConst.show_yuanjing_recharge },
} as const;

/** Dialog that offers to pay for a purchase with an item from the bag instead of money. */
export class RechargePopDlg extends BaseDialog<PaymentOffer> {
  override kind = 'popup' as const;
  /**
   * Stays `undefined` until `refresh` has received an offer whose `recharge_id` is in the recharge
   * table.
   */
  private offer?: PaymentOffer;
  private readonly trade = make(Row, { gap: 16, justify: 'center', style: { alignSelf: 'stretch' } });
  private readonly words = make(RichText, { align: 'center', style: { alignSelf: 'stretch' } });
  /** Prices on the two buttons that pay: with the item, and with money. */
  private readonly itemPrice = make(Row, { style: topEdgeStyle });
  private readonly moneyPrice = make(Row, { style: topEdgeStyle });
  private readonly exception = make(Label, {
    look: 'small',
    color: muted,
    text: 'Only real money counts for Cumulative Top-up',
  });

  constructor(private readonly means: PaymentItem) {
    super();
  }

  /**
   * The trade, the sentence and the two price rows are fields, so `refresh` can change their
   * content without building this tree again.
   */
  view = () => (
    <Popup title="Item Topup" onClose={this.onClickCloseBtn} pageStyle={{ padding: 28, gap: 24 }}>
      {[this.trade, this.words, this.exception]}
      <Column gap={28} style={{ alignSelf: 'stretch', marginTop: 10 }}>
        <Row>
          <Button name="btnTopup" text="Topup" look="primary" grow={1} onTap={(button) => this.topUp(button)}>
            {this.itemPrice}
          </Button>
        </Row>
        <Row gap={16}>
          <Button name="btnNo" text="No" grow={1} onTap={this.onClickCloseBtn} />
          <Button name="btnPay" text="Redirect to Payment" grow={2} onTap={() => this.openPayment()}>
            {this.moneyPrice}
          </Button>
        </Row>
      </Column>
    </Popup>
  );

  /**
   * Closes the dialog when the purchase has been delivered, also if the answer was lost: the player must not pay twice.
   */
  override onLoad(): void {
    super.onLoad();
    // The event carries the id as text, so the offer's id is turned into text before the
    // comparison. Success of another purchase leaves the dialog open.
    this.on.addEvent(EventType.RECHARGE_SUCCESS, ({ strValue }) => {
      if (strValue === `${this.offer?.recharge_id}`) this.close();
    });
  }

  override refresh(offer?: PaymentOffer): void {
    const row = rechargeTable.get(offer?.recharge_id ?? '');
    // Without an offer or a table row nothing is changed, so content and offer of an earlier call
    // stay as they were and still match each other.
    if (!offer || !row) return;
    this.offer = offer;
    const { item, words } = paymentTexts[this.means];
    // Funds bring no items that could be shown here.
    const gains = purchaseRewards(row);
    // `undefined` if the purchase has no first-time bonus; the bonus label is then left out, as it
    // also is for a bonus of 0.
    const bonus = firstPurchaseBonus(row)?.count;
    // Left of the arrow stands what the player gives, right of it what the purchase brings. Up to
    // three gains use large cells, and from the fourth on all of them become small. An empty list
    // of gains is replaced by a gift icon.
    this.trade.replaceChildren([
      <Column align="center" gap={10}>
        {this.cellOf({ tempId: item, count: offer.rmb })}
        <Label look="caption" text={getItemName(item)} />
        <Label color={good} text={`You have ${getAllItemCountById(item)}`} />
      </Column>,
      <SkinPicture skin="arrow" style={{ marginBottom: 38 }} />,
      <Column align="center" gap={10}>
        {gains.length ? (
          <Row
            gap={CELL_GAP}
            justify="center"
            style={{ flexWrap: 'wrap', maxWidth: 4 * SMALL_CELL_SIZE + 3 * CELL_GAP }}
          >
            {gains.map((gain) => this.cellOf(gain, gains.length > MAX_LARGE_CELLS ? SMALL_CELL_SIZE : CELL_SIZE))}
          </Row>
        ) : (
          <Icon icon="gifts" size={CELL_SIZE} />
        )}
        <Label look="caption" text={row.name} />
        {!!bonus && <Label color={good} text={`+${withCommas(bonus)} bonus`} />}
      </Column>,
    ]);
    this.words.text = StringUtils.formatStr(words, offer.rmb);
    // The count of items equals `offer.rmb`, as in the cell above: 1 gives the bare item name, 50
    // gives the name with an added "s".
    this.itemPrice.replaceChildren(
      <PriceTag text={`${offer.rmb} ${getItemName(item)}${offer.rmb === 1 ? '' : 's'}`} />,
    );
    this.moneyPrice.replaceChildren(<PriceTag text={ConfigManager.replaceHaiWaiPrice(offer.rmb)} />);
    // The remark about real money matters only while the cumulative top-up event is on, so it is
    // hidden at other times.
    this.exception.visible = LeiChongManager.getInstance().isOn;
  }

  private cellOf(item: { tempId: string; count: number }, size = CELL_SIZE) {
    const cell = uiServices.createItemCell(size);
    cell.init(item);
    return cell;
  }

  private topUp(button: Button): void {
    // Doesn't close the dialog itself; the listener in `onLoad` does so once the purchase has
    // succeeded.
    if (this.offer) RechargeManager.buyWith(this.means, this.offer, button);
  }

  private openPayment(): void {
    // Needs an offer from `refresh`. The fields are read before `close`, so the payment request
    // doesn't depend on what closing does to the dialog.
    const { recharge_id, gift_id, rechargeInfo } = this.offer!;
    this.close();
    RechargeManager.sendRechargeMsg(recharge_id, gift_id, rechargeInfo);
  }
}
