/*
 * Shows a row of pills, one for each entry of the currencies table, each with an icon and the
 * player's amount. The table's keys are also the property names read from GlobalData.playerData,
 * so one key leads to the icon, the tip and the amount. A pill writes its amount when it loads and
 * again at each ATTR_CHANGE event.
 */
import { EventType } from '../../core/events/event-type';
import { MyUtils } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { Row } from '../kit/box';
import { Icon } from '../kit/icon';
import type { IconName } from '../kit/icon-names';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import { TipsComp } from '../tips/tips-comp';

/**
 * The order of the keys is the order of the pills. The satisfies clause checks the icon names
 * while keeping the literal keys from which Currency is derived, so a new key without a tip fails
 * to compile.
 */
const currencies = {
  money: 'coins',
  bindMoney: 'merit',
  gold: 'diamonds',
  bindGold: 'boundGems',
} as const satisfies Record<string, IconName>;
type Currency = keyof typeof currencies;

const tips: Record<Currency, string> = { money: 'money', bindMoney: 'bMoney', gold: 'gold', bindGold: 'bGold' };

/** An amount that follows the player's purse; a touch tells what it is. */
class CurrencyPurse extends MyComponent {
  private readonly label = make(Label, { look: 'plate', color: textColor.ink.text });

  constructor(private readonly currency: Currency) {
    super();
    this.node.addComponent(TipsComp).setData({ content: tips[currency] });
  }

  override view = () => (
    <Row name={this.currency} skin="pill" gap={6} style={{ height: 44, paddingLeft: 4, paddingRight: 16 }}>
      <Icon icon={currencies[this.currency]} size={36} />
      {this.label}
    </Row>
  );

  override onLoad(): void {
    this.on.addEvent(EventType.ATTR_CHANGE, this.write, this);
    // Without this first call the label would stay empty until the next change of an attribute.
    this.write();
  }

  private write(): void {
    this.label.text = MyUtils.formatNum2(GlobalData.playerData[this.currency]);
  }
}

/** What money the player has. */
export class CurrencyStrip extends Row {
  override view = () => {
    this.style = { flexWrap: 'wrap', justifyContent: 'center', gap: 8 };
    return (Object.keys(currencies) as Currency[]).map((currency) => new CurrencyPurse(currency));
  };
}
