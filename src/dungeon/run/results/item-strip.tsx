import type { Child } from '../../../engine/component';
import type { Style } from '../../../engine/flex';
import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { dressStrip } from '../../../ui/kit/scroll';
import { comeInTurn } from '../../../ui/rewards/won-popup';
import { type ItemCell, type ItemRecord, uiServices } from '../../../ui/services';

/** Round the cells, for their outlines and marks. */
const EDGE = 8;

/** Cells side by side. Where there are many, they scroll. */
export function ItemStrip({ justify, children }: { justify?: Style['justifyContent']; children?: Child }) {
  const strip = make(ScrollView, {
    direction: 'horizontal',
    contentStyle: { gap: 9, padding: EDGE, flexGrow: 1, justifyContent: justify },
    style: { flexGrow: 1, flexBasis: 0, margin: -EDGE },
    children,
  });
  dressStrip(strip, 'sunk');
  return strip;
}

/** What somebody has got: one thing appears after the other. */
export function makeCell(item: ItemRecord, size: number, index = 0): ItemCell {
  const cell = uiServices.createItemCell(size);
  cell.init(item, { showBetter: true });
  comeInTurn(cell, index);
  return cell;
}
