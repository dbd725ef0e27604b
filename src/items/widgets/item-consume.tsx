import { MsgType } from '../../core/constants/const';
import { EventType } from '../../core/events/event-type';
import { MyComponent } from '../../core/start/my-component';
import { Row } from '../../ui/kit/box';
import { CostView } from '../../ui/kit/cost';
import { MsgManager } from '../../ui/messages/msg-manager';
import { TipsManager } from '../../ui/tips/tips-manager';
import { getCfgById, getItemRichName, itemPicture } from '../model/item-rows';
import { getAllItemCountById } from '../model/owned-items';

interface ConsumeOptions {
  /** Ids of items that count together. */
  checkMoreItem?: readonly string[];
}

/** Cost of an action in one kind of item, beside the number that the player has. */
export class ItemConsume extends MyComponent {
  /** Shows "1 · you have 0" in place of "0 / 1". */
  isWorded = false;
  /** Called on a tap while the player has too few. Without it the tap shows the item's name. */
  onShort?: (id: string) => void;
  private id = '';
  private need = 0;
  private more: readonly string[] = [];
  private shown = '';

  override onLoad(): void {
    this.on.addEvent(EventType.ITEM_CHANGE, (ids) => {
      if (this.countedItemIds.some((id) => ids.has(id))) this.updateText();
    });
  }

  /** Sets the item and the number needed. For another item, the list of items that count together is cleared. */
  init(id: string, need: number, { checkMoreItem }: ConsumeOptions = {}): void {
    if (!getCfgById(id)) {
      MsgManager.showMsg('Configuration not found', MsgType.RIGHT_BOTTOM);
      return;
    }
    if (id !== this.id) this.more = [];
    this.id = id;
    this.need = Number(need);
    this.more = checkMoreItem ?? this.more;
    this.updateText();
  }

  setCount(need?: number): void {
    if (need === undefined || need < 0) return;
    this.need = need;
    this.updateText();
  }

  /** Whether the player has enough items. */
  get isSatisfy(): boolean {
    return this.ownedCount >= this.need;
  }

  private get countedItemIds(): readonly string[] {
    return this.more.length ? this.more : [this.id];
  }

  /** Number of items that the player can pay with. Locked ones don't count. */
  private get ownedCount(): number {
    return this.countedItemIds.reduce((sum, id) => sum + getAllItemCountById(id, false), 0);
  }

  private updateText(): void {
    const { id, ownedCount: have, need } = this;
    const shown = `${id}: ${have}/${need}`;
    if (!id || shown === this.shown) return;
    this.shown = shown;
    const showName = () => TipsManager.showTipsDlg({ tipsData: getItemRichName(id), target: this.node });
    this.replaceChildren(
      <Row onTap={have < need && this.onShort ? () => this.onShort!(id) : showName}>
        <CostView picture={itemPicture(id)} have={have} need={need} isWorded={this.isWorded} />
      </Row>,
    );
  }
}
