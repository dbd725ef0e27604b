import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Row } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { ListRow } from '../../../ui/kit/list-row';
import { textColor } from '../../../ui/kit/theme';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import { List } from '../../../ui/widgets/list';
import { Tab } from '../../../ui/widgets/tab';
import { RankPrizes } from '../../prizes/rank-prizes';
import { BattlefrontManager } from '../battlefront-manager';
import { placeRewardTable, type ScoreRewardRow, scoreRewardTable } from '../tables';

const BY_SCORE = 0;
const { muted } = textColor.vellum;

/** The highest that his points reach: only that is paid. */
const paidRow = () => scoreRewardTable.all().findLast(({ score }) => BattlefrontManager.score >= score);

/** For so many points; what will be paid is green. */
class ScoreRow extends ListRow<ScoreRewardRow> {
  private readonly txtScore = make(Label, { look: 'heading' });
  private readonly cells = make(GiftCells, { size: 72 });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 100, gap: 10, paddingHorizontal: 20, paddingBottom: 4 };
  }

  view = () => [<Icon icon="arena" size={40} />, <Row grow={1}>{this.txtScore}</Row>, this.cells];

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { score, rewards } = this.dataSource;
    this.own = score === paidRow()?.score;
    this.txtScore.text = `${score}`;
    this.cells.items = rewards;
  }
}

/** What the week in the valley brings, by points and by place. */
export class BattlefrontRankAwardDlg extends BaseDialog {
  private readonly tabs = make(Tab, { name: 'tabs', tabs: ['Score reward', 'Rank reward'] });
  private readonly byScore = new List({ name: 'scoreList', gap: 10, cell: ScoreRow });
  private readonly byRank = new RankPrizes();

  view = () => (
    <DialogFrame
      title="Grand weekly reward"
      tabs={this.tabs}
      onClose={this.onClickCloseBtn}
      pageStyle={{ gap: 12, paddingTop: 24 }}
    >
      {[this.byScore, this.byRank]}
      <Label look="caption" color={muted} align="center" text="Rewards are based on the number of matched servers" />
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler((tab) => this.draw(tab));
  }

  override refresh(): void {
    this.tabs.selectIndexWithNotify(BY_SCORE);
  }

  private draw(tab: number): void {
    this.byScore.visible = tab === BY_SCORE;
    this.byRank.visible = tab !== BY_SCORE;
    if (tab === BY_SCORE) this.byScore.setData(scoreRewardTable.all());
    else this.byRank.show(placeRewardTable.all(), 0, 'week');
  }
}
