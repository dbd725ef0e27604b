/*
 * Lets the player choose how many attempts to buy and sends the purchase. `refresh` has to pick
 * the arena first, because price and limits are worked out from that arena's state and the
 * constant table. Later status events run only `draw`, which passes the picker new numbers through
 * `changeUnit` instead of `init`.
 */
import { ConfigManager } from '../../../core/tables/config-manager';
import { make } from '../../../engine/make';
import { getItemConfigById } from '../../../items/model/item-rows';
import { TipHead } from '../../../items/tips/tip-parts';
import { sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { BUY_BUTTON } from '../../../ui/offers/buy-button';
import { BuyCount } from '../../../ui/offers/buy-count';
import { limitLine } from '../../../ui/offers/limits';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { arenas } from '../arenas';

/** Item id and count that an arena constant holds as "id,count". */
const itemFromConstant = (key: string): [id: string, count: number] => {
  // "7,20" gives the id "7" and the count 20. Without a comma the count becomes NaN, which doesn't
  // matter to a caller that takes only the id, as `ticket` does.
  const [id = '', count] = ConfigManager.getJingjiConstVal(key).split(',');
  return [id, Number(count)];
};

/** Dialog in which the player buys attempts for an arena; type 1 is the cross-server arena. */
export class ArenaBuyCountDlg extends BaseDialog<number | undefined> {
  override kind = 'popup' as const;
  private arena: (typeof arenas)[number] = arenas[0];
  private readonly ticket = itemFromConstant('tiaoZhanCost')[0];
  private readonly limit = make(Label, { color: textColor.vellum.good });
  private readonly btnBuy = make(Button, {
    ...BUY_BUTTON,
    onLost: () => this.close(),
    onTap: (button) => this.buyAttempts(button),
  });
  /**
   * Has to stay below `btnBuy`: fields are initialized from top to bottom, and the picker is given
   * the finished button.
   */
  private readonly countPicker = make(BuyCount, { button: this.btnBuy });

  view = () => (
    <Popup title="Buy Attempts" onClose={this.onClickCloseBtn} pageStyle={{ gap: 22, padding: 28, paddingTop: 26 }}>
      <Row style={{ alignSelf: 'stretch' }}>
        <TipHead item={{ tempId: this.ticket }} below={getItemConfigById(this.ticket)?.desc ?? ''} />
      </Row>
      {[this.limit, this.countPicker]}
      <Row style={{ alignSelf: 'stretch' }}>{this.btnBuy}</Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    // Listens to the status events of both arenas, since `refresh` decides which one is shown.
    // `draw` reads only the chosen arena, so an event of the other one does no harm.
    drawnBy(this, () => this.draw(), { on: arenas.map(({ changes }) => changes.status) });
  }

  override refresh(type = 0): void {
    // No type means the local arena, and so does a type without an entry. This comes before
    // `init`, because `purchaseOptions` reads `this.arena`.
    this.arena = arenas[type] ?? arenas[0];
    this.countPicker.init(this.purchaseOptions);
    this.draw();
  }

  /** Currency, price, and the most that can be bought: no more than are missing, nor than the day's limit. */
  private get purchaseOptions() {
    const { challengeCount, canBuyCount } = this.arena.state();
    const [money, price] = itemFromConstant('buyCost');
    // With a maximum of 10 and 7 attempts left, 3 are missing; if the day still allows 5
    // purchases, `most` is 3. With full attempts it is 0.
    const missing = Number(ConfigManager.getJingjiConstVal('tiaoZhanMax')) - challengeCount;
    return { money, price, most: Math.min(canBuyCount, missing) };
  }

  private draw(): void {
    const of = Number(ConfigManager.getJingjiConstVal('buyMax'));
    this.limit.text = limitLine([{ label: 'Daily', left: this.arena.state().canBuyCount, of }]);
    // The options are worked out again here, because a status event may have changed both the
    // attempts and the purchases that are left.
    this.countPicker.changeUnit(this.purchaseOptions);
  }

  /** Buys attempts. The server sends their new number before this answer. */
  private buyAttempts(button: Button): void {
    sendRequest(button, this.arena.asks.buy, { it: this.countPicker.value }, () => this.close());
  }
}
