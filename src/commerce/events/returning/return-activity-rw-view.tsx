/*
 * Lists the tasks of the event under three tabs and lets the player claim their rewards. The page
 * keeps no tasks of its own: `draw` combines the task table with the progress that the manager
 * holds, for the selected tab. It runs when the page is refreshed, when another tab is selected
 * and when one of the listed events or messages arrives.
 */
import { EventType } from '../../../core/events/event-type';
import { make } from '../../../engine/make';
import { setOut } from '../../../hud/quests/set-out';
import { ask } from '../../../net/ask';
import { MsgId } from '../../../net/message-proto';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import type { Button } from '../../../ui/kit/button';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { PopManager } from '../../../ui/popups/pop-manager';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { type Task, TaskRow } from '../../../ui/rewards/task-row';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { List } from '../../../ui/widgets/list';
import { Tab } from '../../../ui/widgets/tab';
import { ReturnView } from './return-view';
import { taskTable } from './tables';
import { tasksOf } from './task-list';

/**
 * Handed to `setOut` with the way to a task. It closes the whole dialog of the event, not just
 * this page.
 */
const leave = () => LayerManager.instance?.closeDlg(DialogName.ReturnActivityDlg);

/** What there is to do again, in three lists. */
export class ReturnActivityRWView extends ReturnView {
  /**
   * `makeHead` needs `manager` and `timer`, which the base class has already set when the fields
   * of this class are initialized.
   */
  private readonly head = this.makeHead('pass');
  private readonly tabs = make(Tab, {
    look: 'inner',
    isDense: true,
    tabs: [
      { text: "Returner's Reward", redPoints: [RedPointId.HGAct_task_1] },
      { text: "Returner's Glory", redPoints: [RedPointId.HGAct_task_2] },
      { text: "Returner's Treasure", redPoints: [RedPointId.HGAct_task_3] },
    ],
  });
  private readonly list = new List<TaskRow, Task>({
    makeRow: () => make(TaskRow, { compact: true, onClaim: (task, button) => this.claim(task, button) }),
  });

  view = () => [
    this.head,
    this.tabs,
    this.list,
    <Label
      look="small"
      color={textColor.vellum.muted}
      align="center"
      text="All Roles on server share progress"
      style={{ marginTop: 2, marginBottom: -8 }}
    />,
  ];

  override onLoad(): void {
    super.onLoad();
    // All tabs share one list, so without the reset a new tab would open at the scroll position of
    // the one before.
    this.tabs.bindSelectHandler(() => {
      this.list.scrollView.scrollTo(0);
      this.draw();
    });
    drawnBy(this, () => this.draw(), { on: [EventType.RETURN_ACTIVITY_TASK_UPDATE, MsgId.S2C_1351, MsgId.S2C_1335] });
  }

  /** The manager knows how all of them stand. */
  protected ask(): void {
    // Needs no request, neither on opening nor after a reconnect: `taskData` comes from the login
    // and from messages that the manager handles.
    this.draw();
  }

  private draw(): void {
    const { taskData = [], severType } = this.manager;
    // Lists are counted from 1 and tabs from 0: the second tab has index 1 and shows list 2.
    this.list.setData(
      tasksOf(taskTable.all(), taskData, severType, this.tabs.selectIndex + 1, (way) => setOut(way, leave)),
    );
  }

  private claim({ id: str, items }: Task, button: Button): void {
    ask(button, MsgId.C2S_1335, { str });
    // What has changed is told before the answer, and then the button may be another one's.
    ask(this, MsgId.C2S_1335, { str }, () => PopManager.showRewardPanel(items));
  }
}
