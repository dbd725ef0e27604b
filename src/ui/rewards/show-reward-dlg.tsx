/*
 * Collects rewards over several calls of `refresh` and lays all of them out again each time. New
 * entries become cells that join the earlier ones, `dealData` splits the whole list into rows, and
 * `updateItemList` fills the existing rows before it adds more. Earlier cells may move to another
 * row, but they aren't created or revealed a second time.
 */
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../dialogs/base-dialog';
import type { DialogLayer } from '../dialogs/layer-manager';
import { Row } from '../kit/box';
import { Button } from '../kit/button';
import { addScrollMarks } from '../kit/scroll';
import { gap } from '../kit/theme';
import { type ItemCell, uiServices } from '../services';
import { type RewardEntry, toItem } from './reward-entry';
import { dealData } from './reward-rows';
import { showInTurn, WonPopup } from './won-popup';

type Rewards = readonly RewardEntry[] | { list?: readonly RewardEntry[] };

/** Dialog with the rewards that the player has won. Rewards that arrive while it is open are added. */
export class ShowRewardDlg extends BaseDialog<Rewards> {
  override kind = 'popup' as const;
  override level: DialogLayer = 'Top';
  override closesOutside = true;
  /** Rows of rewards, which scroll if there are more than four. */
  private readonly content = make(ScrollView, {
    name: 'rewards',
    style: { alignSelf: 'stretch', marginHorizontal: -18, maxHeight: 505 },
    contentStyle: { gap: gap.cells, paddingHorizontal: 18, paddingVertical: 8 },
  });
  private readonly rows: Row[] = [];
  private readonly cells: ItemCell[] = [];
  private readonly popup = make(WonPopup, {
    title: 'Congratulations',
    children: [
      this.content,
      <Button text="Confirm" look="primary" style={{ width: 290 }} onTap={() => this.onClickCloseBtn()} />,
    ],
  });

  view = () => this.popup;

  override onLoad(): void {
    super.onLoad();
    addScrollMarks(this.content, 'page');
  }

  override refresh(params: Rewards = []): void {
    // Only the array form has a `length`. An object without `list` counts as no rewards.
    const entries = 'length' in params ? params : (params.list ?? []);
    this.popup.celebrate();
    // The index starts at 0 for each batch, so rewards that arrive later don't wait for the delays
    // of the earlier ones.
    this.cells.push(...entries.map(makeCell));
    this.updateItemList(dealData(this.cells));
  }

  private updateItemList(rows: readonly (readonly ItemCell[])[]): void {
    // Cells are only ever added, so the number of rows can't shrink and no row is left over with
    // old cells. Four cells fill one row; three more make seven, dealt as 3 and 4, and the fourth
    // cell moves to the second row.
    for (const [index, cells] of rows.entries()) {
      this.rows[index] ??= this.addRow();
      this.rows[index].children = cells;
    }
  }

  private addRow(): Row {
    const row = make(Row, { gap: gap.cells, justify: 'center' });
    this.content.children = row;
    return row;
  }
}

function makeCell(entry: RewardEntry, index: number): ItemCell {
  const cell = uiServices.createItemCell();
  cell.init(toItem(entry), { showBetter: true });
  showInTurn(cell, index);
  return cell;
}
