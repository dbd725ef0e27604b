/*
 * Lists the bag's runes for one class at a time and lets the player open one, dissolve those of
 * another class, or go to summoning. The selected tab is the only filter: the list, the dissolve
 * button and the empty state all follow from it through `items`. Selecting a tab, a change of
 * items and a change of skills each lead to `draw`, which also works out which runes get a red
 * dot.
 */
import { ItemIndex } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { slotCountOf } from '../../items/model/containers';
import { getRealItems } from '../../items/model/owned-items';
import type { ItemInfo } from '../../items/model/piece';
import { ItemCell } from '../../items/widgets/item-cell';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { dissolveRunes } from './raising/dissolve';
import { runeTable } from './rune-table';
import { isRuneUseful, runeClassOf } from './runes';

const { runePackage } = ItemIndex;
/**
 * The order is that of the class ids, which start at 1: index 3, Rogue, is class 4. Moving a name
 * would put it above the runes of another class.
 */
const classNames = ['Warrior', 'Mage', 'Priest', 'Rogue', 'Hunter', 'Paladin'];

/** Dialog with the runes in the player's bag that aren't active in a skill, with a tab for each class. */
export class FuwenPackageDlg extends BaseDialog {
  private readonly tabs = make(Tab, { tabs: classNames });
  private readonly list = new List<ItemCell, ItemInfo>({
    columns: 6,
    cell: ItemCell,
    // A cell may come without an item. It then has an empty name and no dot, and a tap on it does
    // nothing.
    renderCallback: (cell, _index, item) => {
      cell.name = item ? `item_${item.tempId}` : '';
      cell.init(item, { showPoint: !!item && this.usefulIds.has(item.tempId) });
      cell.registerHandler(() => item && LayerManager.instance?.showDlg(DialogName.FuwenActivateDlg, item.tempId));
    },
  });
  private readonly empty = make(Row, {
    justify: 'center',
    grow: 1,
    children: <EmptyState icon="runes" text="No runes for this class" />,
  });
  /** Ids of the best runes of each type whose skill can use them. They have a red dot. */
  private usefulIds: ReadonlySet<string> = new Set();
  private readonly space = make(Label, { color: textColor.vellum.muted });
  private readonly btnDissolve = make(Button, {
    name: 'button_dissolve',
    text: 'Dissolve All',
    grow: 1,
    // The runes are read at the moment of the tap, so they are those of the tab selected then.
    onTap: () => dissolveRunes(this.items),
  });

  view = () => (
    <DialogFrame title="Rune Backpack" tabs={this.tabs} onClose={this.onClickCloseBtn}>
      {this.list}
      {this.empty}
      <Foot line={<Row justify="center">{this.space}</Row>}>
        {this.btnDissolve}
        <Button
          name="button_summon"
          text="Summon"
          look="primary"
          grow={1.4}
          onTap={() => LayerManager.instance?.showDlg(DialogName.FuwenCallDlg)}
        />
      </Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler(() => this.draw());
    // Both events matter for the dots: items change which runes are in the bag, skills change
    // which of them are useful.
    drawnBy(this, () => this.draw(), { on: [EventType.ITEM_CHANGE, EventType.SKILL_CHANGE_UP] });
  }

  override refresh(): void {
    // Opens on the player's own class: class 4 selects tab 3. The notification does the first
    // drawing.
    this.tabs.selectIndexWithNotify(GlobalData.playerData.vocation - 1);
  }

  /**
   * Filtering makes a new array on each read, so `draw` can sort the result in place without
   * reordering the list it came from.
   */
  private get items(): ItemInfo[] {
    return getRealItems(runePackage).filter(({ tempId }) => runeClassOf(tempId) === this.tabs.selectIndex + 1);
  }

  /** Lists the runes, the best ones first. */
  private draw(): void {
    // Each rune in the bag needs a row in the rune table; without one, reading its quality would
    // throw.
    const rowOf = ({ tempId }: ItemInfo) => runeTable.get(tempId)!;
    const items = this.items.sort((a, b) => rowOf(b).quality - rowOf(a).quality);
    const rows = items.map(rowOf);
    // Keeps the first row of each type, which is the best one only because the list is already
    // sorted by quality. With A5, B4 and A3, the first two stay and A3 is dropped, as type A was
    // already found at index 0.
    const best = rows.filter((row, i) => rows.findIndex(({ type }) => type === row.type) === i);
    // Has to be set before `setData`, since the cells read it while they are rendered.
    this.usefulIds = new Set(best.filter(isRuneUseful).map(({ id }) => id));
    this.list.visible = items.length > 0;
    this.empty.visible = !items.length;
    this.list.setData(items);
    // Counts the runes of all classes, because they share the same bag.
    this.space.text = `Space: ${getRealItems(runePackage).length}/${slotCountOf(runePackage)}`;
    // Runes of the player's own class may still raise the rank of others.
    this.btnDissolve.visible = items.length > 0 && this.tabs.selectIndex + 1 !== GlobalData.playerData.vocation;
  }
}
