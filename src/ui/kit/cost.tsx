import { MyUtils } from '../../core/my-utils';
import { Row } from './box';
import { Icon } from './icon';
import type { IconName } from './icon-names';
import { Label } from './label';
import { textColor } from './theme';

const { good, bad, muted } = textColor.vellum;

export interface Cost {
  icon: IconName;
  have: number;
  need: number;
}

const CostView = ({ icon, have, need }: Cost) => (
  <Row gap={6}>
    <Icon icon={icon} size={40} />
    <Label look="heavy" color={have < need ? bad : good} text={MyUtils.formatNum2(have)} />
    <Label color={muted} text={`/ ${MyUtils.formatNum2(need)}`} />
  </Row>
);

/** What an action costs, beside what the player has. */
export const CostLine = ({ text, costs }: { text: string; costs: readonly Cost[] }) => (
  <Row gap={16} justify="center" style={{ height: 56 }}>
    <Label color={muted} text={text} />
    {costs.map((cost) => (
      <CostView {...cost} />
    ))}
  </Row>
);

/** An amount of a currency on ink, such as at the top of a shop. */
export const CurrencyPill = ({ icon, amount }: { icon: IconName; amount: number }) => (
  <Row skin="pill" gap={8} style={{ height: 44, paddingLeft: 4, paddingRight: 18 }}>
    <Icon icon={icon} size={40} />
    <Label look="plate" color={textColor.ink.text} text={MyUtils.formatNum2(amount)} />
  </Row>
);
