import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { getItemConfigById } from '../../items/model/item-rows';
import { notNeededNote } from '../../items/model/special-uses';
import { TipHead } from '../../items/tips/tip-parts';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { BUY_BUTTON } from '../../ui/offers/buy-button';
import { BuyCount, type SaleUnit } from '../../ui/offers/buy-count';
import { type Limit, limitLine, remainingPurchases } from '../../ui/offers/limits';
import { PopManager } from '../../ui/popups/pop-manager';

interface SaleTerms extends Omit<SaleUnit, 'most'> {
  limits: readonly Limit[];
  /** Maximum number in one purchase; 0 or `undefined`: no maximum. */
  atOnce?: number;
}

/** Article for sale, with its price and limits. */
export interface Sale extends SaleTerms {
  itemId: string;
  itemCount: number;
}

/** Base class for dialogs in which the player chooses how many of an article to buy. */
export abstract class BuyDlg<Params> extends BaseDialog<Params> {
  override kind = 'popup' as const;
  private sale?: Sale;
  private terms?: SaleTerms;
  private readonly head = make(Row, { style: { alignSelf: 'stretch' } });
  private readonly owned = make(Label, { color: textColor.vellum.bad });
  private readonly limit = make(Label, { color: textColor.vellum.good });
  private readonly btnBuy = make(Button, {
    ...BUY_BUTTON,
    onLost: () => this.close(),
    onTap: (button) => this.buyChosen(button),
  });
  private readonly choice = make(BuyCount, { button: this.btnBuy });

  view = () => (
    <Popup title="Buy" onClose={this.onClickCloseBtn} pageStyle={{ gap: 22, padding: 28, paddingTop: 26 }}>
      {[this.head, this.owned, this.limit, this.choice]}
      <Row style={{ alignSelf: 'stretch' }}>{this.btnBuy}</Row>
    </Popup>
  );

  protected abstract buy(button: Button, count: number): void;

  private buyChosen(button: Button): void {
    if (this.terms) this.buy(button, this.choice.value);
  }

  /** Shows an article. `count`: number that is chosen at first. */
  protected showSale(sale: Sale, count = 1): void {
    const { itemId, itemCount } = sale;
    this.sale = sale;
    const item = { tempId: itemId, count: itemCount, isBind: 1 };
    this.showGoods(<TipHead item={item} below={getItemConfigById(itemId)?.desc ?? ''} />, sale, [itemId]);
    this.choice.value = count;
  }

  /**
   * Shows the goods with their price and limits. `tempIds`: items for which a note appears if the player owns them
   * already.
   */
  protected showGoods(goods: Child, terms: SaleTerms, tempIds: readonly string[]): void {
    this.head.replaceChildren(goods);
    this.owned.text = tempIds.map(notNeededNote).find(Boolean) ?? '';
    this.owned.visible = !!this.owned.text;
    this.choice.init({ ...terms, most: 1 });
    this.updateTerms(terms);
  }

  /** Updates the dialog after the price or the limits have changed. */
  protected updateTerms(terms: SaleTerms): void {
    this.terms = terms;
    const line = limitLine(terms.limits);
    this.limit.text = line;
    this.limit.visible = !!line;
    this.choice.hasChoice = terms.atOnce !== 1;
    this.choice.changeUnit({
      ...terms,
      most: Math.min(remainingPurchases(terms.limits), terms.atOnce || Number.POSITIVE_INFINITY),
    });
  }

  /** Shows the items that the player has bought. */
  protected showBought(count: number): void {
    const { itemId = '', itemCount = 1 } = this.sale ?? {};
    PopManager.showRewardPanel([{ tempId: itemId, count: itemCount * count }]);
  }
}
