import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { hills } from '../../ui/kit/art/podium';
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
import { ownPlace, type Place, placeOf, winnerOf } from './places';
import { RankManager } from './rank-manager';
import { RankStrengthItem } from './rank-strength-item';

/** The strongest of each vocation. */
export class RankDlgUI extends BaseDialog {
  private readonly tabs = make(Tab, { name: 'tabs', isDense: true, tabs: LanguageConst.vocation.slice(1) });
  private readonly podium = make(Podium, { onWinner: (index) => this.openMenu(index) });
  private readonly list = new List<RankStrengthItem, Place>({ name: 'ranks', cell: RankStrengthItem, gap: 10 });
  private readonly nothing = (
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
      {this.nothing}
      {this.own}
      <Row justify="space-between" style={{ paddingHorizontal: 4 }}>
        <Label look="small" color={textColor.vellum.muted} text="Ranked by power" />
        <Label look="small" color={textColor.vellum.muted} text="Rank resets weekly" />
      </Row>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    for (const vocation of GlobalData.hideVocation) this.tabs.setTabShowOrHide(vocation - 1, false);
    this.tabs.bindSelectHandler((index) => {
      RankManager.getInstance().rankingListReq(index + 1);
      this.draw();
    });
    this.on.addEvent(EventType.RANK_INFO_LIST, this.draw, this);
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => {
      if (!RankManager.getInstance().rankingList) this.tabs.selectIndexWithNotify(this.tabs.selectIndex);
    });
  }

  override refresh(): void {
    this.tabs.selectIndex = GlobalData.playerData.vocation - 1;
  }

  private get vocation(): number {
    return this.tabs.selectIndex + 1;
  }

  private draw(): void {
    const { rankingList } = RankManager.getInstance();
    const players = rankingList?.rankPlayer ?? [];
    this.podium.land = homelands[this.vocation - 1] ?? hills;
    this.podium.winners = players.slice(0, 3).map(winnerOf);
    this.list.visible = players.length > 0;
    // While the answer is on its way nobody says that there is nobody.
    this.nothing.visible = !!rankingList && !players.length;
    this.list.setData(players.map((player) => placeOf(player, this.vocation)));
    this.list.scrollTo(0);
    this.own.dataSource = ownPlace(rankingList);
  }

  private openMenu(index: number): void {
    const player = RankManager.getInstance().rankingList?.rankPlayer[index];
    if (player) uiServices.openPlayerMenu(placeOf(player, this.vocation).player, { target: this.podium.node });
  }
}
