import { ConfigManager } from '../../../core/tables/config-manager';
import type { Table } from '../../../core/tables/table';
import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { EmptyState } from '../../../ui/kit/panel';
import { EDGE } from '../../../ui/kit/scroll';
import { textColor } from '../../../ui/kit/theme';
import { List } from '../../../ui/widgets/list';
import { ListItem } from '../../../ui/widgets/list-item';
import { getMagicAttrTxt } from '../../model/attribute-texts';
import { pieceOf } from '../../model/holdings';
import { type ItemInfo, levelOf } from '../../model/piece';
import { type PoolRow, refinePoolTable, reforgePoolTable } from '../tables';

const LINE = 52;
const MOST_LINES = 12;
const SIDE = 14;

type Most = readonly [name: string, value: string];

class PoolLine extends ListItem<Most> {
  private readonly txtName = make(Label, { name: 'name', fit: true });
  private readonly txtValue = make(Label, { name: 'value', look: 'heavy' });

  view = () => {
    this.style = {
      height: LINE,
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 16,
      paddingHorizontal: SIDE,
    };
    return [this.txtName, this.txtValue];
  };

  protected override updateByDataSource(): void {
    [this.txtName.text, this.txtValue.text] = this.dataSource ?? ['', ''];
  }
}

/** All that a roll can bring for a piece, and how much of it at most. */
abstract class PoolDlg extends BaseDialog<ItemInfo> {
  override kind = 'popup' as const;
  override closesOutside = true;
  protected abstract readonly title: string;
  protected abstract readonly pool: Table<PoolRow>;
  private readonly list = new List({ name: 'pool', cell: PoolLine, gap: 0, sunk: true });
  private readonly empty = make(Row, {
    justify: 'center',
    style: { height: 240 },
    children: <EmptyState icon="forge" text="This Gear has no random stats" />,
  });

  view = () => (
    <Popup title={this.title} onClose={this.onClickCloseBtn}>
      <Column gap={10} style={{ alignSelf: 'stretch' }}>
        <Row justify="space-between" style={{ paddingHorizontal: SIDE }}>
          <Label look="caption" color={textColor.vellum.muted} text="Attribute Name" />
          <Label look="caption" color={textColor.vellum.muted} text="Max Value" />
        </Row>
        {[this.list, this.empty]}
      </Column>
    </Popup>
  );

  override refresh(item?: ItemInfo): void {
    const lines = this.linesFor(item);
    const height = Math.min(lines.length, MOST_LINES) * LINE + 2 * EDGE;
    this.list.style = { height, flexGrow: 0, flexBasis: 'auto' };
    this.list.visible = lines.length > 0;
    this.empty.visible = !lines.length;
    this.list.setData(lines);
  }

  /** Those that the player's vocation never sees are left out. */
  private linesFor(item?: ItemInfo): Most[] {
    const piece = pieceOf(item);
    if (!piece) return [];
    return ConfigManager.getJingzaoPreData(levelOf(piece), piece.row.place, this.pool)
      .map(({ attrId, maxValue }) => getMagicAttrTxt(attrId, maxValue, undefined, true, { split: true }))
      .filter((line) => line !== '');
  }
}

export class JingzaoAttrsDlg extends PoolDlg {
  protected readonly title = 'Attribute Preview';
  protected readonly pool = refinePoolTable;
}

export class ChongZhuAttrsDlg extends PoolDlg {
  protected readonly title = 'Reforge Attribute Preview';
  protected readonly pool = reforgePoolTable;
}
