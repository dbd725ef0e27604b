import { make } from '../../../engine/make';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column, Row } from '../../../ui/kit/box';
import { CostLine } from '../../../ui/kit/cost';
import { Popup } from '../../../ui/kit/frame';
import { GrowthTable } from '../../../ui/kit/growth-table';
import { Label } from '../../../ui/kit/label';
import { addScrollMarks } from '../../../ui/kit/scroll';
import { qualities, textColor } from '../../../ui/kit/theme';
import { pieceOf } from '../../model/owned-items';
import { gearKindText, type ItemInfo } from '../../model/piece';
import { ItemCell, qualityOf } from '../../widgets/item-cell';
import { pieceGrowths } from '../growths';
import { allBreakthroughs, breakthrough } from '../operations/breakthrough';

const { muted } = textColor.vellum;

/** Popup that previews a piece after all breakthroughs that it can make. */
export class EquipYueShengView extends BaseDialog<ItemInfo> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly itemCell = make(ItemCell, { size: 96 });
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly txtKind = make(Label, { look: 'caption', color: muted, fit: true });
  private readonly table = new GrowthTable();
  private readonly window = make(ScrollView, {
    style: { alignSelf: 'stretch', marginHorizontal: -14, maxHeight: 620 },
    children: this.table,
  });
  private readonly costs = make(Row, { justify: 'center', style: { minHeight: 56 } });

  view = () => (
    <Popup title="Breakthrough Preview" style={{ width: 706 }} onClose={this.onClickCloseBtn}>
      <Row gap={18} style={{ alignSelf: 'stretch' }}>
        {this.itemCell}
        <Column gap={8} grow={1}>
          {[this.txtName, this.txtKind]}
        </Column>
      </Row>
      {[this.window, this.costs]}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    addScrollMarks(this.window, 'sunk');
  }

  override refresh(item?: ItemInfo): void {
    const piece = pieceOf(item);
    if (!piece) {
      this.close();
      return;
    }
    const { last, prices } = allBreakthroughs(piece);
    const next = last === piece ? undefined : last;
    this.itemCell.init(last.item);
    this.txtName.text = piece.row.name;
    this.txtName.color = qualities[qualityOf(piece.row.quality)].onVellum;
    this.txtKind.text = gearKindText(piece.row);
    this.table.heads = breakthrough.heads(piece, next);
    this.table.growths = pieceGrowths(piece, next, breakthrough.groups);
    this.costs.replaceChildren(
      next ? (
        <CostLine text="All steps" costs={prices} />
      ) : (
        <Label look="heavy" color={muted} text={breakthrough.highest} />
      ),
    );
  }
}
