import { ItemIndex } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { showGainMessage } from '../../items/model/item-messages';
import { getCfgById } from '../../items/model/item-rows';
import { getAllItemCountById } from '../../items/model/owned-items';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { ownedAmount } from '../../ui/currencies/currencies';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot, Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { LongList } from '../../ui/kit/long-list';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { NumberStepper } from '../../ui/widgets/number-stepper';
import { FoodRow } from './food-row';
import { foodOf } from './foods';
import { type FoodShopRow, foodShopTable } from './tables';

const { muted, good, bad } = textColor.vellum;
const DEFAULT_PURCHASE_COUNT = 20;
/** Maximum count for foods without a limit of their own. */
const DEFAULT_MAX_PURCHASE_COUNT = 9999;
const LIST_HEIGHT = 674;

const Coin = ({ money, size }: { money: number; size: number }) => (
  <Image frame={GameUtils.getMoneyImg(money)} style={{ width: size, height: size }} />
);

const isFood = ({ itemId }: Readonly<FoodShopRow>): boolean => getCfgById(itemId)?.packageType === ItemIndex.foodBag;

/** Shop for food that can be opened from anywhere. */
export class ZiDongShopDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly rows = foodShopTable.all().filter(isFood);
  private readonly foods = make(Column, { name: 'foods', gap: 10 });
  private readonly scroll = make(LongList, { longest: LIST_HEIGHT, children: this.foods });
  private readonly stepper = new NumberStepper();
  private readonly sum = make(Row, { name: 'sum', gap: 8 });
  private readonly btnBuy = make(Button, {
    name: 'btnBuy',
    text: 'Buy',
    look: 'primary',
    grow: 1,
    onLost: () => this.close(),
    onTap: (button: Button) => this.buyFood(button),
  });
  private selectedRow = this.rows[0];

  view = () => (
    <Popup
      title="Foods"
      onClose={this.onClickCloseBtn}
      style={{ width: 690 }}
      pageStyle={{ gap: 14, padding: 26, paddingBottom: 8, alignItems: 'stretch' }}
    >
      {this.scroll}
      <Foot
        line={
          <Row justify="space-between" style={{ height: 70, paddingHorizontal: 8 }}>
            {[this.stepper, this.sum]}
          </Row>
        }
      >
        {this.btnBuy}
      </Foot>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.stepper.value = DEFAULT_PURCHASE_COUNT;
    this.stepper.resgiterCallBack(() => this.updatePrice());
    drawnBy(this, () => this.updatePrice(), { on: [EventType.ITEM_CHANGE], money: true });
  }

  override refresh(): void {
    this.draw();
  }

  private draw(): void {
    this.foods.replaceChildren(
      this.rows.map((row) => (
        <FoodRow food={foodOf(row.itemId)} isChosen={row === this.selectedRow} onChoose={() => this.selectFood(row)}>
          <Coin money={row.moneyType} size={36} />
          <Label look="heading" text={`${row.currPrice}`} />
        </FoodRow>
      )),
    );
    const most = this.selectedRow?.maxBuyCount || DEFAULT_MAX_PURCHASE_COUNT;
    this.stepper.value = Math.min(this.stepper.value, most);
    this.stepper.init(most, 1, 1);
    this.updatePrice();
  }

  private selectFood(row: Readonly<FoodShopRow>): void {
    this.selectedRow = row;
    this.draw();
  }

  private updatePrice(): void {
    if (!this.selectedRow) return;
    const { moneyType, currPrice } = this.selectedRow;
    const price = currPrice * this.stepper.value;
    const purse = ownedAmount(moneyType);
    this.sum.replaceChildren([
      <Column align="flex-end" gap={2}>
        <Row gap={8}>
          <Label color={muted} text="Cost:" />
          <Coin money={moneyType} size={36} />
          <Label look="heading" color={price > purse ? bad : good} text={MyUtils.formatNum2(price)} />
        </Row>
        <Label look="small" color={muted} text={`You have ${MyUtils.formatNum2(purse)}`} />
      </Column>,
    ]);
  }

  private buyFood(button: Button): void {
    if (!this.selectedRow) return;
    const { shopId, itemId, itemCount } = this.selectedRow;
    const isNew = !getAllItemCountById(itemId);
    // The game only announces new items. Food that is added to an existing stack is announced here.
    sendRequest(button, MsgId.C2S_222, { key: shopId, value: this.stepper.value }, (_answer, { value = 0 }) => {
      if (!isNew) showGainMessage(itemId, itemCount * value);
    });
  }
}
