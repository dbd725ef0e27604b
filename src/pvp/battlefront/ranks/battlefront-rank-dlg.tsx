/*
 * Shows the teams of a ranking: the best three on a podium, the teams in a list, and the player's
 * own place and points between them. Everything comes from the one body passed to refresh, which
 * is also kept so that the reward dialog can be given the player's place. Taps on a member, on the
 * podium or in a row, meet in openMemberMenu, which needs the team's entry from the list's data
 * and the member's index.
 */
import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { serverGroupName } from '../../../login/servers/group-labels';
import type { Body } from '../../../net/bodies';
import { winnerOf } from '../../../social/ranking/ranking-rows';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { DialogFrame } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { EmptyState } from '../../../ui/kit/panel';
import { TeamScoreRow } from '../../../ui/kit/team-score-row';
import { textColor } from '../../../ui/kit/theme';
import { TeamPodium } from '../../../ui/model/team-podium';
import { uiServices } from '../../../ui/services';
import { List } from '../../../ui/widgets/list';
import { BATTLEFRONT_SERVER_LIST_TYPE } from '../tables';
import { type RankedTeam, rankedTeams } from './teams';

const PODIUM_SIZE = 3;
const cornerStyle = { position: 'absolute', top: 14 } as const;
const { muted } = textColor.vellum;

/** Dialog with the week's teams by their points; the best three stand on a podium. */
export class BattlefrontRankDlg extends BaseDialog<Body<'BattlefrontRankInfo'>> {
  /**
   * Kept for onShowRankReward; undefined until refresh has received a ranking.
   */
  private ranking?: Body<'BattlefrontRankInfo'>;
  private readonly rolePage = make(TeamPodium, {
    name: 'rolePage',
    // The podium reports just a place, which is used as an index into the list's data. The list
    // must therefore hold the podium's teams too, in the same order from index 0, or the menu
    // would open for a member of another team.
    onWinner: (place, member) => {
      const team = this.rankList.dataList[place];
      if (team) openMemberMenu(team, member, this.rolePage.node);
    },
  });
  private readonly myRankLabel = make(Label, { name: 'myRankLabel', look: 'heading' });
  private readonly ofAll = make(Label, { look: 'caption', color: muted, text: 'of all teams' });
  private readonly IbMyPoint = make(Label, { name: 'IbMyPoint', look: 'heading' });
  private readonly lbServer = make(Label, { name: 'lbServer', look: 'small', color: muted, fit: true });
  private readonly matchedServers = make(Row, {
    gap: 6,
    style: { flexShrink: 1, minWidth: 0 },
    children: [<Label look="small" color={muted} text="Matched servers:" />, this.lbServer],
  });
  private readonly emptyTips = make(Column, {
    name: 'emptyTips',
    grow: 1,
    visible: false,
    children: <EmptyState icon="ranking" text="No Rank record" />,
  });
  private readonly rankList = new List<TeamScoreRow<RankedTeam>, RankedTeam>({
    name: 'rankList',
    gap: 10,
    // The handler reads row.dataSource at the moment of the tap instead of capturing a team here,
    // because the row is created before it has data and may be given another team later. A row
    // without data ignores the tap.
    makeRow: () => {
      const row = make(TeamScoreRow<RankedTeam>, {});
      row.onMember = (index, head) => row.dataSource && openMemberMenu(row.dataSource, index, head);
      return row;
    },
  });

  view = () => (
    <DialogFrame title="Score rank" onClose={this.onClickCloseBtn} pageStyle={{ gap: 12 }}>
      <Column>
        {this.rolePage}
        <Column style={{ ...cornerStyle, left: 12 }}>
          <EdgeButton name="onShowServer" icon="gate" text="Servers" onTap={() => this.onShowServer()} />
        </Column>
        <Column style={{ ...cornerStyle, right: 12 }}>
          <EdgeButton name="onShowRankReward" icon="gifts" text="Reward" onTap={() => this.onShowRankReward()} />
        </Column>
      </Column>
      <Row skin="rowOwn" gap={12} style={{ height: 76, paddingHorizontal: 20, paddingBottom: 4 }}>
        <Label look="heavy" text="My rank:" />
        <Row grow={1} gap={8}>
          {[this.myRankLabel, this.ofAll]}
        </Row>
        <Label look="caption" color={muted} text="Points" />
        <Icon icon="arena" size={32} />
        {this.IbMyPoint}
      </Row>
      {[this.rankList, this.emptyTips]}
      <Row gap={16} justify="space-between" style={{ paddingHorizontal: 4 }}>
        <Label look="small" color={muted} text="Rank resets weekly" />
        {this.matchedServers}
      </Row>
    </DialogFrame>
  );

  /**
   * Without a ranking the dialog stays as it is. With one, each part is set for both the filled
   * and the empty case, so nothing is left over from an earlier ranking.
   */
  override refresh(ranking?: Body<'BattlefrontRankInfo'>): void {
    if (!ranking) return;
    this.ranking = ranking;
    const { rankPlayerInfo, myRank, myRankPercent, myScore, plane } = ranking;
    // With fewer than three teams, slice returns those there are. A member without playerMsg keeps
    // his position under an empty name, so the index that the podium reports still fits the team's
    // arrays.
    this.rolePage.teams = rankPlayerInfo
      .slice(0, PODIUM_SIZE)
      .map(({ playerOtherInfo }) =>
        playerOtherInfo.map((playerInfo) => winnerOf({ name: playerInfo.playerMsg?.name ?? '', playerInfo })),
      );
    // A rank of 0 or less means that the player isn't listed. With myRank 12 and myRankPercent 5
    // the line reads "12 (5%)" followed by "of all teams"; otherwise that ending is hidden.
    this.ofAll.visible = myRank > 0;
    this.myRankLabel.text = myRank > 0 ? `${myRank} (${myRankPercent}%)` : 'Not on leaderboard';
    this.IbMyPoint.text = MyUtils.formatNum2(myScore);
    this.lbServer.text = serverGroupName(plane);
    // Without a `plane` the whole line is hidden, caption included.
    this.matchedServers.visible = !!plane;
    this.rankList.setData(rankedTeams(ranking));
    // The list and the notice about missing records depend on the same length with opposite
    // conditions, so exactly one of them is visible.
    this.rankList.visible = rankPlayerInfo.length > 0;
    this.emptyTips.visible = !rankPlayerInfo.length;
  }

  /**
   * Before a ranking has arrived, myRank is undefined here, and the reward dialog then falls back
   * to 0 for an unknown place.
   */
  private onShowRankReward(): void {
    LayerManager.showDlgById(DialogName.BattlefrontRankAwardDlg, this.ranking?.myRank);
  }

  /**
   * Uses the same list type with which the reward dialog counts the servers.
   */
  private onShowServer(): void {
    LayerManager.showDlgById(DialogName.ShowKFServerDlg, BATTLEFRONT_SERVER_LIST_TYPE);
  }
}

/**
 * playerInfo and playerOtherInfo are read with the same index, so they must list the members in
 * the same order. Without a player no menu opens; without his further data it opens with an empty
 * serverId and no race. Both values follow the spread, so they replace fields of the same name in
 * player.
 */
function openMemberMenu({ team }: RankedTeam, index: number, target: Node): void {
  const player = team.playerInfo[index];
  const seen = team.playerOtherInfo[index]?.playerMsg;
  if (player) uiServices.openPlayerMenu({ ...player, serverId: seen?.serverId ?? '', race: seen?.race }, { target });
}
