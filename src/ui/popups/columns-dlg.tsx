import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../dialogs/base-dialog';
import { Row } from '../kit/box';
import { Popup } from '../kit/frame';
import { Label } from '../kit/label';
import { ListRow } from '../kit/list-row';
import { dressScroller, EDGE } from '../kit/scroll';
import { textColor } from '../kit/theme';
import { GiftCells } from '../rewards/gift-cells';
import type { RewardEntry } from '../rewards/reward-entry';

/** Words, or things. */
type Field = string | readonly RewardEntry[];

/** A table to look something up in. */
export interface Columns {
  title: string;
  heads: readonly string[];
  /** Of each column, against the others. */
  widths: readonly number[];
  rows: readonly (readonly Field[])[];
  /** The place of the player's own line. */
  own?: number;
}

const LINE = 68;
const WITH_THINGS = 100;
const THING = 72;
const GAP = 8;
/** Nine lines are in view, or six with things; the others follow the finger. */
const WINDOW = 9 * (LINE + GAP) + 2 * EDGE;
const { muted, text } = textColor.vellum;

/** What is looked up now and then, with nothing to do: a dialog tells its `columns`, and that is all. */
export abstract class ColumnsDlg<Params = unknown> extends BaseDialog<Params> {
  override kind = 'popup' as const;
  private readonly heads = make(Row, { style: { height: 30 } });
  private readonly list = make(ScrollView, {
    name: 'lines',
    style: { margin: -EDGE, maxHeight: WINDOW },
    contentStyle: { gap: GAP, padding: EDGE },
  });
  private readonly frame = make(Popup, {
    onClose: this.onClickCloseBtn,
    style: { width: 706 },
    pageStyle: { alignItems: 'stretch', gap: 12, padding: 24, paddingTop: 20 },
    children: [this.heads, this.list],
  });

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    dressScroller(this.list, 'page');
  }

  protected set columns({ title, heads, widths, rows, own = -1 }: Columns) {
    this.frame.title = title;
    this.heads.refill(
      heads.map((head, i) => (
        <Row grow={widths[i]!} justify="center">
          <Label look="caption" color={muted} text={head} />
        </Row>
      )),
    );
    const height = rows.some((fields) => fields.some((field) => typeof field !== 'string')) ? WITH_THINGS : LINE;
    for (const line of this.list.content.nodes) line.destroy();
    const lines = rows.map((fields, i) => (
      <ListRow own={i === own} style={{ height, gap: 0, paddingHorizontal: 0, paddingBottom: 4, flexShrink: 0 }}>
        {fields.map((field, column) => (
          <Row grow={widths[column]!} justify="center">
            {typeof field === 'string' ? (
              <Label look={column ? 'body' : 'heavy'} color={column ? muted : text} text={field} fit />
            ) : (
              make(GiftCells, { size: THING, items: field })
            )}
          </Row>
        ))}
      </ListRow>
    ));
    this.list.children = lines;
    // With the next one it stands clear of the edge.
    const line = lines[own + 1] ?? lines[own];
    if (line) this.list.reveal(line);
  }
}
