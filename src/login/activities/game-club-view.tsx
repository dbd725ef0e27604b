/*
 * Lists the daily tasks of a club under a banner, above a countdown and the button that enters the
 * club. `redraw` joins the table's rows with the records in the club's state, and a tap on a row's
 * claim button goes back to the club with the task's id. When the countdown ends, the page asks
 * for the new state and starts counting again.
 */
import { timeUntilReset } from '../../core/time/periods';
import { make } from '../../engine/make';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { RulesButton } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { type Task, TaskRow } from '../../ui/rewards/task-row';
import { List } from '../../ui/widgets/list';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { Banner } from './banner';
import { ClubView } from './club-view';
import { taskData } from './tasks';

/** Page with the daily tasks in the host's club, and their rewards. */
export class GameClubView extends ClubView {
  private readonly timer = make(TimerComp, { look: 'heavy' });
  private readonly list = new List({
    name: 'tasks',
    makeRow: () => make(TaskRow, { onClaim: ({ id }, button) => this.club.claimTask(button, id) }),
  });

  view = () => (
    <Column gap={20} grow={1}>
      <Banner height={220} />
      {this.list}
      <Row justify="center" gap={8}>
        <Icon icon="time" size={28} />
        {this.timer}
        {this.club.help && (
          <RulesButton
            side={{ position: 'relative', top: 0, marginLeft: 8 }}
            onTap={() => LayerManager.showDlgById(this.club.help!)}
          />
        )}
      </Row>
      <Row justify="center">{this.btnEnter}</Row>
    </Column>
  );

  override onLoad(): void {
    super.onLoad();
    // `init` comes before the first start, as it hands over the text and what to do at the end.
    this.timer.init('New tasks in {0}', '', undefined, () => {
      this.club.requestState();
      this.startCountdown();
    });
    this.startCountdown();
  }

  protected redraw(): void {
    const { tasks, state, share } = this.club;
    const records = state()?.clubReward;
    this.list.setData(
      tasks.all().map((row, index): Task => {
        // `records` is undefined until the club's state has arrived, so the rows can be drawn from
        // the table alone.
        const task = taskData(row, row.taskTxt, records);
        // Only the first row of the table leads to sharing, so the order of the table's rows
        // matters here.
        return index === 0 ? { ...task, onGo: share, goText: 'Share' } : task;
      }),
    );
  }

  /** Starts the countdown to the server's midnight, when new tasks begin. */
  private startCountdown(): void {
    this.timer.startTimer(timeUntilReset('day'));
  }
}
