/*
 * Lays out an icon beside a column that takes the remaining width and stacks caption, amount and
 * optional children. The amount is a ready string, so the caller formats the number. The card
 * grows within its parent, so cards in one row share the width.
 */
import type { Child } from '../../engine/component';
import { Column, Row } from '../kit/box';
import { Icon } from '../kit/icon';
import type { IconName } from '../kit/icon-names';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';

interface SumCardProps {
  icon: IconName;
  caption: string;
  amount: string;
  /** How much the amount has changed. */
  children?: Child;
}

/** Card with an amount that somebody has earned. */
export const SumCard = ({ icon, caption, amount, children }: SumCardProps) => (
  <Row skin="row" gap={10} grow={1} style={{ height: 104, paddingHorizontal: 12 }}>
    <Icon icon={icon} size={54} />
    <Column grow={1} gap={3}>
      <Label look="small" color={textColor.vellum.muted} text={caption} fit />
      <Label look="heading" text={amount} fit />
      {children}
    </Column>
  </Row>
);
