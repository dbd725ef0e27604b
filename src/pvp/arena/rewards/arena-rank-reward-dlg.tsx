/*
 * Shows the rewards of both arenas in four tabs. Three of them list prizes by rank in byRank, the
 * career tab lists tasks to claim in shengyaList, and draw shows one list and hides the other. Two
 * things arrive later and cause another drawing: the list of servers, which matters to the grand
 * tab only, and the arena's status, which refreshes the career tasks.
 */
import { EventType } from '../../../core/events/event-type';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import type { Button } from '../../../ui/kit/button';
import { DialogFrame } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { PopManager } from '../../../ui/popups/pop-manager';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { sumRewards } from '../../../ui/rewards/reward-entry';
import { type Task, TaskRow } from '../../../ui/rewards/task-row';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { List } from '../../../ui/widgets/list';
import { Tab } from '../../../ui/widgets/tab';
import { RankPrizes } from '../../prizes/rank-prizes';
import { ArenaManager } from '../arena-manager';
import { arenas } from '../arenas';
import { careerTasks } from './career-tasks';
import { ARENA_SERVER_LIST_TYPE, dayRankTable, RewardTab, weeklyRewards } from './tables';

const [local, cross] = arenas;
/**
 * The values are compared with the selected index, so they must follow the order of the tabs
 * below.
 */
const { day: DAY, week: WEEK, career: CAREER, grand: GRAND } = RewardTab;

/** Dialog with the arena rewards: by rank each day and week, and once for each score that the player has reached. */
export class ArenaRankRewardDlg extends BaseDialog<number | undefined> {
  private readonly tabs = make(Tab, {
    name: 'tabs',
    isDense: true,
    tabs: ['Day', 'Week', { text: 'Career', redPoints: [RedPointId.arenaShengYa] }, 'Grand weekly reward'],
  });
  private readonly byRank = new RankPrizes();
  /** List of the career rewards. */
  private readonly shengyaList = new List<TaskRow, Task>({
    name: 'shengyaList',
    gap: 10,
    makeRow: () => make(TaskRow, { compact: true, room: 3, onClaim: (goal, button) => this.claim(goal, button) }),
  });
  private readonly infotxt = make(Label, {
    name: 'infotxt',
    look: 'caption',
    color: textColor.vellum.muted,
    align: 'center',
  });
  private readonly txtOwn = make(Label, { name: 'txtOwn', look: 'heavy', align: 'center' });
  /** Number of servers that share the cross-server arena. */
  private serverCount = 0;

  view = () => (
    <DialogFrame
      title="Arena Rewards"
      tabs={this.tabs}
      onClose={this.onClickCloseBtn}
      pageStyle={{ gap: 12, paddingTop: 24 }}
    >
      {[this.txtOwn, this.byRank, this.shengyaList, this.infotxt]}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler(() => this.draw());
    // Redraws only the tasks, not the whole dialog, so the list isn't scrolled back to the top
    // when the status changes.
    drawnBy(this, () => this.drawCareer(), { on: [EventType.ARENA_STATUSUPDATE] });
  }

  /** Opens with the tab of the arena from which the player comes. */
  override refresh(tab: number = DAY): void {
    this.tabs.selectIndex = tab;
    // The tab is chosen without waiting for this answer. Until it arrives, the grand rewards are
    // drawn with the former count, which is 0 at first.
    queryServer(this, MsgId.C2S_1194, { it: ARENA_SERVER_LIST_TYPE }, ({ serverIds }) => {
      // An answer without a list counts as 0 servers.
      this.serverCount = serverIds?.strs.length ?? 0;
      // The player may have changed tabs meanwhile; the others don't use the count and are left
      // alone.
      if (this.tabs.selectIndex === GRAND) this.draw();
    });
  }

  private draw(): void {
    const { selectIndex: tab } = this.tabs;
    this.byRank.visible = tab !== CAREER;
    this.shengyaList.visible = tab === CAREER;
    // Covers the career tab and those after it; the text below distinguishes just two cases.
    this.infotxt.visible = tab >= CAREER;
    this.infotxt.text =
      tab === CAREER ? 'Server-share Career reward.' : 'Rewards are based on the number of matched servers';
    // Only the grand reward depends on the rank in the cross-server arena. The career tab reads
    // the local one too, but hides the line.
    const { myRank } = (tab === GRAND ? cross : local).state();
    this.txtOwn.visible = tab !== CAREER;
    // A rank of 0 means that the player isn't ranked.
    this.txtOwn.text = myRank > 0 ? `Your rank: ${myRank}` : 'Your rank: none yet';
    if (tab === DAY) this.byRank.show(dayRankTable.all(), myRank, 'day');
    // The local arena counts as a single server, while the grand reward passes the number of
    // servers found.
    if (tab === WEEK) this.byRank.show(weeklyRewards(local, 1), myRank, 'week');
    if (tab === GRAND) this.byRank.show(weeklyRewards(cross, this.serverCount), myRank, 'week');
    if (tab !== CAREER) return;
    this.drawCareer();
    // Starts at the top whenever the tab is drawn by a selection; drawCareer leaves the position
    // alone.
    this.shengyaList.scrollTo(0);
  }

  private drawCareer(): void {
    this.shengyaList.setData(careerTasks(ArenaManager.getInstance()));
  }

  private claim({ id, items }: Task, button: Button): void {
    // The panel opens from the request's callback rather than at the tap, so it doesn't announce
    // rewards before the server has answered. The tapped button goes along with the request.
    sendRequest(button, MsgId.C2S_644, { str: id }, () => PopManager.showRewardPanel(sumRewards(items)));
  }
}
