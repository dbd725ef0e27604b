import { FAKE_ITEM } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import type { RechargeRow } from '../../core/tables/packs';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { MsgId } from '../../net/message-proto';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../ui/kit/box';
import { Counter } from '../../ui/kit/counter';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { AmountCard } from './amount-card';
import { crystalAmounts, crystalsIn, diamondAmounts } from './amounts';
import { FirstTopUp } from './first-top-up';
import { RechargeManager } from './recharge-manager';

type Amount = Readonly<RechargeRow>;

interface ListOptions {
  /** Id of the item that represents the currency. */
  id: string;
  gem: IconName;
  note: string;
  /** Link to the tab for the other currency. */
  link?: { text: string; tab: number };
  amounts: () => readonly Amount[];
  countOf: (amount: Amount) => number;
  /** Id of the pack that is bought with an amount; `undefined`: the amount has no pack. */
  packOf: (amount: Amount) => string | undefined;
}

/** Padding in pixels, as the outlines of the cards are drawn outside their edges. */
const CARD_PADDING = 6;

/** List of all amounts of one currency that can be bought for real money. */
class AmountList extends BaseView {
  listData: readonly Amount[] = [];
  private shown: readonly AmountCard[] = [];
  private readonly gifts = new FirstTopUp();
  private readonly purse = new Counter();
  private readonly cards = make(Box, { style: { flexWrap: 'wrap', columnGap: 12 } });

  constructor(private readonly money: ListOptions) {
    super();
  }

  view = () => (
    <ScrollView style={{ flexGrow: 1, flexBasis: 0, margin: -CARD_PADDING }}>
      <Column gap={14} style={{ minHeight: '100%', padding: CARD_PADDING }}>
        {this.gifts}
        <Row justify="space-between" style={{ height: 46 }}>
          {this.makeCurrencyNote()}
          <Row skin="pill" gap={6} style={{ height: 44, paddingLeft: 6, paddingRight: 16 }}>
            <Icon icon={this.money.gem} size={34} />
            {this.purse}
          </Row>
        </Row>
        <Column justify="center" grow={1}>
          {this.cards}
        </Column>
      </Column>
    </ScrollView>
  );

  private makeCurrencyNote() {
    const { note, link: way } = this.money;
    const label = <Label look="caption" color={textColor.vellum.muted} text={note} />;
    if (!way) return label;
    return (
      <Column name="way" gap={4} onTap={() => LayerManager.showDlgById(DialogName.RechargeDlg, way.tab)}>
        {label}
        <Label look="caption" color={textColor.vellum.link} text={way.text} />
      </Column>
    );
  }

  override onLoad(): void {
    drawnBy(this, () => this.updateAmounts(), {
      on: [MsgId.S2C_479, EventType.RECHARGE_SHOUCHONG_CHANGE],
      money: true,
    });
  }

  override refresh(): void {
    const { gem, amounts, countOf, packOf } = this.money;
    this.listData = amounts();
    this.shown = this.listData.map(
      (row) =>
        new AmountCard({
          row,
          gem,
          count: countOf(row),
          onBuy: (button) => RechargeManager.sendRecharge(row.id, packOf(row), null, button),
        }),
    );
    this.cards.replaceChildren([...this.shown]);
    this.updateAmounts();
  }

  private updateAmounts(): void {
    this.purse.amount = GlobalData.playerData.getNetNumber(Number(this.money.id));
    for (const card of this.shown) card.updateBonus();
    this.gifts.updateGifts();
    this.cards.style = { rowGap: this.gifts.visible ? 10 : 26 };
  }
}

/** Tab of the top-up dialog for diamonds. */
export class ZuanRechargeDlg extends AmountList {
  constructor() {
    super({
      id: FAKE_ITEM.GOLD,
      gem: 'diamonds',
      note: 'You get each bonus only once',
      amounts: diamondAmounts,
      countOf: ({ gold }) => gold,
      packOf: () => undefined,
    });
  }
}

/** Tab of the top-up dialog for crystals, which can pay for packs. */
export class YuanjingRechargeView extends AmountList {
  constructor() {
    super({
      id: FAKE_ITEM.YUANJING,
      gem: 'originCrystal',
      note: 'Origin Ore can directly purchase premium content',
      // The plus button beside the player's diamonds opens this tab, so it needs a link to the diamonds.
      link: { text: 'Get diamonds ›', tab: 0 },
      amounts: crystalAmounts,
      countOf: (row) => crystalsIn(row).count,
      packOf: ({ goodId }) => RechargeManager.getInstance().getGiftDataById(goodId)?.id,
    });
  }
}
