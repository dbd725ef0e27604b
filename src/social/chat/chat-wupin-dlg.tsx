/*
 * Shows a drawer with a page of emojis and a page of items, and emits each pick as an event, so
 * that it needs no reference to the chat that receives it. The tabs lead to `showPage`, which
 * records the open page in the shared `picker` and switches the widgets. `onDestroy` sets that
 * record back, as it would otherwise name a page that is gone.
 */
import { ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { addSnapshot } from '../../engine/snapshot';
import { ItemStore } from '../../items/model/item-store';
import { getAllEquipsToWear, getRealItems } from '../../items/model/owned-items';
import type { ItemInfo } from '../../items/model/piece';
import { ItemCell } from '../../items/widgets/item-cell';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { appear, vanish } from '../../ui/kit/appear';
import { Drawer } from '../../ui/kit/drawer';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { EmojiGrid } from './emoji-grid';
import { type PickedEmojiOrItem, PickerPage, picker } from './picked';

const emitPicked = (picked: PickedEmojiOrItem) => EventCenter.instance.emit(EventType.CHAT_SEND_MSG, picked);

const bags = [ItemIndex.pteEquipBag, ItemIndex.pBag];

/** Items that the player can show: new ones first, then his worn gear, then all others. */
function itemsToShow(): readonly ItemInfo[] {
  // A bag for which the store has no set of new items counts as having none.
  const news = new Set(bags.flatMap((bag) => [...(ItemStore.getInstance().newItemUuids(bag) ?? [])]));
  const held = bags.flatMap((bag) => getRealItems(bag));
  const isNew = ({ uuid }: ItemInfo) => news.has(uuid);
  // The two filters split the held items without overlap, so a new item isn't repeated behind the
  // worn gear. If a, b and c are held, only b is new and w is worn, the order is b, w, a, c.
  return [...held.filter(isNew), ...getAllEquipsToWear(), ...held.filter((item) => !isNew(item))];
}

/** Picker below the chat input: emojis for the text, or items that are sent at once. */
export class ChatWupinDlg extends BaseDialog<number> {
  override kind = 'plain' as const;
  private readonly kinds = make(Tab, { name: 'kinds', look: 'inner', tabs: ['Emoji', 'Items'] });
  private readonly faces = make(EmojiGrid, { onPick: (id) => emitPicked({ type: 0, id }) });
  private readonly hint = make(Label, {
    look: 'small',
    color: textColor.vellum.muted,
    align: 'center',
    text: 'Tap an item to show it in chat.',
  });
  private readonly things = new List<ItemCell, ItemInfo>({
    name: 'things',
    columns: 6,
    cell: ItemCell,
    // A cell can come without an item: its name is then cleared, and its handler does nothing.
    renderCallback: (cell, _index, item) => {
      cell.name = item ? `item_${item.tempId}` : '';
      cell.init(item, { isShowLv: true });
      cell.registerHandler(() => item && this.sendItem(item));
    },
  });

  view = () => (
    <Drawer rise={picker.height}>
      {this.kinds}
      {[this.faces, this.hint, this.things]}
    </Drawer>
  );

  override onLoad(): void {
    this.kinds.bindSelectHandler((page) => this.showPage(page));
    appear(this.node, 'sheet');
  }

  override refresh(page: number = PickerPage.emoji): void {
    this.kinds.selectIndex = page;
  }

  /** Resets the page also when the game ends while the picker is open. */
  override onDestroy(): void {
    super.onDestroy();
    picker.page = PickerPage.none;
  }

  override preClose(): void {
    // A picture of the drawer plays the closing motion in its place, and is destroyed when the
    // motion ends. If there is no picture, the motion is left out.
    const image = addSnapshot(this.node);
    if (image) vanish(image, 'sheet', () => image.destroy());
  }

  private showPage(page: number): void {
    picker.page = page;
    this.faces.visible = page === PickerPage.emoji;
    this.hint.visible = this.things.visible = page === PickerPage.items;
    // The list is built anew whenever this page is shown, so it holds what the player owns at that
    // moment.
    if (page === PickerPage.items) this.things.setData(itemsToShow());
  }

  /** Sends an item and closes the picker, so that nobody fills the chat with items. */
  private sendItem(item: ItemInfo): void {
    emitPicked({ type: 1, id: item, realId: item.uuid });
    this.close();
  }
}
