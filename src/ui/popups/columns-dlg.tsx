import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../dialogs/base-dialog';
import { Row } from '../kit/box';
import { Popup } from '../kit/frame';
import { Label } from '../kit/label';
import { ListRow } from '../kit/list-row';
import { addScrollMarks, SCROLL_PADDING } from '../kit/scroll';
import { textColor } from '../kit/theme';
import { GiftCells } from '../rewards/gift-cells';
import type { RewardEntry } from '../rewards/reward-entry';

/** Content of one field of the table: a text, or a list of items. */
type ColumnField = string | readonly RewardEntry[];

/** Table in which the player looks something up. */
export interface Columns {
  title: string;
  heads: readonly string[];
  /** Widths of the columns, relative to each other. */
  widths: readonly number[];
  rows: readonly (readonly ColumnField[])[];
  /** Index of the player's own row. */
  own?: number;
  /** Text below the table that explains what the columns mean. */
  note?: string;
}

const ROW_HEIGHT = 68;
const ITEM_ROW_HEIGHT = 100;
const ITEM_SIZE = 72;
const ROW_GAP = 8;
/** Height of nine rows, or six with items. The others can be scrolled to. */
const MAX_LIST_HEIGHT = 9 * (ROW_HEIGHT + ROW_GAP) + 2 * SCROLL_PADDING;
const { muted, text } = textColor.vellum;

/** Base class of dialogs that only show a table. Subclasses set `columns`. */
export abstract class ColumnsDlg<Params = unknown> extends BaseDialog<Params> {
  override kind = 'popup' as const;
  private readonly heads = make(Row, { style: { height: 30 } });
  private readonly list = make(ScrollView, {
    name: 'lines',
    style: { margin: -SCROLL_PADDING, maxHeight: MAX_LIST_HEIGHT },
    contentStyle: { gap: ROW_GAP, padding: SCROLL_PADDING },
  });
  private readonly txtNote = make(Label, { look: 'small', color: muted, align: 'center', wrap: true });
  private readonly frame = make(Popup, {
    onClose: this.onClickCloseBtn,
    style: { width: 706 },
    pageStyle: { alignItems: 'stretch', gap: 12, padding: 24, paddingTop: 20 },
    children: [this.heads, this.list, this.txtNote],
  });

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    addScrollMarks(this.list, 'page');
  }

  protected set columns({ title, heads, widths, rows, own = -1, note = '' }: Columns) {
    this.frame.title = title;
    this.txtNote.text = note;
    this.txtNote.visible = note !== '';
    this.heads.replaceChildren(
      heads.map((head, i) => (
        <Row grow={widths[i]!} justify="center">
          <Label look="caption" color={muted} text={head} />
        </Row>
      )),
    );
    const height = rows.some((fields) => fields.some((field) => typeof field !== 'string'))
      ? ITEM_ROW_HEIGHT
      : ROW_HEIGHT;
    for (const line of this.list.content.nodes) line.destroy();
    const lines = rows.map((fields, i) => (
      <ListRow own={i === own} style={{ height, gap: 0, paddingHorizontal: 0, paddingBottom: 4, flexShrink: 0 }}>
        {fields.map((field, column) => (
          <Row grow={widths[column]!} justify="center">
            {typeof field === 'string' ? (
              <Label look={column ? 'body' : 'heavy'} color={column ? muted : text} text={field} fit />
            ) : (
              make(GiftCells, { size: ITEM_SIZE, items: field })
            )}
          </Row>
        ))}
      </ListRow>
    ));
    this.list.children = lines;
    // Scrolls to the row after the player's own, so that the own row isn't right at the edge.
    const line = lines[own + 1] ?? lines[own];
    if (line) this.list.reveal(line);
  }
}
