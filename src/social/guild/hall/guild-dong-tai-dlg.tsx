/*
 * Shows a popup with a log fetched from the server, as a list of rows with a time and a text. Each
 * refresh asks for one log by its number, and the answer fills the list or reveals a message for
 * an empty log. The list and the message are created once and placed by the view, so answers
 * change them directly.
 */
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { EmptyState } from '../../../ui/kit/panel';
import { RichText } from '../../../ui/kit/rich-text';
import { textColor } from '../../../ui/kit/theme';
import { DataItemComponent, DataItemLayout } from '../../../ui/widgets/data-item-layout';
import { type GuildLogEntry, logEntryText, logTimeText } from './log';

const PAGE_HEIGHT = 760;
const TEXT_WIDTH = 560;

/** Row of the log with the time and text of an entry. */
class LogRow extends DataItemComponent<GuildLogEntry> {
  private readonly txtTime = make(Label, { look: 'small', color: textColor.vellum.muted });
  private readonly txtWhat = make(RichText, { maxWidth: TEXT_WIDTH });

  constructor(node?: Node) {
    super(node);
    this.style = { flexDirection: 'column', gap: 6, paddingVertical: 6 };
    this.append([this.txtTime, this.txtWhat]);
  }

  override setData(entry: GuildLogEntry): void {
    this.txtTime.text = logTimeText(entry.time);
    this.txtWhat.text = logEntryText(entry);
  }
}

/** Dialog with the log of the guild (0) or of its bank (1), the newest entry first. */
export class GuildDongTaiDlg extends BaseDialog<number> {
  override kind = 'popup' as const;
  private readonly list = new DataItemLayout<GuildLogEntry>({ name: 'log', gap: 10, cell: LogRow });
  /**
   * Hidden at first, so that the popup doesn't claim an empty log while the first answer is still
   * on its way.
   */
  private readonly emptyState = make(Column, {
    grow: 1,
    visible: false,
    children: <EmptyState icon="notice" text="Nothing has happened yet" />,
  });

  view = () => (
    <Popup title="Guild Log" onClose={this.onClickCloseBtn} pageStyle={{ alignItems: 'stretch', height: PAGE_HEIGHT }}>
      {[this.list, this.emptyState]}
    </Popup>
  );

  override refresh(of = 0): void {
    queryServer(this, MsgId.C2S_263, { it: of }, ({ list }) => {
      // Both are set with each answer, since a refresh may go from an empty log to a filled one or
      // back.
      this.emptyState.visible = !list.length;
      this.list.visible = !!list.length;
      // Sorts a copy and leaves the answer's own list as it was: times 10, 30, 20 become 30, 20,
      // 10.
      this.list.bindDatas(list.toSorted((a, b) => b.time - a.time));
    });
  }
}
