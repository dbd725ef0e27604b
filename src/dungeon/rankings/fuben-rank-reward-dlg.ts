import { ColumnsDlg } from '../../ui/popups/columns-dlg';
import { weekRewardTable } from '../realm/tables';
import { bandIndex } from './week-texts';

/** What the end of the week brings to whom. */
export class FubenRankRewardDlg extends ColumnsDlg<number> {
  /** With the percentage where the player stands now. */
  override refresh(percent = 0): void {
    const own = percent ? bandIndex(percent) : -1;
    this.columns = {
      title: 'Weekly Rank Rewards',
      heads: ['Rank', 'Rewards'],
      widths: [1, 1.6],
      rows: weekRewardTable.all().map(({ desc, rewards }, i) => [i === own ? `${desc} (you)` : desc, rewards]),
      own,
    };
  }
}
