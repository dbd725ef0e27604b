import type { Child } from '../../engine/component';
import type { Style } from '../../engine/flex';
import { make } from '../../engine/make';
import { Strip } from '../kit/strip';
import { type ItemCell, type ItemRecord, uiServices } from '../services';
import { showInTurn } from './won-popup';

/** Row of item cells that scrolls if there are many. */
export const ItemStrip = ({ justify, children }: { justify?: Style['justifyContent']; children?: Child }) =>
  make(Strip, {
    ground: 'sunk',
    style: { flexGrow: 1, flexBasis: 0 },
    contentStyle: { gap: 9, justifyContent: justify },
    children,
  });

/** Creates the cell of an item that the player has received. The cells of a list appear one after the other. */
export function makeCell(item: ItemRecord, size: number, index = 0): ItemCell {
  const cell = uiServices.createItemCell(size);
  cell.init(item, { showBetter: true });
  showInTurn(cell, index);
  return cell;
}
