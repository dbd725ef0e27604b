import { EventType } from '../../core/events/event-type';
import { withCommas } from '../../core/my-utils';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { offerMoreCurrency } from '../../ui/currencies/sources';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { CELL_SIZE } from '../../ui/kit/item-cell';
import { Label } from '../../ui/kit/label';
import { Heading } from '../../ui/kit/panel';
import { gap, qualities, textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { NumberStepper } from '../../ui/widgets/number-stepper';
import { getCfgById, getItemName } from '../model/item-rows';
import { getAllItemCountById } from '../model/owned-items';
import { cellContentOf, ItemCell, qualityOf } from '../widgets/item-cell';
import { CraftingCircle } from './crafting-circle';
import type { RecipeChoice } from './he-cheng-target-dlg';
import {
  allowedCount,
  craftableCount,
  isMaterialMissing,
  type Material,
  materialsOf,
  type Recipe,
  readyRecipes,
  rememberUsedRecipe,
} from './recipes';
import { recipeTable } from './tables';

/** Number of cells for recipes that can be made now. */
const READY_CELL_COUNT = 6;

/** Dialog in which the player crafts an item from materials. */
export class HeChengDlg extends BaseDialog<string> {
  private recipe?: Recipe;
  private readonly circle = make(CraftingCircle, { onChoose: () => this.openRecipeList() });
  private readonly txtName = make(Label, { look: 'heading', fit: true, style: { flexShrink: 1 } });
  private readonly txtNote = make(Label, { look: 'heavy' });
  private readonly stepper = make(NumberStepper, { name: 'stepper', showMax: true });
  private readonly ready = Array.from({ length: READY_CELL_COUNT }, () => new ItemCell());
  private readonly txtNothing = make(Label, {
    color: textColor.vellum.muted,
    text: 'Nothing yet. Tap “All recipes” to see what you need.',
  });
  private readonly button_hecheng = make(Button, {
    name: 'button_hecheng',
    text: 'Craft',
    look: 'primary',
    grow: 1,
    onTap: () => this.craftItems(),
    onRefuse: () => this.explainRefusal(),
  });

  view = () => (
    <DialogFrame
      title="Crafting"
      pageStyle={{ gap: 14 }}
      onRules={() => this.onRuleBtnEvent('hecheng')}
      onClose={this.onClickCloseBtn}
    >
      {this.circle}
      <Row justify="space-between" gap={16}>
        {[this.txtName, this.txtNote]}
      </Row>
      <Row justify="center" style={{ height: 66 }}>
        {this.stepper}
      </Row>
      <Heading text="Ready to craft">
        <Button name="button_update" text="All recipes" size="small" onTap={() => this.openRecipeList()} />
      </Heading>
      <Row gap={gap.cells} style={{ height: CELL_SIZE }}>
        {[this.ready, this.txtNothing]}
      </Row>
      <Foot>{this.button_hecheng}</Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.stepper.resgiterCallBack((count) => this.setCount(count));
    drawnBy(this, () => this.draw(), { on: [EventType.ITEM_CHANGE], money: true });
  }

  /** `wanted`: id of the item to craft. Without it the first recipe that can be made is chosen. */
  override refresh(wanted?: string): void {
    this.recipe = recipeTable.get(wanted ?? '') ?? readyRecipes()[0]?.recipe;
    this.setCount(1);
    if (!this.recipe) this.circle.showChooseHint();
  }

  private openRecipeList(): void {
    const choice: RecipeChoice = { callback: (recipe) => this.setRecipe(recipe), chosen: this.recipe?.tempId };
    LayerManager.instance?.showDlg(DialogName.HeChengTargetDlg, choice);
  }

  private setRecipe(recipe: Recipe): void {
    this.recipe = recipe;
    this.setCount(1);
  }

  private setCount(wanted: number): void {
    if (this.recipe) this.stepper.value = allowedCount(this.recipe, wanted);
    this.draw();
  }

  private draw(): void {
    const { recipe, stepper } = this;
    const materials = recipe ? materialsOf(recipe, stepper.value) : [];
    const missing = materials.find(isMaterialMissing);
    this.circle.show(recipe?.tempId ?? '', materials);
    this.txtName.text = recipe ? getItemName(recipe.tempId) : 'Recipe';
    this.txtName.color = recipe
      ? qualities[qualityOf(getCfgById(recipe.tempId)?.quality ?? 0)].onVellum
      : textColor.vellum.text;
    this.txtNote.text = recipe ? recipeNote(recipe, missing) : '';
    this.txtNote.color = textColor.vellum[missing ? 'bad' : 'muted'];
    stepper.visible = !!recipe;
    if (recipe) stepper.init(Math.max(1, craftableCount(recipe)), 1, 1);
    this.button_hecheng.active = !!recipe && !missing;
    this.drawReadyRecipes();
  }

  private drawReadyRecipes(): void {
    const recipes = readyRecipes();
    this.txtNothing.visible = !recipes.length;
    for (const [i, cell] of this.ready.entries()) {
      cell.visible = i < recipes.length;
      if (recipes[i]) this.fillReadyCell(cell, recipes[i].recipe, recipes[i].most);
    }
  }

  private fillReadyCell(cell: ItemCell, recipe: Recipe, count: number): void {
    const { tempId } = recipe;
    cell.name = `ready_${tempId}`;
    cell.init({ tempId });
    // Shows the number even if it is 1.
    cell.content = { ...cellContentOf({ tempId }, { isShowFuwenJob: true })!, count };
    cell.selected = recipe === this.recipe;
    cell.registerHandler(() => this.setRecipe(recipe));
    cell.onHold = cell.showTip;
  }

  private craftItems(): void {
    const { recipe, stepper, button_hecheng } = this;
    if (!recipe) return;
    sendRequest(button_hecheng, MsgId.C2S_1054, { intValue: stepper.value, strValue: recipe.tempId }, () => {
      rememberUsedRecipe(recipe);
      // The player may have chosen another recipe meanwhile.
      if (recipe !== this.recipe) return;
      this.setCount(1);
      this.circle.playCrafting();
    });
  }

  private explainRefusal(): void {
    const missing = this.recipe && materialsOf(this.recipe, this.stepper.value).find(isMaterialMissing);
    if (missing) offerMoreCurrency(missing.tempId);
    else {
      MsgManager.showText('Select Gear to craft');
      this.circle.showChooseHint();
    }
  }
}

function recipeNote({ tempId }: Recipe, missing?: Material): string {
  if (!missing) return `You have ${withCommas(getAllItemCountById(tempId))}`;
  return `Missing: ${withCommas(missing.need - missing.have)} ${getItemName(missing.tempId)}`;
}
