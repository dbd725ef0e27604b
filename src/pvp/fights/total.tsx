import { MyUtils } from '../../core/my-utils';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

const sizes = {
  /** On a card. */
  large: { icon: 28, look: 'heavy', height: 34 },
  /** In the row of a log. */
  small: { icon: 22, look: 'chip', height: 27 },
} as const;
const { good, bad, muted } = textColor.vellum;

interface Change {
  /** Without a sign: winners rise, the others sink. */
  by: number;
  hasWon: boolean;
  /** Has its sign even when it is nothing. */
  isSigned?: boolean;
}

interface TotalProps {
  icon: IconName;
  text: string;
  change?: Change;
  size?: keyof typeof sizes;
}

const colourOf = ({ by, hasWon, isSigned }: Change): string => (by || isSigned ? (hasWon ? good : bad) : muted);

const wordsOf = ({ by, hasWon, isSigned }: Change): string =>
  by || isSigned ? `(${hasWon ? '+' : '-'}${MyUtils.formatNum2(by)})` : '(Unchanged)';

/** Where somebody stands after a fight, and what that fight has to do with it. */
export const Total = ({ icon, text, change, size = 'small' }: TotalProps) => {
  const { icon: side, look, height } = sizes[size];
  return (
    <Row gap={6} style={{ height }}>
      <Icon icon={icon} size={side} />
      <Label look={look} text={text} />
      {change && <Label look={look} color={colourOf(change)} text={wordsOf(change)} fit />}
    </Row>
  );
};
