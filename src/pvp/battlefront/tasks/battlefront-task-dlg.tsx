/*
 * Lists the weekly battleground tasks with their progress and lets the player claim rewards. The
 * tasks come from `BattlefrontManager`, while their texts and rewards come from `valleyTaskTable`,
 * matched by id. The list is redrawn on three server messages, so `claim` doesn't update it
 * itself.
 */
import { make } from '../../../engine/make';
import { compareByStatus, taskOfCountedRow } from '../../../hud/tasks/counted-tasks';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import type { Button } from '../../../ui/kit/button';
import { DialogFrame } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { PopManager } from '../../../ui/popups/pop-manager';
import { sumRewards } from '../../../ui/rewards/reward-entry';
import { type Task, TaskRow } from '../../../ui/rewards/task-row';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { List } from '../../../ui/widgets/list';
import { BattlefrontManager } from '../battlefront-manager';
import { valleyTaskTable } from '../tables';

/** Dialog with the weekly tasks on the battleground, which all characters of the account share. */
export class BattlefrontTaskDlg extends BaseDialog {
  private readonly rewardList = new List<TaskRow, Task>({
    name: 'rewardList',
    gap: 10,
    makeRow: () => make(TaskRow, { compact: true, onClaim: (task, button) => this.claim(task, button) }),
  });

  view = () => (
    <DialogFrame title="BG weekly task" onClose={this.onClickCloseBtn} pageStyle={{ gap: 12, paddingTop: 24 }}>
      {this.rewardList}
      <Label
        look="caption"
        color={textColor.vellum.muted}
        align="center"
        text="All roles in same server share BG Task."
      />
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.refresh(), { on: [MsgId.S2C_1141, MsgId.S2C_1142, MsgId.S2C_1143] });
  }

  override refresh(): void {
    // `toSorted` leaves the manager's array as it is. Tasks of equal status are ordered by id as a
    // number, so 9 comes before 10.
    const tasks = BattlefrontManager.getInstance().tasks.toSorted((a, b) => compareByStatus(a, b) || +a.id - +b.id);
    this.rewardList.setData(
      tasks.flatMap(({ id, status, list }) => {
        // A task whose id isn't in the table is left out, and one without a list entry counts as 0
        // progress.
        const row = valleyTaskTable.get(id);
        return row
          ? { ...taskOfCountedRow(row, status, list[0]?.it2 ?? 0, () => this.closeDialogs()), items: row.awards }
          : [];
      }),
    );
  }

  /**
   * Passed to each task as its callback. It closes the arena dialog as well as this one.
   */
  private closeDialogs(): void {
    this.close();
    LayerManager.instance?.closeDlg(DialogName.ArenaDlg);
  }

  /**
   * The panel opens only after the server's answer, but its items are those of the table row,
   * summed up.
   */
  private claim({ id, items }: Task, button: Button): void {
    sendRequest(button, MsgId.C2S_1143, { str: id }, () => PopManager.showRewardPanel(sumRewards(items)));
  }
}
