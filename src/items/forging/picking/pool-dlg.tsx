/*
 * Lists the attributes that a piece can roll, with the highest value of each. The abstract dialog
 * does all the work: `refresh` turns the rows of a pool into pairs of texts, fits the list to
 * their number and shows a message instead if there are none. The two dialogs at the end differ
 * only in their title, hint and pool.
 */
import { ConfigManager } from '../../../core/tables/config-manager';
import type { Table } from '../../../core/tables/table';
import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { EmptyState } from '../../../ui/kit/panel';
import { SCROLL_PADDING } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { List } from '../../../ui/widgets/list';
import { ListItem } from '../../../ui/widgets/list-item';
import { getMagicAttrTxt } from '../../model/attribute-texts';
import { pieceOf } from '../../model/owned-items';
import { type ItemInfo, levelOf } from '../../model/piece';
import { type AttributePoolRow, refinePoolTable, reforgePoolTable } from '../tables';

/**
 * Used both for the style of a line and for the height of the list. The two must agree, or the
 * list would cut off lines or leave a gap.
 */
const LINE_HEIGHT = 52;
const MAX_VISIBLE_LINES = 12;
/**
 * Shared by the headings and the lines, so that their columns stay aligned.
 */
const SIDE_PADDING = 14;

/**
 * The order matters, as `updateByDataSource` assigns the two texts by position.
 */
type PoolEntry = readonly [name: string, value: string];

class AttributePoolLine extends ListItem<PoolEntry> {
  private readonly txtName = make(Label, { name: 'name', fit: true });
  private readonly txtValue = make(Label, { name: 'value', look: 'heavy' });

  view = () => {
    this.style = {
      height: LINE_HEIGHT,
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 16,
      paddingHorizontal: SIDE_PADDING,
    };
    return [this.txtName, this.txtValue];
  };

  protected override updateByDataSource(): void {
    // Without data both labels are emptied, so that no text of an earlier entry stays.
    [this.txtName.text, this.txtValue.text] = this.dataSource ?? ['', ''];
  }
}

/** Popup that lists the attributes a piece can get by a roll, with their maximum values. */
abstract class AttributePoolDlg extends BaseDialog<ItemInfo> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /**
   * Fields of a subclass are set only after the constructor of this class, so read `title`, `pool`
   * and `hint` in functions that run later, not in field initializers here.
   */
  protected abstract readonly title: string;
  protected abstract readonly pool: Table<AttributePoolRow>;
  /** Says what the attributes are, if the title doesn't. */
  protected readonly hint: string = '';
  /**
   * `refresh` counts only lines and padding for the height, so a gap other than 0 would have to be
   * added there.
   */
  private readonly list = new List({ name: 'pool', cell: AttributePoolLine, gap: 0, sunk: true });
  private readonly empty = make(Row, {
    justify: 'center',
    style: { height: 240 },
    children: <EmptyState icon="forge" text="This Gear has no random stats" />,
  });

  view = () => (
    <Popup title={this.title} onClose={this.onClickCloseBtn}>
      {this.hint && <Label color={textColor.vellum.muted} align="center" text={this.hint} wrap />}
      <Column gap={10} style={{ alignSelf: 'stretch' }}>
        <Row justify="space-between" style={{ paddingHorizontal: SIDE_PADDING }}>
          <Label look="caption" color={textColor.vellum.muted} text="Attribute Name" />
          <Label look="caption" color={textColor.vellum.muted} text="Max Value" />
        </Row>
        {[this.list, this.empty]}
      </Column>
    </Popup>
  );

  override refresh(item?: ItemInfo): void {
    const lines = this.poolEntriesFor(item);
    // Three lines take 3 × 52 = 156 plus the padding above and below. Twenty are capped at 12 × 52
    // = 624 plus padding, and the player scrolls to the rest.
    const height = Math.min(lines.length, MAX_VISIBLE_LINES) * LINE_HEIGHT + 2 * SCROLL_PADDING;
    // Keeps the list at exactly this height instead of letting it grow with the column.
    this.list.style = { height, flexGrow: 0, flexBasis: 'auto' };
    this.list.visible = lines.length > 0;
    this.empty.visible = !lines.length;
    this.list.setData(lines);
  }

  /** Leaves out attributes that the player's class never sees. */
  private poolEntriesFor(item?: ItemInfo): PoolEntry[] {
    const piece = pieceOf(item);
    if (!piece) return [];
    // The level and slots of the piece narrow down the pool first. With `split`, `getMagicAttrTxt`
    // gives a pair of name and value, but an empty string for an attribute that the player doesn't
    // see, which the filter drops.
    return ConfigManager.getJingzaoPreData(levelOf(piece), piece.row.place, this.pool)
      .map(({ attrId, maxValue }) => getMagicAttrTxt(attrId, maxValue, undefined, true, { split: true }))
      .filter((line) => line !== '');
  }
}

/** Preview of the attributes that refining can give. */
export class JingzaoAttrsDlg extends AttributePoolDlg {
  protected readonly title = 'Attribute Preview';
  protected override readonly hint = 'Refining can give this Gear:';
  protected readonly pool = refinePoolTable;
}

/** Preview of the attributes that a reforge can give. */
export class ChongZhuAttrsDlg extends AttributePoolDlg {
  /**
   * Keeps the empty `hint`, so `view` puts no label above the list.
   */
  protected readonly title = 'Reforge Attribute Preview';
  protected readonly pool = reforgePoolTable;
}
