/*
 * Builds one entry of the recipe list. The constructor lays out the parts once, and
 * `updateByDataSource` then refills them from the recipe, taking the material checks and the
 * craftable number from the helpers in `./recipes`. The `selected` setter switches the tick
 * without touching the recipe's details.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Chip } from '../../ui/kit/chip';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { qualities, textColor } from '../../ui/kit/theme';
import { getCfgById, getItemName } from '../model/item-rows';
import { getAllItemCountById } from '../model/owned-items';
import { ItemCell, qualityOf } from '../widgets/item-cell';
import { craftableCount, isMaterialMissing, materialsOf, type Recipe } from './recipes';

/** Row for a recipe: the item, and how many of it the player can make now. */
export class RecipeRow extends ListRow<Recipe> {
  private readonly cell = make(ItemCell, { size: 88 });
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly txtNote = make(Label, { look: 'caption', color: textColor.vellum.muted, fit: true });
  private readonly chip = make(Chip, { green: true });
  private readonly tick = make(Icon, { icon: 'done', size: 46, visible: false });

  constructor(node?: Node) {
    super(node);
    this.append([
      this.cell,
      <Column gap={8} grow={1}>
        {[this.txtName, this.txtNote]}
      </Column>,
      this.chip,
      <Row skin="checkbox" justify="center" style={{ width: 40, height: 40 }}>
        {this.tick}
      </Row>,
    ]);
  }

  override set selected(isSelected: boolean) {
    this.own = isSelected;
    this.tick.visible = isSelected;
  }

  protected override updateByDataSource(): void {
    // Without a recipe the row keeps whatever it displayed before.
    if (!this.dataSource) return;
    const { tempId } = this.dataSource;
    const row = getCfgById(tempId);
    // `materialsOf` defaults to a count of 1, so a material is missing if it doesn't suffice for a
    // single item: 3 owned of 5 needed is missing, 5 of 5 isn't.
    const missing = materialsOf(this.dataSource).filter(isMaterialMissing);
    this.name = `recipe_${tempId}`;
    this.cell.init({ tempId }, { isShowFuwenJob: true });
    this.txtName.text = row?.name ?? '';
    this.txtName.color = qualities[qualityOf(row?.quality ?? 0)].onVellum;
    // With three missing materials the note names the first and adds " and 2 more".
    const others = missing.length > 1 ? ` and ${missing.length - 1} more` : '';
    this.txtNote.text = missing[0]
      ? `Insufficient Materials: ${getItemName(missing[0].tempId)}${others}`
      : `You have ${getAllItemCountById(tempId)}`;
    // Hidden when a material is missing, since the number would be 0. Owning 12 and 7 where 5 and
    // 2 are needed gives min(ceiling, 2, 3), so 2 under a ceiling of 99.
    this.chip.visible = !missing.length;
    this.chip.text = `Can make ${craftableCount(this.dataSource)}`;
  }
}
