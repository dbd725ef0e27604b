import { GameUtils } from '../../../core/game-utils';
import { MyUtils } from '../../../core/my-utils';
import { ConfigManager } from '../../../core/tables/config-manager';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import { getItemConfigById } from '../../../items/model/item-rows';
import { TipHead } from '../../../items/tips/tip-parts';
import { ask } from '../../../net/ask';
import { amountOf } from '../../../ui/currencies/currencies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { NumberStepper } from '../../../ui/widgets/number-stepper';
import { arenas } from '../arenas';

const { good, bad, muted } = textColor.vellum;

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
  private readonly money = pair('buyCost');
  private readonly limit = make(Label, { color: good });
  private readonly stepper = make(NumberStepper, { showMax: true });
  private readonly total = make(Label, { look: 'step' });
  private readonly purse = make(Label, {});

  view = () => (
    <Popup title="Buy" onClose={this.onClickCloseBtn} pageStyle={{ gap: 22, padding: 28, paddingTop: 26 }}>
      <Row style={{ alignSelf: 'stretch' }}>
        <TipHead item={{ tempId: this.ticket }} below={getItemConfigById(this.ticket)?.desc ?? ''} />
      </Row>
      {[this.limit, this.stepper]}
      <Row gap={8}>
        <Image frame={GameUtils.getMoneyImg(this.money[0])} style={{ width: 42, height: 42 }} />
        {[this.total, this.purse]}
      </Row>
      <Row style={{ alignSelf: 'stretch' }}>
        <Button name="btnBuy" text="BUY" look="primary" grow={1} onTap={(button) => this.buy(button)} />
      </Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.stepper.resgiterCallBack(() => this.count());
    drawnBy(this, () => this.draw(), { on: arenas.map(({ changes }) => changes.status), money: true });
  }

  override refresh(type = 0): void {
    this.arena = arenas[type] ?? arenas[0];
    this.stepper.setText(1);
    this.draw();
  }

  /** No more than are missing, and than may be bought. */
  private get most(): number {
    const { challengeCount, canBuyCount } = this.arena.state();
    return Math.max(1, Math.min(canBuyCount, Number(ConfigManager.getJingjiConstVal('tiaoZhanMax')) - challengeCount));
  }

  private get chosen(): number {
    return Math.max(1, Math.min(this.most, Math.floor(this.stepper.value)));
  }

  private draw(): void {
    this.limit.text = `Daily: ${this.arena.state().canBuyCount}/${ConfigManager.getJingjiConstVal('buyMax')}`;
    this.stepper.init(this.most, 1, 1);
    this.count();
  }

  private count(): void {
    const [money, price] = this.money;
    const [cost, have] = [price * this.chosen, amountOf(money)];
    const isShort = cost > have;
    this.total.text = MyUtils.formatNum2(cost);
    this.total.color = isShort ? bad : good;
    this.purse.text = isShort ? 'Insufficient' : `of ${MyUtils.formatNum2(have)}`;
    this.purse.color = isShort ? bad : muted;
  }

  /** The new number of attempts comes before the answer. */
  private buy(button: Button): void {
    ask(button, this.arena.asks.buy, { it: this.chosen }, () => this.close());
  }
}
