/*
 * Draws one order and reports taps, without changing the order or sending anything itself. Whoever
 * owns the card sets the four handlers and calls `show` with the order, the pieces picked for it
 * and the ad limit. The card is reused for other orders, so `show` sets everything that depends on
 * the order, including what a tap on the wanted item does. How many pieces the player has is
 * counted afresh from the bag on each call, so the card is only as current as its last `show`.
 */
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { Strip } from '../../ui/kit/strip';
import { qualities, textColor } from '../../ui/kit/theme';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { ItemCell, qualityOf } from '../widgets/item-cell';
import type { Order, OrderChoice } from './order-book';
import { acceptedItemsText, countItemsForOrder, neededItemCount, wantedItemId } from './order-pieces';
import { slotContent } from './slot-icons';

const { muted, bad } = textColor.vellum;
const [ENOUGH_COLOR, TOO_FEW_COLOR] = ['#2eef15', '#FF5A75'];

/** Style of a card that takes a third of the page. */
export const thirdOfPageStyle = { flexGrow: 1, flexBasis: 0, minHeight: 268 } as const;

/** Card of an order: what the merchant wants, what he pays for it, and whether the player has it. */
export class OrderCard extends Column {
  /**
   * The handlers are optional and looked up at each tap, so they may be set or exchanged after the
   * card is built; a tap without one does nothing.
   */
  onChoose?: () => void;
  onFinish?: (button: Button) => void;
  /** Called to replace the order: for diamonds if `isPaid`, else for a video ad. */
  onRefresh?: (button: Button, isPaid: boolean) => void;
  onRemove?: () => void;
  private readonly wanted = new ItemCell();
  private readonly need = make(RichText, { name: 'need', look: 'heavy' });
  private readonly pin = make(SkinPicture, { name: 'pin', skin: 'lozenge' });
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly explain = make(RichText, { look: 'caption', color: muted });
  /** Says which item or gear the order accepts. */
  private readonly fitting = make(Label, { look: 'small', name: 'fitting' });
  private readonly award = make(GiftCells, { size: 72, scrolls: true });
  /** Scrolls if there are more than three rewards. */
  private readonly awards = make(Strip, {
    style: { maxWidth: 290 },
    children: this.award,
  });
  private readonly btnR0 = make(Button, {
    name: 'btnR0',
    size: 'small',
    grow: 1,
    gap: 6,
    children: <Icon icon="film" size={34} />,
    onTap: (button) => this.onRefresh?.(button, false),
  });
  private readonly btnR1 = make(Button, {
    name: 'btnR1',
    size: 'small',
    gap: 6,
    children: <Icon icon="boundGems" size={34} />,
    onTap: (button) => this.onRefresh?.(button, true),
  });
  private readonly btnFinish = make(Button, {
    name: 'btnFinish',
    size: 'small',
    text: 'Complete Order',
    look: 'primary',
    grow: 1,
    onTap: (button) => this.onFinish?.(button),
  });
  /**
   * Shares its space with `btnFinish`. The conditions in `show` exclude each other, so the two are
   * not visible together.
   */
  private readonly hint = make(Label, {
    look: 'small',
    color: bad,
    text: 'Please submit sufficient order Gear',
    align: 'center',
    wrap: true,
  });

  constructor(node?: Node) {
    super(node);
    this.skin = 'serverPlate';
    this.style = { ...thirdOfPageStyle, gap: 12, padding: 18 };
    this.append([
      <Row gap={18} align="flex-start" style={{ flexGrow: 1 }}>
        <Column align="center" gap={10}>
          {[this.wanted, this.need]}
        </Column>
        <Column grow={1} gap={8} style={{ paddingTop: 6 }}>
          <Row gap={8}>{[this.pin, this.txtName]}</Row>
          {[this.explain, this.fitting]}
        </Column>
        <Column gap={8} align="flex-end" style={{ alignSelf: 'stretch' }}>
          <Row
            name="btnRemove"
            justify="center"
            style={{ width: 60, height: 60, margin: -10 }}
            onTap={() => this.onRemove?.()}
          >
            <SkinPicture skin="cross" tint="#8A7350" />
          </Row>
          <Column gap={4} align="flex-end" style={{ marginTop: 'auto' }}>
            <Label look="caption" color={muted} text="Reward" />
            {this.awards}
          </Column>
        </Column>
      </Row>,
      <Row gap={12}>
        {[this.btnR0, this.btnR1]}
        <Row grow={1.4} justify="center" style={{ height: 60 }}>
          {[this.btnFinish, this.hint]}
        </Row>
      </Row>,
    ]);
  }

  /**
   * `strs` and `max` decide whether the order can be completed, while the coloured count covers
   * all fitting items. The two can differ: with five fitting pieces, two needed and one chosen,
   * the count is green but the hint is shown.
   */
  show({ cfg, adCount }: Order, { strs, max }: OrderChoice, mostAds: number): void {
    const have = countItemsForOrder(cfg);
    this.txtName.text = cfg.name;
    this.pin.tint = this.txtName.color = qualities[qualityOf(cfg.quality)].onVellum;
    this.explain.text = cfg.explain;
    this.fitting.text = acceptedItemsText(cfg);
    this.showWanted(cfg);
    // Having exactly the needed number already counts as enough.
    const color = have >= neededItemCount(cfg) ? ENOUGH_COLOR : TOO_FEW_COLOR;
    this.need.text = StringUtils.formatStr(LanguageConst.txt_7, color, have, neededItemCount(cfg));
    // A reward listed without a count stands for one item.
    this.award.items = cfg.award.map(([id = '', count = 1]) => [id, count]);
    // Shows the refreshes that are left, not those used: with a limit of 3 and one ad watched it
    // reads 2/3.
    this.btnR0.text = `Refresh（${mostAds - adCount}/${mostAds}）`;
    this.btnR1.text = `or ${cfg.bindGoldConsume}`;
    this.btnFinish.visible = strs.length >= max;
    // With `max` at 2, no piece shows neither button nor hint, one piece shows the hint, and two
    // show the button.
    this.hint.visible = strs.length > 0 && strs.length < max;
  }

  /** Shows the wanted item. A tap opens the list of fitting gear, or the tooltip of any other item. */
  private showWanted(cfg: Order['cfg']): void {
    const { wanted } = this;
    // Undefined means that the order wants gear, which has no single item to show; the cell then
    // gets a picture from `slotContent` instead.
    const tempId = wantedItemId(cfg);
    wanted.name = tempId === undefined ? 'bodyIcon' : 'wanted';
    wanted.init(tempId === undefined ? null : { tempId });
    if (tempId === undefined) wanted.content = slotContent(cfg);
    // Set again on every `show`, because the same card may hold a gear order after one for an
    // item, and the old tap action would otherwise remain.
    wanted.registerHandler(tempId === undefined ? () => this.onChoose?.() : wanted.showTip);
  }
}
