import { BaseDialog } from '../dialogs/base-dialog';
import { Button } from '../kit/button';
import { Popup } from '../kit/frame';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import { ItemGrid } from './item-grid';
import { type RewardEntry, toItem } from './reward-entry';

/** Dialog with the items that a monster can drop. */
export class ShowMonsterDropDlg extends BaseDialog<readonly RewardEntry[]> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly list = new ItemGrid();

  view = () => (
    <Popup title="Monster Drops" onClose={this.onClickCloseBtn}>
      <Label color={textColor.vellum.muted} text="This monster can drop:" />
      {this.list}
      <Button text="OK" look="primary" style={{ width: 290 }} onTap={() => this.onClickCloseBtn()} />
    </Popup>
  );

  override refresh(rewards: readonly RewardEntry[] = []): void {
    this.list.setData(rewards.map(toItem));
  }
}
