/*
 * Shows one ranking at a time, with a tab for each team size. Choosing a tab first draws the
 * ranking the manager already holds, then requests a fresh one, whose arrival is announced by an
 * event and drawn again. The tabs, the views and rankedModes share one index, so their order must
 * stay the same.
 */
import { EventType } from '../../core/events/event-type';
import { TeamRanking } from '../../dungeon/rankings/team-ranking';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogFrame } from '../../ui/kit/frame';
import { Tab } from '../../ui/widgets/tab';
import { HuanJingType, HuanjingManager } from './huanjing-manager';
import { SingRankView } from './sing-rank-view';

const rankedModes = [HuanJingType.One, HuanJingType.three, HuanJingType.five] as const;

/** Dialog with the rankings of the illusion realm: for one, three and five players. */
export class HuanJingRankDlg extends BaseDialog {
  private readonly tabs = make(Tab, { tabs: ['Solo', '3-Player', '5-Player'] });
  private readonly views = [
    new SingRankView(),
    make(TeamRanking, { mapId: 'fhj1003', size: HuanJingType.three }),
    make(TeamRanking, { mapId: 'fhj1005' }),
  ] as const;
  private open = 0;

  view = () => (
    <DialogFrame title="Realm Ranking" tabs={this.tabs} onClose={this.onClickCloseBtn}>
      {this.views}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler((open) => this.showTab(open));
    this.on.addEvent(EventType.HUANJING_RANK_INFO_LIST, () => this.draw());
    // Requests the open tab's ranking again after a reconnection.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.showTab(this.open));
  }

  override refresh(): void {
    // The tab bar is set without calling the handler, since the next line shows the tab itself.
    // Otherwise the ranking would be requested twice.
    this.tabs.selectIndexWithoutNotify(0);
    this.showTab(0);
  }

  private showTab(open: number): void {
    this.open = open;
    for (const [i, view] of this.views.entries()) view.visible = i === open;
    this.draw();
    HuanjingManager.getInstance().requestRanking(this.views[open]!, rankedModes[open]!);
  }

  private draw(): void {
    // Reads the mode of the tab that is open now. A late answer for another tab is kept in the map
    // and doesn't end up in the wrong view.
    const ranking = HuanjingManager.getInstance().rankMap.get(rankedModes[this.open]!);
    if (ranking) this.views[this.open]!.show(ranking);
  }
}
