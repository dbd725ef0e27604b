/*
 * Fills a dialog with one row per military rank, showing the rank's badge, name, number of chests
 * and possible rewards. `refresh` takes the rows from the rank table, marks the one that matches
 * the player's current rank, hands them to the list and then scrolls to the marked one. `PrizeRow`
 * builds its nodes once and changes their contents in `updateByDataSource`, so the same row can
 * show another rank.
 */
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import type { Body } from '../../../net/bodies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Chip } from '../../../ui/kit/chip';
import { DialogFrame } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { ListRow } from '../../../ui/kit/list-row';
import { textColor } from '../../../ui/kit/theme';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import { List } from '../../../ui/widgets/list';
import { type MilitaryRankRow, NO_RANK, rankTable } from '../tables';
import { makeBadge, militaryRankName } from './badge';
import { chestIcon } from './icons';

/** Minimum width in pixels of the rank's name and chests, beside many rewards. */
const MIN_TEXT_WIDTH = 196;

type RankReward = MilitaryRankRow & { isOwn: boolean };

class PrizeRow extends ListRow<RankReward> {
  private readonly badge = make(Box, { style: { width: 96, height: 96 } });
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly chest = make(Icon, { icon: chestIcon(1), size: 44 });
  private readonly txtCount = make(Label, { look: 'heavy' });
  private readonly chip = make(Chip, { green: true, text: 'My Rank' });
  private readonly cells = make(GiftCells, { size: 72 });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 138, gap: 14, paddingHorizontal: 16, paddingBottom: 4 };
  }

  /**
   * The middle column grows but keeps its minimum width, while the right one may shrink, so a long
   * line of rewards gives way before the name does.
   */
  view = () => [
    this.badge,
    <Column grow={1} gap={6} style={{ minWidth: MIN_TEXT_WIDTH }}>
      {this.txtName}
      <Row gap={8}>{[this.chest, this.txtCount, this.chip]}</Row>
    </Column>,
    <Column gap={6} align="flex-end" style={{ flexShrink: 1 }}>
      <Label look="small" color={textColor.vellum.muted} text="Chance to get 1 below" />
      {this.cells}
    </Column>,
  ];

  /**
   * Every part that depends on the rank is set here, also the chip and the own mark, so nothing of
   * an earlier rank stays in a row that gets new data. `chestIcon` keeps the box number within 1
   * to 6: box 9 gives `rankChest6`, and so does 0.
   */
  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { id, box, boxNum, rewards, isOwn } = this.dataSource;
    this.own = isOwn;
    this.badge.replaceChildren(makeBadge(id, 96));
    this.txtName.text = militaryRankName(this.dataSource);
    this.chest.icon = chestIcon(box);
    this.txtCount.text = `${boxNum} ${boxNum === 1 ? 'chest' : 'chests'}`;
    this.chip.visible = isOwn;
    this.cells.items = rewards;
  }
}

/** Dialog with the chests that each military rank brings at the end of the week. */
export class BattlefrontRankRewardDlg extends BaseDialog<Body<'JunXianReq'>> {
  private readonly rewardList = new List({ name: 'rewardList', gap: 10, cell: PrizeRow });

  view = () => (
    <DialogFrame
      title="Rank reward"
      onClose={this.onClickCloseBtn}
      onRules={() => this.onRuleBtnEvent('junxian')}
      pageStyle={{ gap: 12, paddingTop: 24 }}
    >
      {this.rewardList}
      <Label
        look="caption"
        color={textColor.vellum.muted}
        align="center"
        text="Sent by mail every week. Each chest gives one of its rewards."
      />
    </DialogFrame>
  );

  override refresh(standing?: Body<'JunXianReq'>): void {
    const own = standing?.currJunXian ?? '';
    const rows = rankTable.all().filter(({ id }) => id !== NO_RANK);
    this.rewardList.setData(rows.map((row) => ({ ...row, isOwn: row.id === own })));
    // Position within the filtered rows, which are also the rows of the list, so the index fits
    // `scrollTo`. With no match `findIndex` gives -1, and the list then starts at row 0.
    const place = rows.findIndex(({ id }) => id === own);
    this.rewardList.scrollTo(Math.max(0, place));
  }
}
