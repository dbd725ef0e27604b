import { CmdUtils } from '../../core/cmd-utils';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { TASK_TYPE, type TaskRecord } from '../../core/record/quests';
import { services } from '../../core/services';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Column } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { uiServices } from '../../ui/services';
import { TaskManager } from '../tasks/task-manager';
import { TrackerRow } from './tracker-row';
import { mainQuestEntry, sideQuestEntry, type TrackerEntry } from './tracker-rules';

/** Quest tracker at the edge of the screen: the main quest, one other quest, and a button for the quest log. */
export class MainTaskUI extends MyComponent {
  /** Ids of the quests in the tracker. Empty: none. The quest log and the guide read them. */
  static showMainTaskId = '';
  static showBranchTaskId = '';
  private main?: TrackerEntry;
  private branch?: TrackerEntry;
  private isFolded = false;
  private readonly mainNode = make(TrackerRow, {
    name: 'mainNode',
    isMain: true,
    onTap: () => runUnlessAfk(() => this.onBgBtnClick('0')),
  });
  private readonly branchNode = make(TrackerRow, {
    name: 'branchNode',
    onTap: () => runUnlessAfk(() => this.onBgBtnClick('1')),
  });

  private readonly btnQuests = make(Box, {
    name: 'btnQuests',
    skin: 'activity',
    justify: 'center',
    align: 'center',
    style: { position: 'absolute', left: 352, top: 0, width: 62, height: 76 },
    onTap: () => runUnlessAfk(() => LayerManager.instance?.showOrHideDlg(DialogName.TaskDlg)),
    children: <Icon icon="collection" size={46} />,
  });

  override view = () => (
    <Column gap={6} align="flex-start">
      {this.mainNode}
      {this.branchNode}
      {this.btnQuests}
    </Column>
  );

  override onLoad(): void {
    const { on } = this;
    const refresh = (task?: TaskRecord) => this.refresh(task?.config.type);
    on.addEvent(EventType.TASK_ADD, (task) => {
      // A quest with a time limit has to be visible.
      if (task.limitTime && task.config.type === TASK_TYPE.TASK_BRANCH) MainTaskUI.showBranchTaskId = task.id;
      refresh(task);
    });
    on.addEvent(EventType.TASK_CHANGE, refresh);
    on.addEvent(EventType.TASK_REMOVE, refresh);
    on.addEvent(EventType.TASK_ADD_ACCEPT, () => this.refresh());
    on.addEvent(EventType.TASK_SELECT_CURID, (id) => this.updateBranchTask(id));
    on.addEvent(EventType.ROLE_ATTR_LEVEL_CHANGE, () => this.refresh());
    on.addEvent(EventType.ENTER_GAME, () => {
      MainTaskUI.showBranchTaskId = '';
      this.updateBranchTask();
    });
    this.refresh();
  }

  /**
   * Folds the tracker while the plate of a boss stands there, which stays for a while after the boss was the target.
   */
  override update(): void {
    const isFolded = uiServices.isBossThere() || uiServices.hasSights(GlobalData.playerData.curMapId);
    if (isFolded === this.isFolded) return;
    this.isFolded = this.mainNode.isFolded = this.branchNode.isFolded = isFolded;
    this.btnQuests.visible = !isFolded;
  }

  /** Updates the row for quests of a type. Without a type, updates both rows. */
  private refresh(type?: number): void {
    if (type !== TASK_TYPE.TASK_BRANCH) this.updateMainTask();
    if (type !== TASK_TYPE.TASK_MAINLINE) this.updateBranchTask();
  }

  private updateMainTask(): void {
    this.main = mainQuestEntry();
    this.mainNode.visible = !!this.main;
    MainTaskUI.showMainTaskId = activeQuestId(this.main);
    if (this.main) this.mainNode.show(this.main.shown);
  }

  private updateBranchTask(taskId = MainTaskUI.showBranchTaskId): void {
    this.branch = sideQuestEntry(TaskManager.hasTask(taskId) ? taskId : MainTaskUI.showBranchTaskId);
    MainTaskUI.showBranchTaskId = activeQuestId(this.branch);
    this.branchNode.show(this.branch.shown);
  }

  private onBgBtnClick(row: string): void {
    const { task, spot } = (row === '0' ? this.main : this.branch) ?? {};
    // From now on, the character goes on from step to step until the player steers.
    if (row === '0') TaskManager.getInstance().autoStatus = true;
    if (spot) TaskManager.doTaskAction(null, ['killmonster', ...spot.zuobiao]);
    else if (row !== '0' && !task && services.isOpenById('so_tuijianguaji'))
      LayerManager.showDlgById(DialogName.TuiJianGuaJi);
    else if (task && TaskManager.getTaskCmd(task)) TaskManager.doTaskAction(task);
    // If there is nothing else to do, the character hunts monsters.
    else CmdUtils.doCmdOption(['hunt']);
  }
}

const activeQuestId = (entry?: TrackerEntry): string => (entry?.task && 'config' in entry.task ? entry.task.id : '');
