import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { screen } from '../../engine/screen';
import { plainWords } from '../../engine/texts/plain-words';
import { Box, Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { ItemOptions } from '../../ui/services';
import { getCfgById } from '../model/item-rows';
import type { KnownItem } from '../model/piece';
import { ItemCell, qualityOf } from '../widgets/item-cell';

const { gold, text } = textColor.ink;

interface TipHeadProps {
  item: KnownItem;
  /** Texts below the name, one to a line. A single text comes from a table, and may take two lines. */
  below: string | readonly string[];
  options?: ItemOptions;
}

/** Head of a tooltip: icon and name of the item, on the colour of its quality. */
export function TipHead({ item, below, options }: TipHeadProps) {
  const row = getCfgById(item.tempId);
  const cell = make(ItemCell, { size: 88 });
  cell.init(item, options);
  // The icon needs no tap: the tooltip already shows everything.
  cell.node.ignoresTouch = true;
  return (
    <Row skin={`head${qualityOf(row?.quality ?? 0)}`} grow={1} gap={12} style={{ height: 110, paddingHorizontal: 10 }}>
      {cell}
      <Column grow={1} gap={2}>
        <Label look="plate" color="#FFFFFF" text={row?.name ?? ''} wrap maxLines={2} />
        {typeof below === 'string' ? (
          <Label look="small" color={text} text={plainWords(below)} wrap maxLines={2} />
        ) : (
          below.map((line) => <Label look="small" color={text} text={line} fit />)
        )}
      </Column>
    </Row>
  );
}

/** Heading of a group in a tooltip, between two lines. */
export const TipRule = ({ text: title }: { text: string }) => (
  <Row gap={10} style={{ height: 38, marginTop: 4 }}>
    <Box skin="rule" grow={1} style={{ height: 2 }} />
    <Label look="small" color={gold} text={title} />
    <Box skin="rule" grow={1} style={{ height: 2 }} />
  </Row>
);

/** Maximum heights of a tooltip and of a popup, as shares of the screen. Higher content scrolls. */
const [MAX_HEIGHT, MAX_POPUP_HEIGHT] = [0.88, 0.83];

interface TipPanelProps {
  width: number;
  isPopup?: boolean;
  children: Child;
}

export function TipPanel({ width, isPopup, children }: TipPanelProps) {
  const maxHeight = screen.height * (isPopup ? MAX_POPUP_HEIGHT : MAX_HEIGHT);
  return (
    <Column skin="tooltip" gap={8} style={{ width, maxHeight, padding: 12, paddingBottom: 20 }}>
      {children}
    </Column>
  );
}
