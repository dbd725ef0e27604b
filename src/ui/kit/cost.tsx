import { Row } from './box';
import { Icon } from './icon';
import type { IconName } from './icon-names';
import { Label } from './label';
import { textColor } from './theme';

const { good, bad, muted } = textColor.vellum;

/** 99,999, then 100K, 48.2M: cut, never rounded up. */
export function shortNumber(n: number): string {
  if (n < 100_000) return n.toLocaleString('en');
  const [value, unit] = n < 1_000_000 ? [n / 1000, 'K'] : [n / 1_000_000, 'M'];
  return `${value < 100 ? Math.floor(value * 10) / 10 : Math.floor(value)}${unit}`;
}

export interface Cost {
  icon: IconName;
  have: number;
  need: number;
}

const CostView = ({ icon, have, need }: Cost) => (
  <Row gap={6}>
    <Icon icon={icon} size={40} />
    <Label look="heavy" color={have < need ? bad : good} text={shortNumber(have)} />
    <Label color={muted} text={`/ ${shortNumber(need)}`} />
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
    <Label look="plate" color={textColor.ink.text} text={shortNumber(amount)} />
  </Row>
);
