/*
 * Lists the ways to grow stronger that can currently help the player, in a popup that also closes
 * on a tap outside. Each refresh filters the table again, fits the list's height to the result and
 * converts the rows into tasks.
 */
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Popup } from '../../ui/kit/frame';
import { Heading } from '../../ui/kit/panel';
import { SCROLL_PADDING } from '../../ui/kit/scroll';
import { gap } from '../../ui/kit/theme';
import { List } from '../../ui/widgets/list';
import { BianqiangGuideItem, guideTaskOf } from './bianqiang-guide-item';
import { canGuideRowHelp } from './guide-actions';
import { guideTable } from './guide-table';

const ROW_HEIGHT = 104;
/** Number of rows in view. Half a row shows that there are more. */
const VISIBLE_ROWS = 6.5;

/** Dialog with all that makes a character stronger. */
export class BianQiangDlg extends BaseDialog {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly listmiddle = new List({ name: 'listmiddle', cell: BianqiangGuideItem });

  view = () => (
    <Popup
      title="Get Stronger"
      onClose={this.onClickCloseBtn}
      pageStyle={{ alignItems: 'stretch', gap: 6, padding: 26 }}
    >
      <Heading text="Develop yourself by" />
      {this.listmiddle}
    </Popup>
  );

  override refresh(): void {
    const rows = guideTable.all().filter(canGuideRowHelp);
    // Gaps lie only between rows, so one is subtracted: three rows take 3 * 104 pixels, two gaps
    // and the padding at both ends. From seven rows on, the height stays at that of 6.5 rows.
    const height = Math.min(rows.length, VISIBLE_ROWS) * (ROW_HEIGHT + gap.rows) - gap.rows + 2 * SCROLL_PADDING;
    this.listmiddle.style = { height, flexGrow: 0, flexBasis: 'auto' };
    this.listmiddle.setData(rows.map((row) => guideTaskOf(row, this.onClickCloseBtn)));
  }
}
