/*
 * Fixes the widths of the level, price and count columns and draws the headings above them. The
 * item heading has no width of its own and grows into the space that is left.
 */
import type { Style } from '../../engine/flex';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

export const resultColumnWidths = {
  level: { width: 54, justifyContent: 'center' },
  price: { width: 140, justifyContent: 'flex-end' },
  count: { width: 66, justifyContent: 'flex-end' },
} as const satisfies Record<string, Style>;

const ColumnHeading = ({ text, style }: { text: string; style: Style }) => (
  <Row style={style}>
    <Label look="small" color={textColor.vellum.muted} text={text} />
  </Row>
);

/**
 * A property written after the spread replaces the shared one, so the last heading is 78 wide
 * instead of 66, and the growing first heading gives up the difference.
 */
export const ColumnHeadings = () => (
  <Row style={{ height: 26, paddingHorizontal: 16 }}>
    <ColumnHeading text="Auction item" style={{ flexGrow: 1 }} />
    <ColumnHeading text="Lv" style={resultColumnWidths.level} />
    <ColumnHeading text="Price" style={{ ...resultColumnWidths.price, paddingRight: 40 }} />
    <ColumnHeading text="Number" style={{ ...resultColumnWidths.count, width: 78, marginRight: 13 }} />
  </Row>
);
