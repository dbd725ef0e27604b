/*
 * Lists the reward brackets of the contribution ranking, one row for each entry of `bracketTable`.
 * `refresh` hands the whole table to the list, and a row fills its range label and gift cells from
 * its data source.
 */
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { ListRow } from '../../../ui/kit/list-row';
import { textColor } from '../../../ui/kit/theme';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import { List } from '../../../ui/widgets/list';
import { type BracketRow, bracketTable } from '../tables';

const { muted } = textColor.vellum;

class PrizeRow extends ListRow<BracketRow> {
  /**
   * The label and the gift cells are kept as fields, so that updateByDataSource can change their
   * content without building the view again.
   */
  private readonly txtRange = make(Label, { name: 'txtRange', look: 'step' });
  private readonly items = make(GiftCells, { size: 84 });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 136, paddingHorizontal: 22, paddingBottom: 6 };
  }

  view = () => [
    <Column gap={2} style={{ flexGrow: 1 }}>
      <Label look="caption" color={muted} text="Rank" />
      {this.txtRange}
    </Column>,
    <Column gap={4} style={{ flexShrink: 1 }}>
      <Label look="small" color={muted} text="Available Rewards:" />
      {this.items}
    </Column>,
  ];

  protected override updateByDataSource(): void {
    // Without data the row keeps its last content.
    if (!this.dataSource) return;
    const {
      rewardRange: [lower, upper],
      rewards,
    } = this.dataSource;
    // Written as a range even from 0: [0, 10] reads '0%-10%' here, while contributorRankTexts says
    // 'Top 10%' for the same bracket.
    this.txtRange.text = `${lower}%-${upper}%`;
    this.items.items = rewards;
  }
}

/** Dialog with the rewards for the members who have contributed most to the duel. */
export class GuildRankRewardDlg extends BaseDialog {
  private readonly list = new List<PrizeRow, BracketRow>({ name: 'List', gap: 10, cell: PrizeRow });

  view = () => (
    <DialogFrame title="Individual Rank Rewards" onClose={this.onClickCloseBtn} pageStyle={{ gap: 12 }}>
      {this.list}
      <Label look="caption" color={muted} align="center" text="Sent by mail after each battle." />
    </DialogFrame>
  );

  override refresh(): void {
    this.list.setData(bracketTable.all());
  }
}
