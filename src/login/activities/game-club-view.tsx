import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { RulesButton } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { List } from '../../ui/widgets/list';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { Banner } from './banner';
import { ClubView } from './club-view';
import { progressOf } from './gift-state';
import { GiftTask } from './gift-task';
import type { ClubTaskRow } from './tables';

/** What a player can do in the host's club, day by day, and what he gets for it. */
export class GameClubView extends ClubView {
  private readonly timer = make(TimerComp, { look: 'heavy', ground: 'ink' });
  private readonly list = new List<GiftTask, ClubTaskRow>({
    name: 'tasks',
    cell: GiftTask,
    renderCallback: (row, index, task) => task && this.showTask(row, index, task),
  });

  view = () => (
    <Column gap={20} grow={1}>
      <Banner height={220}>
        <Row skin="pill" gap={6} style={{ position: 'absolute', left: 14, top: 14, height: 44, paddingHorizontal: 14 }}>
          <Icon icon="time" size={30} />
          {this.timer}
        </Row>
        {this.club.help && (
          <RulesButton side={{ right: 14, top: 14 }} onTap={() => LayerManager.showDlgById(this.club.help!)} />
        )}
      </Banner>
      {this.list}
      <Row justify="center">{this.btnEnter}</Row>
    </Column>
  );

  override onLoad(): void {
    super.onLoad();
    this.timer.init('{0}', '', undefined, () => {
      this.club.askState();
      this.countDown();
    });
    this.countDown();
  }

  protected redraw(): void {
    this.list.setData(this.club.tasks.all());
  }

  /** The tasks begin anew at the game's midnight. */
  private countDown(): void {
    this.timer.startTimer(DateUtils.getZeroDownTime(SvrTimeUtils.getSvrTimeSecond()) * 1000);
  }

  private showTask(row: GiftTask, index: number, task: ClubTaskRow): void {
    const { club } = this;
    row.name = `task${task.id}`;
    row.action.onClaim = () => club.claimTask(this, task.id);
    row.action.onGo = index === 0 ? club.share : undefined;
    row.action.goText = 'Share';
    row.show(task.taskTxt, task, progressOf(task, club.state()?.clubReward));
  }
}
