/*
 * Lets the player choose items in a grid and hands the chosen ones to a callback. One Set of item
 * records holds the choice; the highlighted cells, the count and the confirm button are all
 * derived from it. A round starts in `refresh`, which stores the request and empties the Set. Taps
 * and the quick button then change the Set and redraw from it, until `confirm` closes the dialog
 * and passes on a copy.
 */
import { make } from '../../engine/make';
import { BaseDialog } from '../dialogs/base-dialog';
import { Row } from '../kit/box';
import { Button } from '../kit/button';
import { Popup } from '../kit/frame';
import { Label } from '../kit/label';
import { EmptyState } from '../kit/panel';
import { RichText } from '../kit/rich-text';
import { textColor } from '../kit/theme';
import { MsgManager } from '../messages/msg-manager';
import { ItemGrid } from '../rewards/item-grid';
import type { ItemRecord } from '../services';

interface ItemSelection {
  list: readonly ItemRecord[];
  /** 1: only one item can be chosen. Another one replaces it. */
  most?: 1;
  onOk: (chosen: ItemRecord[]) => void;
}

/** Dialog in which the player chooses some items of a list. */
export class SelectionDlg extends BaseDialog<ItemSelection> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /** Shows how many items are chosen, in place of a button that chooses all. */
  isCounting = false;
  /** Says what happens to the chosen items. */
  hint = 'Tap the Gear you want to choose.';
  /**
   * Compares records by identity, so two separate records with equal content count as two items.
   */
  private readonly chosen = new Set<ItemRecord>();
  private readonly list = new ItemGrid((cell, index) => {
    const item = this.choice?.list[index];
    if (!item) return;
    cell.selected = this.chosen.has(item);
    cell.registerHandler(() => this.toggleItem(item));
  });
  private readonly empty = make(Row, {
    justify: 'center',
    style: { height: 240 },
    children: <EmptyState icon="bag" text="No Selectable Items" />,
  });
  private readonly txtCount = make(RichText, { align: 'center' });
  private readonly btnOk = make(Button, {
    text: 'Confirm',
    look: 'primary',
    grow: 1,
    onRefuse: () => MsgManager.showText(this.choice?.list.length ? 'Select Gear' : 'No Selectable Items'),
    onTap: () => this.confirm(),
  });
  private choice?: ItemSelection;

  view = () => (
    <Popup title="Choose Gear" onClose={this.onClickCloseBtn}>
      <Label look="caption" color={textColor.vellum.muted} align="center" text={this.hint} wrap />
      {this.list}
      {this.empty}
      {this.isCounting && this.txtCount}
      <Row gap={22} style={{ alignSelf: 'stretch' }}>
        {!this.isCounting && <Button text="Quick Select" grow={1} onTap={() => this.chooseAll()} />}
        {this.btnOk}
      </Row>
    </Popup>
  );

  override refresh(choice?: ItemSelection): void {
    this.choice = choice;
    this.chosen.clear();
    const list = choice?.list ?? [];
    this.list.visible = list.length > 0;
    this.empty.visible = !list.length;
    this.list.setData(list);
    this.updateCount();
  }

  private toggleItem(item: ItemRecord): void {
    const isChosen = this.chosen.delete(item);
    // The item is deleted before this, so `isChosen` still tells what the tap meant. With A
    // chosen, a tap on B clears A and adds B, while a tap on A leaves nothing chosen.
    if (this.choice?.most === 1) this.chosen.clear();
    if (!isChosen) this.chosen.add(item);
    this.refreshSelection();
  }

  private chooseAll(): void {
    for (const item of this.choice?.list ?? []) this.chosen.add(item);
    this.refreshSelection();
  }

  private refreshSelection(): void {
    this.list.updateAll();
    this.updateCount();
  }

  private updateCount(): void {
    // Without a limit, the whole list counts as the maximum: 3 of 8 items give "3 / 8". Without a
    // request, it is "0 / 0".
    const { list = [], most = list.length } = this.choice ?? {};
    this.txtCount.text = `Chosen: <color=#2EEF15>${this.chosen.size}</color> / ${most}`;
    this.btnOk.active = this.chosen.size > 0;
  }

  private confirm(): void {
    this.onClickCloseBtn();
    // The callback gets a new array, so clearing the Set in the next `refresh` can't empty it.
    this.choice?.onOk([...this.chosen]);
  }
}
