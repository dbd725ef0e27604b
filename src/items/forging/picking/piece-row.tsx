/*
 * Draws one owned piece as a line of a list from which the player chooses. `updateByDataSource`
 * fills in what follows from the piece itself: icon, name, power, level and whether it is worn.
 * The tick and the marks "Current" and "Max" depend on the list around it, so its owner sets them
 * through the setters.
 */
import { make } from '../../../engine/make';
import { Column, Row } from '../../../ui/kit/box';
import { Chip } from '../../../ui/kit/chip';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { ListRow } from '../../../ui/kit/list-row';
import { qualities, textColor } from '../../../ui/kit/theme';
import { gearPowerOf } from '../../model/compare-with-worn';
import { ItemStore } from '../../model/item-store';
import { pieceOf } from '../../model/owned-items';
import { type ItemInfo, levelText } from '../../model/piece';
import { ItemCell, qualityOf } from '../../widgets/item-cell';
import { countRedAttributes } from '../rules';
import { isItemWorn } from './candidates';

const CELL_OPTIONS = { showLock: true, showNotWear: true } as const;

/** Row for a piece that can be forged. A tap on the icon opens the tooltip, a tap beside it chooses the piece. */
export class PieceRow extends ListRow<ItemInfo> {
  private readonly cell = make(ItemCell, { size: 88 });
  private readonly txtName = make(Label, { look: 'heavy', wrap: true });
  private readonly worn = make(Chip, { green: true, text: 'Worn' });
  private readonly current = make(Chip, { text: 'Current' });
  private readonly full = make(Chip, { text: 'Max' });
  private readonly txtFacts = make(Label, { look: 'caption', color: textColor.vellum.muted, fit: true });
  private readonly txtScore = make(Label, { look: 'heavy' });
  private readonly tick = make(Icon, { icon: 'done', size: 44 });

  view = () => [
    this.cell,
    <Column gap={8} grow={1}>
      {this.txtName}
      <Row gap={10}>{[this.worn, this.current, this.full, this.txtFacts]}</Row>
    </Column>,
    <Column align="flex-end" gap={4}>
      <Label look="small" color={textColor.vellum.muted} text="Power" />
      <Row gap={6}>
        <Icon icon="power" size={28} />
        {this.txtScore}
      </Row>
    </Column>,
    <Row justify="center" style={{ width: 44, height: 44 }} skin="checkbox">
      {this.tick}
    </Row>,
  ];

  /**
   * Filling in another piece doesn't touch the tick, nor the two marks below, so the owner has to
   * set them again when the row changes its piece.
   */
  set isChosen(isChosen: boolean) {
    this.tick.visible = isChosen;
  }

  set isCurrent(isCurrent: boolean) {
    this.current.visible = isCurrent;
  }

  /**
   * The row can't work this out alone: the same piece may have its highest rank and still have
   * temper levels left. `PieceCandidates.isFull` decides it for the current choice.
   */
  set isFull(isFull: boolean) {
    this.full.visible = isFull;
  }

  protected override updateByDataSource(): void {
    const { dataSource: item } = this;
    const piece = pieceOf(item);
    // Without an item or its table row, the row keeps what it showed before.
    if (!item || !piece) return;
    const { uuid, currIndexX: container } = item;
    // The options shared by all rows are copied and not changed, as `showPoint` differs for each
    // piece. It is `undefined` if the container has no set of new items.
    this.cell.init(item, { ...CELL_OPTIONS, showPoint: ItemStore.getInstance().newItemUuids(container)?.has(uuid) });
    this.txtName.text = piece.row.name;
    this.txtName.color = qualities[qualityOf(piece.row.quality)].onVellum;
    // The fixed locale groups digits the same way on every device: 12345 becomes "12,345".
    this.txtScore.text = gearPowerOf(piece).toLocaleString('en');
    this.worn.visible = isItemWorn(item);
    const reds = countRedAttributes(item);
    // For a level text of "60" this gives "Lv 60" without red attributes, "Lv 60 · 1 red stat"
    // with one and "Lv 60 · 2 red stats" with two.
    this.txtFacts.text = `Lv ${levelText(piece)}${reds ? ` · ${reds} red stat${reds > 1 ? 's' : ''}` : ''}`;
  }
}
