import type { Child } from '../../engine/component';
import type { Style } from '../../engine/flex';
import { make } from '../../engine/make';
import { Strip } from '../kit/strip';
import { type ItemCell, type ItemRecord, uiServices } from '../services';
import { comeInTurn } from './won-popup';

/** Cells side by side. Where there are many, they scroll. */
export const ItemStrip = ({ justify, children }: { justify?: Style['justifyContent']; children?: Child }) =>
  make(Strip, {
    ground: 'sunk',
    style: { flexGrow: 1, flexBasis: 0 },
    contentStyle: { gap: 9, justifyContent: justify },
    children,
  });

/** What somebody has got: one thing appears after the other. */
export function makeCell(item: ItemRecord, size: number, index = 0): ItemCell {
  const cell = uiServices.createItemCell(size);
  cell.init(item, { showBetter: true });
  comeInTurn(cell, index);
  return cell;
}
