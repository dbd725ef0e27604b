/*
 * Shows weekly rewards on two tabs, one by points and one by place, and marks what the player has
 * reached. refresh takes the player's place, selects the score tab and asks for the list of
 * servers, whose number decides the bands on the rank tab. Both the tab handler and the server's
 * answer end in draw, which shows one page, hides the other and fills the visible one.
 */
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column, Row } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { ListRow } from '../../../ui/kit/list-row';
import { textColor } from '../../../ui/kit/theme';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import { List } from '../../../ui/widgets/list';
import { Tab } from '../../../ui/widgets/tab';
import { bandsForServers } from '../../prizes/bands';
import { DeliveryTime } from '../../prizes/delivery-time';
import { RankPrizes } from '../../prizes/rank-prizes';
import { BattlefrontManager } from '../battlefront-manager';
import { BATTLEFRONT_SERVER_LIST_TYPE, rankRewardTable, type ScoreRewardRow, scoreRewardTable } from '../tables';

const SCORE_TAB = 0;
const { muted } = textColor.vellum;

/** Row with the highest score that the player has reached: only its reward is paid. */
const reachedScoreRow = () => scoreRewardTable.all().findLast(({ score }) => BattlefrontManager.score >= score);

/** Reward for a score; green if it is the one that the player will get. */
class ScoreRow extends ListRow<ScoreRewardRow> {
  private readonly txtScore = make(Label, { look: 'heading' });
  private readonly cells = make(GiftCells, { size: 72 });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 100, gap: 10, paddingHorizontal: 20, paddingBottom: 4 };
  }

  view = () => [<Icon icon="arena" size={40} />, <Row style={{ flexGrow: 1 }}>{this.txtScore}</Row>, this.cells];

  /**
   * Compares by score with the last row that the points reach, so the table has to be in ascending
   * order. With rows of 50, 150 and 300 and 299 points, the row of 150 is marked; below 50 there
   * is no reached row and none is marked. `own` is set to false as well as true, because a row may
   * receive other data later.
   */
  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { score, rewards } = this.dataSource;
    this.own = score === reachedScoreRow()?.score;
    this.txtScore.text = `${score} points`;
    this.cells.items = rewards;
  }
}

/** Dialog with the battleground's weekly rewards, by score and by rank. */
export class BattlefrontRankAwardDlg extends BaseDialog<number | undefined> {
  /** Rank of the player; 0 if it isn't known. */
  private ownRank = 0;
  /** Number of servers that take part. */
  private serverCount = 0;
  private readonly tabs = make(Tab, { name: 'tabs', tabs: ['Score reward', 'Rank reward'] });
  private readonly scoreList = new List({ name: 'scoreList', gap: 10, cell: ScoreRow });
  private readonly delivery = new DeliveryTime();
  private readonly txtScore = make(Label, { look: 'heavy', align: 'center' });
  private readonly byScore = make(Column, {
    grow: 1,
    gap: 14,
    children: [this.scoreList, this.txtScore, this.delivery],
  });
  private readonly byRank = new RankPrizes();
  private readonly txtServers = make(Label, {
    look: 'caption',
    color: muted,
    align: 'center',
    text: 'Rewards are based on the number of matched servers',
  });

  view = () => (
    <DialogFrame
      title="Grand weekly reward"
      tabs={this.tabs}
      onClose={this.onClickCloseBtn}
      pageStyle={{ gap: 12, paddingTop: 24 }}
    >
      {[this.byScore, this.byRank, this.txtServers]}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // Has to be bound before refresh runs, because the first draw comes from the notification of
    // selectIndexWithNotify.
    this.tabs.bindSelectHandler((tab) => this.draw(tab));
  }

  /**
   * A missing place becomes 0, which stands for an unknown rank.
   */
  override refresh(place = 0): void {
    this.ownRank = place;
    this.delivery.countTo('week');
    this.txtScore.text = `Your points this week: ${BattlefrontManager.score}`;
    this.tabs.selectIndexWithNotify(SCORE_TAB);
    // The player may have changed tabs before the answer arrives, so the tab selected by then is
    // drawn, not the score tab. A missing list counts as 0 servers.
    queryServer(this, MsgId.C2S_1194, { it: BATTLEFRONT_SERVER_LIST_TYPE }, ({ serverIds }) => {
      this.serverCount = serverIds?.strs.length ?? 0;
      this.draw(this.tabs.selectIndex);
    });
  }

  /**
   * The rank page is filled anew each time it is shown, so it picks up a serverCount that arrived
   * after the last draw.
   */
  private draw(tab: number): void {
    this.byScore.visible = tab === SCORE_TAB;
    this.byRank.visible = tab !== SCORE_TAB;
    // Rewards for points are the same for any number of servers.
    this.txtServers.visible = tab !== SCORE_TAB;
    if (tab === SCORE_TAB) this.scoreList.setData(scoreRewardTable.all());
    else this.byRank.show(bandsForServers(this.serverCount, rankRewardTable.all()), this.ownRank, 'week');
  }
}
