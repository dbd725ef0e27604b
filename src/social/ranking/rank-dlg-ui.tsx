/*
 * Shows the ranking of one class at a time: the first three on a podium, all players in a list,
 * and the user's own row below. Choosing a tab requests that class from `RankManager` and redraws
 * at once; the answer arrives as an event and redraws again. The dialog keeps no copy of the
 * ranking, but reads the manager's current list whenever it draws or opens a menu.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { podiumHills } from '../../ui/kit/art/podium';
import { Column, Row } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { Podium } from '../../ui/model/podium';
import { uiServices } from '../../ui/services';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { homelands } from './homelands';
import { RankManager } from './rank-manager';
import { RankStrengthItem } from './rank-strength-item';
import { ownRankingRow, type RankingRow, rankingRowOf, winnerOf } from './ranking-rows';

/** Dialog with the ranking of the strongest players in each class. */
export class RankDlgUI extends BaseDialog {
  /**
   * The entry at index 0 is dropped, so a tab's index is the class number minus 1. The rest of the
   * dialog converts on this basis.
   */
  private readonly tabs = make(Tab, { name: 'tabs', isDense: true, tabs: LanguageConst.vocation.slice(1) });
  private readonly podium = make(Podium, { onWinner: (index) => this.openMenu(index) });
  private readonly list = new List<RankStrengthItem, RankingRow>({ name: 'ranks', cell: RankStrengthItem, gap: 10 });
  private readonly emptyState = (
    <Column grow={1}>
      <EmptyState icon="ranking" text="No Rank record" />
    </Column>
  );
  private readonly own = make(RankStrengthItem, { name: 'own', own: true, style: { marginTop: 8 } });

  view = () => (
    <DialogFrame
      title="Rank"
      tabs={this.tabs}
      pageStyle={{ gap: 14, paddingBottom: 20 }}
      onClose={this.onClickCloseBtn}
    >
      {this.podium}
      {this.list}
      {this.emptyState}
      {this.own}
      <Row justify="space-between" style={{ paddingHorizontal: 4 }}>
        <Label look="small" color={textColor.vellum.muted} text="Ranked by power" />
        <Label look="small" color={textColor.vellum.muted} text="Rank resets weekly" />
      </Row>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // Hidden classes are given by class number, hence the subtraction. Their tabs are hidden, not
    // removed, so the indexes of the others stay valid.
    for (const vocation of GlobalData.hideVocation) this.tabs.setTabShowOrHide(vocation - 1, false);
    this.tabs.bindSelectHandler((index) => {
      RankManager.getInstance().rankingListReq(index + 1);
      // Doesn't wait for the answer, so that the podium's background changes to the new class
      // immediately.
      this.draw();
    });
    this.on.addEvent(EventType.RANK_INFO_LIST, this.draw, this);
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => {
      // A request may have been lost with the connection. If there is still no list, selecting the
      // current tab again repeats it; a list that is already there is kept.
      if (!RankManager.getInstance().rankingList) this.tabs.selectIndexWithNotify(this.tabs.selectIndex);
    });
  }

  override refresh(): void {
    // Opens on the user's own class.
    this.tabs.selectIndex = GlobalData.playerData.vocation - 1;
  }

  private get vocation(): number {
    return this.tabs.selectIndex + 1;
  }

  /**
   * Brings all parts in line with the manager's list, which may still be missing. In that case the
   * podium has no winners, and both the list and the empty state are hidden.
   */
  private draw(): void {
    const { rankingList } = RankManager.getInstance();
    const players = rankingList?.rankPlayer ?? [];
    // A class without a landscape gets the plain hills.
    this.podium.land = homelands[this.vocation - 1] ?? podiumHills;
    this.podium.winners = players.slice(0, 3).map(winnerOf);
    this.list.visible = players.length > 0;
    // Before the server has answered, the dialog mustn't say that there are no players.
    this.emptyState.visible = !!rankingList && !players.length;
    // The three winners are listed here again, so row 0 is the same player as the first on the
    // podium.
    this.list.setData(players.map((player) => rankingRowOf(player, this.vocation)));
    this.list.scrollTo(0);
    this.own.dataSource = ownRankingRow(rankingList);
  }

  private openMenu(index: number): void {
    // The podium's index fits the full list because the winners are its first entries. The list is
    // read anew at the tap and may be missing or shorter by then, in which case no menu opens.
    const player = RankManager.getInstance().rankingList?.rankPlayer[index];
    if (player) uiServices.openPlayerMenu(rankingRowOf(player, this.vocation).player, { target: this.podium.node });
  }
}
