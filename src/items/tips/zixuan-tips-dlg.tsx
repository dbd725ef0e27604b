/*
 * Lets the player open a box that gives one item of choice, and passes that choice to useItem. A
 * refresh looks up the box and its table row, makes a cell for each entry of the choice list, puts
 * the popup together and preselects an entry. From then on chooseItem keeps the marked cell, the
 * name below the list and `chosen` in step, and openBox reads `chosen` when the player confirms.
 * `cells` and `choice` share one index, so both must be filled from the same row.
 */
import { ArrayUtils } from '../../core/array-utils';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { canWear } from '../model/better';
import { isBetterNow } from '../model/compare-with-worn';
import { getItemColor, getItemConfigById, getItemName } from '../model/item-rows';
import { pieceOf } from '../model/owned-items';
import type { ItemInfo } from '../model/piece';
import { useItem } from '../model/using';
import { ItemCell } from '../widgets/item-cell';
import { HowMany } from './how-many';
import { findOwnStack, ItemFacts } from './item-facts';
import { TipHead, TipPanel, TipRule } from './tip-parts';

const CELL_SIZE = 96;
const CELLS_PER_ROW = 4;

/** Whether the player can wear the item, or it isn't gear. */
function isWearableOrNoGear(tempId: string): boolean {
  // An item for which pieceOf returns nothing passes the test, without canWear being asked.
  const piece = pieceOf({ tempId });
  return !piece || canWear(piece);
}

/**
 * Popup in which the player chooses an item from a box. It begins with the first one that is better than the worn gear,
 * or else with the first that the player can use.
 */
export class ZixuanTipsDlg extends BaseDialog<ItemInfo> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly howMany = make(HowMany, {});
  private readonly txtName = make(Label, { look: 'heading', align: 'center', style: { alignSelf: 'center' } });
  private cells: ItemCell[] = [];
  private choice: readonly (readonly string[])[] = [];
  private chosen = 0;

  override refresh(item?: ItemInfo): void {
    const box = item && findOwnStack(item);
    const row = box && getItemConfigById(box.tempId);
    // The list must have an entry, as chooseItem and the reveal at the end index into it without a
    // check. No stack, no row and an empty list all close the popup here.
    if (!box || !row?.choice.length) {
      this.onClickCloseBtn();
      return;
    }
    this.choice = row.choice;
    this.cells = row.choice.map(([tempId = '', count], index) => {
      const cell = make(ItemCell, { name: `choice${index}`, size: CELL_SIZE });
      cell.init({ tempId, count: Number(count) }, { showBetter: true, showNotWear: true, isShowLv: true });
      cell.registerHandler(() => this.chooseItem(index));
      return cell;
    });
    const list = make(ScrollView, { style: { flexShrink: 1 }, contentStyle: { gap: 12, padding: 8 } });
    // Ten choices make two rows of four and a centred row of two.
    list.children = ArrayUtils.splitArrayIntoFixedLength(this.cells, CELLS_PER_ROW).map((cells) => (
      <Row gap={12} justify="center">
        {cells}
      </Row>
    ));
    // Starts with one, as nobody wants the same hammer three times.
    this.howMany.init(box.count, 1);
    this.replaceChildren(
      <TipPanel width={480} isPopup>
        <Row>
          <TipHead item={box} below={row.mainTypeName} />
        </Row>
        <ItemFacts item={box} isDialog />
        <TipRule text="Choose one" />
        {list}
        {this.txtName}
        {box.count > 1 && [<TipRule text="How many to open" />, this.howMany]}
        <Row gap={12} style={{ marginTop: 14, marginHorizontal: 6 }}>
          <Button name="btnCancel" text="Cancel" grow={1} onTap={this.onClickCloseBtn} />
          <Button name="btnConfirm" text="Confirm" look="primary" grow={1} onTap={() => this.openBox(box)} />
        </Row>
      </TipPanel>,
    );
    // Each search gives the first matching index or -1, and better gear is looked for first. With
    // [-1, 2] the third item is chosen, with [0, 2] the first, and with [-1, -1] the fallback is
    // index 0.
    const places = [isBetterNow, isWearableOrNoGear].map((isRight) =>
      row.choice.findIndex(([tempId = '']) => isRight(tempId)),
    );
    this.chooseItem(places.find((place) => place >= 0) ?? 0);
    list.reveal(this.cells[this.chosen]!);
  }

  private chooseItem(index: number): void {
    this.chosen = index;
    const [tempId = ''] = this.choice[index]!;
    for (const [i, cell] of this.cells.entries()) cell.selected = i === index;
    this.txtName.text = getItemName(tempId);
    this.txtName.color = getItemColor(tempId);
  }

  private openBox(box: ItemInfo): void {
    // `chosen` counts from 0, but the call takes a position that counts from 1: the third cell has
    // index 2 and is passed as 3.
    useItem(box, this.howMany.readCount(box.count), true, this.chosen + 1);
    this.onClickCloseBtn();
  }
}
