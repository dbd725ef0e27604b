/*
 * Shows the server's contribution percentage, a podium for ranks 1 to 3, the ranking list and the
 * player's own row. `refresh` sends the query for the ranking and at once draws what
 * `TBActivityManager` already holds; `TB_RANK_INFO_UPDATE` then leads to another `draw`. The nodes
 * in the fields are made once and placed by `view`, so `draw` just sets their data. The page keeps
 * no copy of the ranking: drawing and taps on the podium both read it from the manager.
 */
import { RewardState } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import { Podium } from '../../ui/model/podium';
import { uiServices } from '../../ui/services';
import { CdButton } from '../../ui/widgets/cd-button';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { BellTimer } from './bell-strip';
import { EventPage, openEventPage } from './pages';
import { TBActivityManager } from './tb-activity-manager';
import { type Contributor, contributorOf, ownRank, TBRankItem } from './tb-rank-item';

/** Cooldown of the refresh button, in seconds. */
const REFRESH_SECONDS = 10;
const { muted } = textColor.vellum;
const { text } = textColor.ink;
/**
 * Shared by the percentage on the left and the reward chest on the right, which lie over the
 * podium and take no space from it.
 */
const cornerStyle = { position: 'absolute', top: 14 } as const;

/** Page of the event dialog with the ranking of the players who have contributed most. */
export class TBMingLuoView extends BaseView {
  private readonly podium = make(Podium, { onWinner: (place) => this.openPlayerInfo(place) });
  private readonly list = new List<TBRankItem, Contributor>({ name: 'rankList', gap: 10, cell: TBRankItem });
  private readonly own = make(TBRankItem, { name: 'own', own: true });
  private readonly due = make(Seal, { count: 0 });
  private readonly percent = make(Label, { name: 'percent', look: 'title', color: text });
  private readonly left = make(BellTimer, { look: 'nameTag', ground: 'map' });
  private readonly btnRefresh = make(CdButton, {
    name: 'btnRefresh',
    text: 'Refresh',
    grow: 1,
    cdTime: REFRESH_SECONDS,
    // Sends just the query. The page changes when `TB_RANK_INFO_UPDATE` arrives.
    onClickCallback: () => queryServer(this, MsgId.C2S_1215),
  });

  view = (): Child => {
    // `view` returns a list without a box around it, so the column layout has to go on the page
    // itself.
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 12 };
    return [
      <Column>
        {this.podium}
        <Column gap={2} style={{ ...cornerStyle, left: 20 }}>
          <Label look="nameTag" color={text} text="Server Contribution" />
          {[this.percent, this.left]}
        </Column>
        <Row
          name="btnReward"
          justify="center"
          style={{ ...cornerStyle, right: 12, width: 76, height: 76 }}
          onTap={() => LayerManager.showDlgById(DialogName.TBRankRewardDlg)}
        >
          <Icon icon="chestClosed" size={72} />
          <Label look="nameTag" color={text} text="Rewards" style={{ position: 'absolute', bottom: -18 }} />
          {this.due}
        </Row>
      </Column>,
      <Row gap={14} style={{ height: 26, paddingHorizontal: 18 }}>
        <Label look="small" color={muted} text="Rank" style={{ width: 64 }} />
        <Label look="small" color={muted} text="Player" style={{ marginRight: 'auto' }} />
        <Label look="small" color={muted} text="Contribution" />
      </Row>,
      this.list,
      this.own,
      <Foot>
        {this.btnRefresh}
        <Button
          name="btnDonate"
          text="Go to Donate"
          look="primary"
          grow={1.2}
          onTap={() => openEventPage(EventPage.SHELLS)}
        />
      </Foot>,
    ];
  };

  override onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.TB_RANK_INFO_UPDATE] });
  }

  override refresh(): void {
    queryServer(this, MsgId.C2S_1215);
    this.draw();
  }

  private draw(): void {
    const manager = TBActivityManager.getInstance();
    // `getRankInfo` can return nothing. The defaults then give an empty list and podium, and an
    // own row without a rank and with a contribution of 0.
    const { list = [], myRank = 0, myNum = 0, status = 0 } = manager.getRankInfo() ?? {};
    this.percent.text = `${manager.contributionPercent}%`;
    // Free places pass through as undefined, so the podium still gets three elements. `mountId` is
    // overwritten in a copy, which leaves the manager's `playerInfo` as it was.
    this.podium.winners = this.topThree.map(
      (entry) =>
        entry && {
          name: contributorOf(entry).name,
          look: { playerMsg: { ...entry.playerInfo!, mountId: '' } },
        },
    );
    // The list takes all entries, including the three on the podium and the ranks that nobody
    // holds yet.
    this.list.setData(list.map(contributorOf));
    this.own.dataSource = ownRank({ myRank, myNum });
    this.due.visible = status === RewardState.CLAIMABLE;
  }

  private get topThree() {
    const { list = [] } = TBActivityManager.getInstance().getRankInfo() ?? {};
    // Searches by rank and not by index, so the order of the list doesn't matter. If ranks 1 and 3
    // are held and 2 is free, the result is [first, undefined, third].
    return [1, 2, 3].map((place) => list.find(({ rank, playerInfo }) => rank === place && playerInfo));
  }

  private openPlayerInfo(place: number): void {
    const { playerInfo } = this.topThree[place] ?? {};
    // A place without a player has no `playerInfo`, and the tap does nothing.
    if (playerInfo) uiServices.lookAtPlayer(playerInfo.serverId, playerInfo.id);
  }
}
