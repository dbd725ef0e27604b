/*
 * Lists the reward boxes for unlocked looks, with progress and a claim button. `HuanhuaManager`
 * owns the data and its order; the popup keeps no copy, and fills the list again whenever the
 * manager emits `HUANHUA_DATA_UPDATE`.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Popup } from '../../ui/kit/frame';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { type Task, TaskRow } from '../../ui/rewards/task-row';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { HuanhuaManager } from './huanhua-manager';

/** Popup with the rewards for collecting looks. */
export class HuanCollectRewardDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly list = new List<TaskRow, Task>({
    name: 'boxes',
    makeRow: () =>
      make(TaskRow, {
        compact: true,
        // Only sends the id of the box. The row isn't changed here, but with the next update from
        // the manager.
        onClaim: ({ id }, button) => sendRequest(button, MsgId.C2S_693, { str: id }),
      }),
    style: { alignSelf: 'stretch', flexGrow: 0, flexShrink: 0, flexBasis: 712, marginHorizontal: -20 },
  });

  view = () => (
    <Popup title="Transmog Collect" onClose={this.onClickCloseBtn}>
      {this.list}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.refresh(), { on: [EventType.HUANHUA_DATA_UPDATE] });
  }

  override refresh(): void {
    const { huanHuaBoxReward, huanLockTotal } = HuanhuaManager.getInstance();
    // Boxes arrive sorted by status, so their order is kept. Progress is capped at the goal: 12
    // looks show as 10 of 10 for one box, and as 12 of 20 for the next.
    this.list.setData(
      huanHuaBoxReward.map(({ id, count, rewards, status }) => ({
        id,
        state: boxStateOf(status),
        done: Math.min(huanLockTotal, count),
        need: count,
        items: rewards.map(([tempId = '', amount = 1]) => [tempId, amount] as const),
        text: count === 1 ? 'Unlock 1 look' : `Unlock ${count} looks`,
        waitsFor: 'Incomplete',
      })),
    );
  }
}
