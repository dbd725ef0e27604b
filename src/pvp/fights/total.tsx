import { MyUtils } from '../../core/my-utils';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

const totalSizes = {
  /** Size of a total on cards. */
  large: { icon: 28, look: 'heavy', height: 34 },
  /** Size of a total in the rows of a log. */
  small: { icon: 22, look: 'chip', height: 27 },
} as const;
const { good, bad, muted } = textColor.vellum;

interface TotalChange {
  /** Amount without a sign: winners gain, losers lose. */
  by: number;
  hasWon: boolean;
  /** Whether the sign is shown for 0, too. */
  isSigned?: boolean;
}

interface TotalProps {
  icon: IconName;
  text: string;
  change?: TotalChange;
  size?: keyof typeof totalSizes;
}

const changeColor = ({ by, hasWon, isSigned }: TotalChange): string => (by || isSigned ? (hasWon ? good : bad) : muted);

const changeText = ({ by, hasWon, isSigned }: TotalChange): string =>
  by || isSigned ? `(${hasWon ? '+' : '-'}${MyUtils.formatNum2(by)})` : '(Unchanged)';

/** Total after a fight, such as rank or points, with the change that the fight has brought. */
export const Total = ({ icon, text, change, size = 'small' }: TotalProps) => {
  const { icon: side, look, height } = totalSizes[size];
  return (
    <Row gap={6} style={{ height }}>
      <Icon icon={icon} size={side} />
      <Label look={look} text={text} />
      {change && <Label look={look} color={changeColor(change)} text={changeText(change)} fit />}
    </Row>
  );
};
