import type { Style } from '../../engine/flex';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

/** Column widths of the search result, for its headings and rows. */
export const columns = {
  level: { width: 54, justifyContent: 'center' },
  price: { width: 140, justifyContent: 'flex-end' },
  count: { width: 66, justifyContent: 'flex-end' },
} as const satisfies Record<string, Style>;

const ColumnHead = ({ text, style }: { text: string; style: Style }) => (
  <Row style={style}>
    <Label look="small" color={textColor.vellum.muted} text={text} />
  </Row>
);

export const ColumnHeads = () => (
  <Row style={{ height: 26, paddingHorizontal: 16 }}>
    <ColumnHead text="Auction item" style={{ flexGrow: 1 }} />
    <ColumnHead text="Lv" style={columns.level} />
    <ColumnHead text="Price" style={{ ...columns.price, paddingRight: 40 }} />
    <ColumnHead text="Number" style={{ ...columns.count, width: 78, marginRight: 13 }} />
  </Row>
);
