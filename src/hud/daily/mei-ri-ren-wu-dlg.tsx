/*
 * Shows the daily tasks with the points and chests of the day and the week, and sends the claims
 * for them. The dialog keeps no copy of the state: each draw reads it from `ActManager`. Answers
 * to claims and progress messages don't change the view themselves but request the whole state
 * again with `C2S_424`, and the `S2C_424` that follows redraws everything.
 */
import { TASK_STATUS } from '../../core/record/quests';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import { ActManager } from '../../login/activities/act-manager';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { sendRequest, unboundSender } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Panel } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PopManager } from '../../ui/popups/pop-manager';
import { PointsTrack } from '../../ui/rewards/points-track';
import { sumRewards } from '../../ui/rewards/reward-entry';
import { TaskRow } from '../../ui/rewards/task-row';
import { List } from '../../ui/widgets/list';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { chestTable } from './chest-table';
import { chestsOf, DAILY_CHEST_TYPE, dailyTasksOf, hasClaimableReward, WEEKLY_CHEST_TYPE } from './daily-state';

/**
 * Sent in place of a chest id to claim all chests at once, so no single chest can use this id.
 */
const ALL_CHESTS = 0;

/** Dialog with the daily tasks, the points for them, and the chests that open with enough points. */
export class MeiRiRenWuDlg extends BaseDialog {
  private readonly day = make(PointsTrack, {
    name: 'pro_day',
    icon: 'levelUp',
    title: 'Points today',
    kind: 'progress',
    onClaim: ({ id }) => this.claimReward(Number(id)),
  });
  private readonly week = make(PointsTrack, {
    name: 'pro_week',
    icon: 'calendar',
    title: 'Points this week',
    kind: 'energy',
    onClaim: ({ id }) => this.claimReward(Number(id)),
  });
  /** Remaining time of the week, behind the title of the weekly points. */
  private readonly weekTimer = make(TimerComp, {
    look: 'caption',
    color: textColor.vellum.muted,
    style: { position: 'absolute', left: 262, top: 4 },
  });
  private readonly list = new List({
    name: 'tasks',
    gap: 10,
    // The row hands over its own button as the sender of the request. The answer, `S2C_422`, is
    // handled in `onLoad`, which requests the new state.
    makeRow: () =>
      make(TaskRow, { compact: true, onClaim: ({ id }, button) => sendRequest(button, MsgId.C2S_422, { str: id }) }),
  });
  private readonly timer = make(TimerComp, { look: 'caption', color: textColor.vellum.muted });
  private readonly btnAll = make(Button, {
    name: 'btnAll',
    text: 'Claim All',
    look: 'primary',
    grow: 1,
    onTap: (button: Button) => this.claimReward(ALL_CHESTS, button),
    // Tells the player why nothing happens while `draw` has set the button inactive.
    onRefuse: () => MsgManager.showText('Nothing to claim'),
  });

  view = () => (
    <DialogFrame title="Daily Tasks" onClose={this.onClickCloseBtn} pageStyle={{ gap: 14 }}>
      <Panel style={{ gap: 6, paddingBottom: 8 }}>
        {this.day}
        <Column>{[this.week, this.weekTimer]}</Column>
      </Panel>
      {this.list}
      <Row gap={18}>
        <Row gap={6} style={{ width: 270 }}>
          <Icon icon="time" size={34} />
          {this.timer}
        </Row>
        {this.btnAll}
      </Row>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // The callback requests the state of the new day when the countdown is over; the weekly timer
    // has no such callback.
    this.timer.init('New tasks in {0}', 'New tasks are here', undefined, () => NetClient.sendMsg(MsgId.C2S_424));
    this.weekTimer.init('Ends in {0}');
    // `draw` takes the state from `ActManager` and not from the message, so the manager must have
    // stored the answer before this listener runs.
    this.on.addEvent(MsgId.S2C_424, () => this.draw(false));
    // The answer to a claim doesn't contain the rest of the data.
    for (const id of [MsgId.S2C_422, MsgId.S2C_425] as const)
      this.on.handleMessage(id, () => NetClient.sendMsg(MsgId.C2S_424));
    // Shows progress that is made while the dialog is open.
    this.on.handleMessage(MsgId.S2C_423, (task) => {
      // The message also reports tasks that aren't daily. Before the first state has arrived this
      // is undefined, and nothing is requested.
      const isDaily = this.dailyState?.tasks.some(({ id }) => id === task.id);
      if (isDaily && task.status === TASK_STATUS.TASK_STATE_ACCEPTED) NetClient.sendMsg(MsgId.C2S_424);
    });
  }

  /**
   * Draws the stored state at once, so that the dialog isn't empty while the server answers. The
   * answer then draws a second time, with `isNew` false.
   */
  override refresh(): void {
    this.draw(true);
    NetClient.sendMsg(MsgId.C2S_424);
  }

  private get dailyState() {
    return ActManager.getInstance().mrrwData;
  }

  private draw(isNew: boolean): void {
    const { dailyState } = this;
    // Without a stored state the dialog stays as it is until the first `S2C_424`.
    if (!dailyState) return;
    this.day.show(dailyState.day, chestsOf(dailyState, DAILY_CHEST_TYPE), isNew);
    this.week.show(dailyState.week, chestsOf(dailyState, WEEKLY_CHEST_TYPE), isNew);
    // The second argument closes the dialog before the player is sent to a task.
    this.list.setData(dailyTasksOf(dailyState, this.onClickCloseBtn));
    this.btnAll.active = hasClaimableReward(dailyState);
    // Both timers start again with each draw from the time that is left by the server's clock, so
    // a countdown can't drift from one state to the next.
    this.timer.startTimer(dailyState.dayEnd - SvrTimeUtils.svrCurTime);
    this.weekTimer.startTimer(dailyState.weekEnd - SvrTimeUtils.svrCurTime);
  }

  /**
   * Without `asker`, as for a single chest, the request isn't tied to a button.
   */
  private claimReward(it: number, asker = unboundSender): void {
    sendRequest(asker, MsgId.C2S_425, { it }, ({ strs }) => {
      // `strs` holds the ids of the opened chests as text, hence the conversion. For example,
      // `['1', '2']` collects the awards of chests 1 and 2 for one common panel, and an empty list
      // shows no panel. The chests themselves change only with the state that `onLoad` requests
      // after `S2C_425`.
      const awards = chestTable.all().flatMap((chest) => (strs.includes(`${chest.id}`) ? chest.awards : []));
      if (awards.length) PopManager.showRewardPanel(sumRewards(awards));
    });
  }
}
