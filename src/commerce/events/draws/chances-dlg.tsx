import type { Node } from '../../../engine/node';
import { getCfgById } from '../../../items/model/item-rows';
import { qualityOf } from '../../../items/widgets/item-cell';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column, Row } from '../../../ui/kit/box';
import { Popup } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { setSkin } from '../../../ui/kit/skin';
import { qualities, textColor } from '../../../ui/kit/theme';
import { uiServices } from '../../../ui/services';
import { List } from '../../../ui/widgets/list';
import { ListItem } from '../../../ui/widgets/list-item';
import type { Pair } from '../tables';
import '../../../ui/rewards/skins';

/** Reward with the chance to win it. */
export interface Chance {
  /** `undefined`: the player has yet to choose the item. */
  item?: Pair;
  /** Percentage, or a text that says when the reward is certain. Not every table has it. */
  chance?: number | string;
  isGrand?: boolean;
}

const DIALOG_WIDTH = 690;
const LIST_HEIGHT = 780;
const CELL_SIZE = 68;

class ChanceRow extends ListItem<Chance> {
  private readonly cell = uiServices.createItemCell(CELL_SIZE);
  private readonly lbName = new Label();
  private readonly lbChance = new Label();

  constructor(node?: Node) {
    super(node);
    this.style = { height: 88, alignItems: 'center', gap: 16, paddingHorizontal: 16, paddingBottom: 4 };
    Object.assign(this.lbName, { name: 'lbName', look: 'heavy', fit: true });
    Object.assign(this.lbChance, { name: 'lbChance', look: 'heading', color: textColor.vellum.muted });
    this.append([this.cell, <Row grow={1}>{this.lbName}</Row>, this.lbChance]);
  }

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { item, chance, isGrand = false } = this.dataSource;
    setSkin(this, isGrand ? 'cardBest' : 'row');
    this.cell.init(item && { tempId: item[0], count: Number(item[1]) });
    const row = getCfgById(item?.[0] ?? '');
    this.lbName.text = isGrand ? 'Grand Prize' : (row?.name ?? '');
    this.lbName.color = qualities[qualityOf(row?.quality ?? 0)].onVellum;
    this.lbChance.text = typeof chance === 'number' ? `${chance.toFixed(2)}%` : (chance ?? '');
  }
}

/** Dialog with the chance of each reward. Used by all games of chance. */
export class ChancesDlg extends BaseDialog {
  override kind = 'popup' as const;
  private readonly list = new List<ChanceRow, Chance>({ name: 'list', gap: 8, cell: ChanceRow });

  constructor(
    private readonly read: () => readonly Chance[],
    private readonly title = 'Drop Rates Announcement',
  ) {
    super();
  }

  view = () => (
    <Popup
      title={this.title}
      style={{ width: DIALOG_WIDTH }}
      onClose={this.onClickCloseBtn}
      pageStyle={{ padding: 22 }}
    >
      <Label look="caption" color={textColor.vellum.muted} text="Chance of each reward per draw" />
      <Column style={{ alignSelf: 'stretch', height: LIST_HEIGHT }}>{this.list}</Column>
    </Popup>
  );

  override refresh(): void {
    this.list.setData(this.read());
  }
}
