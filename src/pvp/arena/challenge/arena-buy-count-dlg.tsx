import { ConfigManager } from '../../../core/tables/config-manager';
import { make } from '../../../engine/make';
import { getItemConfigById } from '../../../items/model/item-rows';
import { TipHead } from '../../../items/tips/tip-parts';
import { ask } from '../../../net/ask';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { BUY } from '../../../ui/offers/buy-button';
import { BuyCount } from '../../../ui/offers/buy-count';
import { limitLine } from '../../../ui/offers/limits';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { arenas } from '../arenas';

/** What a constant tells of a thing: which one, and how many. */
const pair = (key: string): [id: string, count: number] => {
  const [id = '', count] = ConfigManager.getJingjiConstVal(key).split(',');
  return [id, Number(count)];
};

/** More attempts, for the arena that is named: 1 is the one of several servers. */
export class ArenaBuyCountDlg extends BaseDialog<number | undefined> {
  override kind = 'popup' as const;
  private arena: (typeof arenas)[number] = arenas[0];
  private readonly ticket = pair('tiaoZhanCost')[0];
  private readonly limit = make(Label, { color: textColor.vellum.good });
  private readonly btnBuy = make(Button, {
    ...BUY,
    onLost: () => this.close(),
    onTap: (button) => this.buy(button),
  });
  private readonly choice = make(BuyCount, { button: this.btnBuy });

  view = () => (
    <Popup title="Buy Attempts" onClose={this.onClickCloseBtn} pageStyle={{ gap: 22, padding: 28, paddingTop: 26 }}>
      <Row style={{ alignSelf: 'stretch' }}>
        <TipHead item={{ tempId: this.ticket }} below={getItemConfigById(this.ticket)?.desc ?? ''} />
      </Row>
      {[this.limit, this.choice]}
      <Row style={{ alignSelf: 'stretch' }}>{this.btnBuy}</Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.draw(), { on: arenas.map(({ changes }) => changes.status) });
  }

  override refresh(type = 0): void {
    this.arena = arenas[type] ?? arenas[0];
    this.choice.init(this.unit);
    this.draw();
  }

  /** No more than are missing, and than may be bought. */
  private get unit() {
    const { challengeCount, canBuyCount } = this.arena.state();
    const [money, price] = pair('buyCost');
    const missing = Number(ConfigManager.getJingjiConstVal('tiaoZhanMax')) - challengeCount;
    return { money, price, most: Math.min(canBuyCount, missing) };
  }

  private draw(): void {
    const of = Number(ConfigManager.getJingjiConstVal('buyMax'));
    this.limit.text = limitLine([{ label: 'Daily', left: this.arena.state().canBuyCount, of }]);
    this.choice.change(this.unit);
  }

  /** The new number of attempts comes before the answer. */
  private buy(button: Button): void {
    ask(button, this.arena.asks.buy, { it: this.choice.value }, () => this.close());
  }
}
