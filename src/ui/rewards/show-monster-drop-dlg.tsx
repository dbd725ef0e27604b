/*
 * Lists a monster's drops and works out its name from the rewards alone, as the dialog is opened
 * with nothing else. `refresh` searches the monster table for the row that holds them, writes the
 * heading and hands the converted items to the grid.
 */
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { make } from '../../engine/make';
import { BaseDialog } from '../dialogs/base-dialog';
import { Button } from '../kit/button';
import { Popup } from '../kit/frame';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import { ItemGrid } from './item-grid';
import { type RewardEntry, toItem } from './reward-entry';

/** Monsters with the items that they can drop. */
export const monsterDropTable = table<{ name: string; rewards: readonly RewardEntry[] }>(DataFileName.MonsterData);

/** Dialog with the items that a monster can drop. Opened with the `rewards` of the monster's row. */
export class ShowMonsterDropDlg extends BaseDialog<readonly RewardEntry[]> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly txtMonster = make(Label, { color: textColor.vellum.muted, wrap: true, align: 'center' });
  private readonly list = new ItemGrid();

  view = () => (
    <Popup title="Monster Drops" onClose={this.onClickCloseBtn}>
      {this.txtMonster}
      {this.list}
      <Button text="OK" look="primary" style={{ width: 290 }} onTap={() => this.onClickCloseBtn()} />
    </Popup>
  );

  override refresh(rewards: readonly RewardEntry[] = []): void {
    // Compares arrays by identity, so callers have to pass the row's own `rewards`: a copy with
    // equal entries finds no row and reads "This monster can drop:". So does a missing argument,
    // which becomes a new empty array.
    const monster = monsterDropTable.all().find((row) => row.rewards === rewards);
    this.txtMonster.text = `${monster?.name ?? 'This monster'} can drop:`;
    this.list.setData(rewards.map(toItem));
  }
}
