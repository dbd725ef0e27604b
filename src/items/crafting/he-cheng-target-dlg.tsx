import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { RecipeRow } from './recipe-row';
import { craftableCount, type Recipe } from './recipes';
import { recipeTable } from './tables';

export interface RecipeChoice {
  callback: (recipe: Recipe) => void;
  /** Item id of the recipe that is chosen so far. */
  chosen?: string;
}

/** Dialog in which the player chooses a recipe. */
export class HeChengTargetDlg extends BaseDialog<RecipeChoice> {
  private choice?: RecipeChoice;
  private chosen?: Recipe;
  private readonly tab = make(Tab, { name: 'tab', tabs: ['Collections', 'Materials', 'Others'] });
  private readonly list = new List<RecipeRow, Recipe>({
    cell: RecipeRow,
    selectedMode: 'one',
    selectedCallBack: (_row, _index, _before, recipe) => this.setChosen(recipe),
  });
  private readonly btnConfirm = make(Button, {
    name: 'btnOk',
    text: 'Confirm',
    look: 'primary',
    grow: 1,
    onTap: () => this.confirm(),
    onRefuse: () => MsgManager.showText('Choose a recipe first'),
  });

  view = () => (
    <DialogFrame title="Select Target" tabs={this.tab} onClose={this.onClickCloseBtn}>
      {this.list}
      <Foot line={<Label color={textColor.vellum.muted} align="center" text="Choose what to craft" />}>
        {this.btnConfirm}
      </Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tab.bindSelectHandler(() => this.draw());
    this.on.addEvent(EventType.ITEM_CHANGE, () => this.list.updateAll());
  }

  override refresh(choice?: RecipeChoice): void {
    this.choice = choice;
    this.chosen = choice?.chosen ? recipeTable.get(choice.chosen) : undefined;
    this.tab.selectIndex = (this.chosen?.type ?? 1) - 1;
  }

  /** Lists the recipes of the tab. Those that can be made now come first. */
  private draw(): void {
    const recipes = recipeTable
      .all()
      .filter(({ type }) => type === this.tab.selectIndex + 1)
      .sort((a, b) => Number(craftableCount(b) > 0) - Number(craftableCount(a) > 0));
    this.list.setData(recipes);
    this.list.selectedId = this.chosen ? recipes.indexOf(this.chosen) : -1;
    this.list.scrollTo(Math.max(0, this.list.selectedId));
  }

  private setChosen(recipe: Recipe | undefined): void {
    this.chosen = recipe;
    this.btnConfirm.active = !!recipe;
  }

  private confirm(): void {
    if (!this.chosen) return;
    this.choice?.callback(this.chosen);
    this.close();
  }
}
