import { make } from '../../engine/make';
import { getItemConfigById } from '../../items/model/item-rows';
import { TipHead } from '../../items/tips/tip-parts';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { BuyCount, type Unit } from '../../ui/offers/buy-count';
import { cap, type Limit, limitLine } from '../../ui/offers/limits';
import { PopManager } from '../../ui/popups/pop-manager';

/** What is sold, and on which terms. */
export interface Sale extends Omit<Unit, 'most'> {
  itemId: string;
  itemCount: number;
  limits: readonly Limit[];
  /** So many at a time; 0 or nothing: as many as he likes. */
  atOnce?: number;
}

/** How many of an article. */
export abstract class BuyDlg<Params> extends BaseDialog<Params> {
  override kind = 'popup' as const;
  protected sale?: Sale;
  private readonly head = make(Row, { style: { alignSelf: 'stretch' } });
  private readonly limit = make(Label, { color: textColor.vellum.good });
  private readonly choice = new BuyCount();

  view = () => (
    <Popup title="Buy" onClose={this.onClickCloseBtn} pageStyle={{ gap: 22, padding: 28, paddingTop: 26 }}>
      {[this.head, this.limit, this.choice]}
      <Row style={{ alignSelf: 'stretch' }}>
        <Button
          name="btnBuy"
          text="BUY"
          look="primary"
          grow={1}
          onLost={() => this.close()}
          onTap={(button) => this.sale && this.buy(button, this.choice.value)}
        />
      </Row>
    </Popup>
  );

  protected abstract buy(button: Button, count: number): void;

  protected offer(sale: Sale): void {
    const { itemId, itemCount } = sale;
    const item = { tempId: itemId, count: itemCount, isBind: 1 };
    this.head.refill(<TipHead item={item} below={getItemConfigById(itemId)?.desc ?? ''} />);
    this.choice.init({ ...sale, most: 1 });
    this.change(sale);
  }

  /** Its terms are others now. */
  protected change(sale: Sale): void {
    this.sale = sale;
    const line = limitLine(sale.limits);
    this.limit.text = line;
    this.limit.visible = !!line;
    this.choice.change({ ...sale, most: Math.min(cap(sale.limits), sale.atOnce || Number.POSITIVE_INFINITY) });
  }

  /** He has them. */
  protected thank(count: number): void {
    const { itemId = '', itemCount = 1 } = this.sale ?? {};
    PopManager.showRewardPanel([{ tempId: itemId, count: itemCount * count }]);
  }
}
