import { ColumnsDlg } from '../../ui/popups/columns-dlg';
import { weekRewardTable } from '../realm/tables';
import { rewardRangeIndex } from './week-texts';

/** Dialog with the weekly rewards for each range of ranks in the great realm. */
export class FubenRankRewardDlg extends ColumnsDlg<number> {
  /** `percent`: the player's current rank, whose row is highlighted. 0: the player has no rank. */
  override refresh(percent = 0): void {
    const own = percent ? rewardRangeIndex(percent) : -1;
    this.columns = {
      title: 'Weekly Rank Rewards',
      heads: ['Rank', 'Rewards'],
      widths: [1, 1.6],
      rows: weekRewardTable.all().map(({ desc, rewards }, i) => [i === own ? `${desc} (you)` : desc, rewards]),
      own,
      note: 'Sent by mail at the end of the week',
    };
  }
}
