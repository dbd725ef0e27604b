/*
 * Lists the milestones of one kind with their progress and lets the player claim them. `refresh`
 * sets the kind and title, `draw` turns the manager's rows into tasks through `taskOf`, and
 * `claim` sends the id of the tapped task.
 */
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { type RequestSender, sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogFrame } from '../../ui/kit/frame';
import { PopManager } from '../../ui/popups/pop-manager';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { type Task, TaskRow } from '../../ui/rewards/task-row';
import { List } from '../../ui/widgets/list';
import { type MilestoneRow, milestoneTable } from './soul-tables';
import { ZhanLuManager } from './zhan-lu-manager';

function taskOf({ id, name, rewards, count }: Readonly<MilestoneRow>): Task {
  // A milestone without a record counts as 0 done with status 0.
  const { num = 0, status = 0 } = GlobalData.playerData.zhCardsj.get(id) ?? {};
  // A reward entry with only an id gets the amount 1.
  const items = rewards.map(([item = '', amount = '1']) => [item, amount] as const);
  return { id, text: name, state: boxStateOf(status), done: num, need: count, items };
}

/** Dialog with the milestones of one kind, and their rewards. The parameter is the kind: 0 for levels, 1 for stars. */
export class ZhanLujinianRewardDlg extends BaseDialog<number> {
  private type = 0;
  private readonly frame = make(DialogFrame, { onClose: this.onClickCloseBtn });
  private readonly list = new List<TaskRow, Task>({
    name: 'milestones',
    makeRow: () => make(TaskRow, { onClaim: (task, button) => this.claim(task, button) }),
  });

  view = () => {
    this.frame.children = this.list;
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    // Calls `draw` and not `refresh`, which without a parameter would switch to kind 0 and scroll
    // back to the top.
    this.on.addEvent(EventType.ZHANHUN_SHOUJI_UPDATE, () => this.draw());
  }

  override refresh(type = 0): void {
    this.type = type;
    this.frame.title = type === 0 ? 'Total Lv' : 'Star Rating';
    this.draw();
    this.list.scrollTo(0);
  }

  private draw(): void {
    this.list.setData(ZhanLuManager.getInstance().getDataByType(this.type).map(taskOf));
  }

  private claim({ id }: Task, button: RequestSender): void {
    // The callback handles the answer to the claim. It emits `ZHANHUN_SHOUJI_CHANGE`, whereas this
    // dialog redraws on `ZHANHUN_SHOUJI_UPDATE`, so the row doesn't change through this emit
    // directly.
    sendRequest(button, MsgId.C2S_1265, { str: id }, (answer) => {
      EventCenter.instance.emit(EventType.ZHANHUN_SHOUJI_CHANGE, answer);
      // The rewards come from the table, not from the answer. The panel gets its own array, so the
      // table's list can't be changed through it; an unknown id gives an empty list.
      PopManager.showRewardPanel([...(milestoneTable.get(id)?.rewards ?? [])]);
    });
  }
}
