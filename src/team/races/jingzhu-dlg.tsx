/*
 * Lists the races for first victories in two tabs, with the time that is left. Selecting a tab
 * fixes the order of its races, draws them and scrolls to the top; status events go through draw
 * alone, so the rows keep that order while their contents change. refresh sends a request to the
 * server and selects a tab with a claimable prize. The tab index doubles as the kind of race
 * passed to RaceManager.
 */
import { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { EmptyState } from '../../ui/kit/panel';
import { turnPage } from '../../ui/kit/turn-page';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { RaceCard } from './race-card';
import { type FirstKillRace, RaceManager } from './race-manager';

/** Dialog with the races for the first victory on the server, in dungeons and over rare bosses. */
export class JingzhuDlg extends BaseDialog {
  private readonly manager = RaceManager.getInstance();
  private readonly tabs = make(Tab, {
    name: 'tabs',
    tabs: [
      { text: 'Dungeon', redPoints: [RedPointId.ST_fuben_red] },
      { text: 'Elite', redPoints: [RedPointId.ST_xiyou_red] },
    ],
  });
  private readonly txtTime = make(TimerComp, { name: 'txtTime', look: 'heavy' });
  private readonly list = new List<RaceCard, FirstKillRace>({ name: 'races', cell: RaceCard, gap: 14 });
  private readonly nothing = (
    <Column grow={1}>
      <EmptyState icon="trophies" text="No elites have been seen yet." />
    </Column>
  );
  /**
   * Result of the last turnPage, handed back to it at the next change of tab.
   */
  private touchedAt = 0;
  /** Order of the races when their tab was opened: rows don't move while the player looks at them. */
  private order: readonly string[] = [];

  view = () => (
    <DialogFrame
      title="First Kill Races"
      tabs={this.tabs}
      onClose={this.onClickCloseBtn}
      onRules={() => this.onRuleBtnEvent('shoutongjingzhu')}
      pageStyle={{ gap: 6 }}
    >
      <Row gap={8} justify="center" style={{ height: 40 }}>
        <Icon icon="time" size={32} />
        {this.txtTime}
      </Row>
      {[this.list, this.nothing]}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.txtTime.init('Ends in {0}', 'Ended', TimeDisplay.DISPLAY_SPECIAL_1);
    this.tabs.bindSelectHandler(() => {
      // Must be stored before draw, which sorts by it.
      this.order = this.races.map(({ row }) => row.id);
      this.draw();
      this.list.scrollTo(0);
      // draw has just decided which of the two is visible, and the page turn applies to that one.
      this.touchedAt = turnPage(this.list.visible ? this.list.node : this.nothing.node, this.touchedAt);
    });
    const { SHOU_TONG_STATUS_CHANGE, SHOU_TONG_ACTIVE_CHANGE } = EventType;
    drawnBy(this, () => this.draw(), { on: [SHOU_TONG_STATUS_CHANGE, SHOU_TONG_ACTIVE_CHANGE] });
  }

  /** Opens the tab in which a prize can be claimed. */
  override refresh(): void {
    NetClient.sendMsg(MsgId.C2S_1471);
    // With no claimable race findIndex gives -1, and Math.max turns it into 0, the first tab. If
    // both tabs have one, the first wins too.
    this.tabs.selectIndex = Math.max(
      0,
      [0, 1].findIndex((kind) => this.manager.hasClaimableRace(kind)),
    );
  }

  private get races(): FirstKillRace[] {
    return this.manager.racesOf(this.tabs.selectIndex);
  }

  private draw(): void {
    const { manager, order, list, nothing } = this;
    // Ids missing in order get -1 and so come first: with the order a, b, a new race c gives c, a,
    // b.
    const races = this.races.sort((a, b) => order.indexOf(a.row.id) - order.indexOf(b.row.id));
    // The timer gets the remaining time, not the end: an end of 5000 at server time 2000 gives
    // 3000. While endTime is 0 or undefined it isn't started.
    if (manager.endTime) this.txtTime.startTimer(manager.endTime - SvrTimeUtils.svrCurTime);
    list.visible = races.length > 0;
    nothing.visible = !races.length;
    list.setData(races);
  }
}
