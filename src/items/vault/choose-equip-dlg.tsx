/*
 * Collects pieces for an order and hands their uuids to the callback of the request. The choice
 * lives in `chosenPieces`, a set from another module that outlives the popup, so each refresh
 * clears it and fills it from the request. The tooltip's button reaches it through the
 * HUOZHAN_SELECTED event, and Quick Select adds to it directly. A change to the set has to be
 * followed by updateMarks, which brings the ticks, the count and the Confirm button in line. When
 * items change, draw looks up the pieces again and drops those that are gone.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { ItemGrid } from '../../ui/rewards/item-grid';
import { TipsBtnType } from '../../ui/tips/tips-const';
import { findPiece } from '../model/owned-items';
import type { ItemInfo } from '../model/piece';
import { chosenPieces } from '../tips/chosen-pieces';
import { ItemCell } from '../widgets/item-cell';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The player has tapped "Select" or "Cancel" in the tooltip of a piece. */
    HUOZHAN_SELECTED: [uuid: string];
  }
}

export interface ChoiceRequest {
  /** Id of the order. */
  id: string;
  /** Position of the order on the page. */
  listIndex: number;
  /** Faction that has given the order. */
  type: number;
  /** Pieces from which the player chooses. */
  list: readonly ItemInfo[];
  /** Number of pieces that the order wants. */
  max: number;
  /**
   * Uuids that are chosen at the start. Those missing from `list` are ignored.
   */
  selected?: readonly string[];
  callback: (strs: readonly string[], faction: number, id: string, max: number, listIndex: number) => void;
}

const CELL_OPTIONS = {
  btnsType: TipsBtnType.Huozhan,
  showBetter: true,
  showLock: true,
  isShowLv: true,
} as const;

/** Cell with a tick while its piece is chosen. */
class ChoiceCell extends ItemCell {
  private readonly tick = make(Icon, { icon: 'done', size: 44, style: { position: 'absolute', left: -4, bottom: -4 } });

  view = () => this.tick;

  override set selected(isChosen: boolean) {
    super.selected = isChosen;
    this.tick.visible = isChosen;
  }
}

/**
 * Popup in which the player chooses the gear for an order. A tap on a piece opens its tooltip, which has the button for
 * choosing it.
 */
export class ChooseEquipDlg extends BaseDialog<ChoiceRequest> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private items: readonly ItemInfo[] = [];
  private readonly list = new ItemGrid(
    (cell, index) => {
      // Reads `items` by position, so draw sets that field before it passes the same array to the
      // grid. A cell without an item gets no tick.
      const item = this.items[index];
      cell.selected = !!item && chosenPieces.has(item.uuid);
    },
    { mostRows: 3, makeRow: () => new ChoiceCell(), look: CELL_OPTIONS },
  );
  private readonly count = make(Label, { name: 'count', color: textColor.vellum.muted });
  private readonly note = make(Label, {
    look: 'small',
    color: textColor.vellum.muted,
    text: 'You keep the Gear until you complete the order',
  });
  private readonly empty = make(Row, {
    justify: 'center',
    style: { height: 240 },
    children: (
      <EmptyState icon="bag" text="No Gear in your bag fits this order" hint="Worn and locked Gear doesn’t count" />
    ),
  });
  private readonly btnQuick = make(Button, {
    name: 'btn0',
    text: 'Quick Select',
    grow: 1,
    onTap: () => this.chooseFirst(),
  });
  private readonly btnConfirm = make(Button, {
    name: 'btn1',
    text: 'Confirm',
    look: 'primary',
    grow: 1,
    onTap: () => this.confirm(),
    // updateMarks makes the button inactive while nothing is chosen. The text is picked at the
    // moment of the refusal, from the pieces shown by then.
    onRefuse: () => MsgManager.showText(this.items.length ? 'Select Gear' : 'No Gear in your bag fits this order'),
  });
  private readonly buttons = (
    <Row gap={22} style={{ alignSelf: 'stretch' }}>
      {[this.btnQuick, this.btnConfirm]}
    </Row>
  );
  private request?: ChoiceRequest;

  view = () => (
    <Popup title="Choose Gear" onClose={this.onClickCloseBtn}>
      {[this.count, this.list, this.empty, this.note, this.buttons]}
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.HUOZHAN_SELECTED, (uuid) => {
      // Toggles the piece: `delete` returns false if the uuid wasn't in the set, and then it is
      // added. The number isn't limited here, but in confirm.
      if (!chosenPieces.delete(uuid)) chosenPieces.add(uuid);
      this.updateMarks();
    });
    this.on.addEvent(EventType.ITEM_CHANGE, () => this.draw());
  }

  override refresh(request?: ChoiceRequest): void {
    this.request = request;
    chosenPieces.clear();
    for (const { uuid } of request?.list ?? []) if (request?.selected?.includes(uuid)) chosenPieces.add(uuid);
    this.draw();
  }

  /** Shows the current pieces: one may have been locked, or be gone. */
  private draw(): void {
    // Each uuid is looked up anew. A piece that is no longer found yields an empty array, which
    // flatMap drops.
    this.items = (this.request?.list ?? []).flatMap(({ uuid }) => findPiece(uuid) ?? []);
    // A lost piece must leave the choice too, or it would still be counted and handed to the
    // callback. JavaScript allows deleting from a Set while looping over it.
    for (const uuid of chosenPieces) if (!findPiece(uuid)) chosenPieces.delete(uuid);
    this.list.visible = this.count.visible = this.note.visible = this.btnQuick.visible = this.items.length > 0;
    this.empty.visible = !this.items.length;
    this.list.setData(this.items);
    this.updateMarks();
  }

  private chooseFirst(): void {
    const { max = 0 } = this.request ?? {};
    // With `max` 3 and five pieces, the first three in the grid's order are added. A piece that is
    // already in the set isn't counted twice.
    for (const { uuid } of this.items.slice(0, max)) chosenPieces.add(uuid);
    this.updateMarks();
  }

  private updateMarks(): void {
    this.list.updateAll();
    this.count.text = `Chosen for this order: ${chosenPieces.size}/${this.request?.max ?? 0}`;
    this.btnConfirm.active = chosenPieces.size > 0;
  }

  private confirm(): void {
    if (!this.request) return;
    const { callback, type, id, max, listIndex } = this.request;
    // Fewer pieces than wanted are accepted: with `max` 3, two pass and four are refused. The
    // popup then stays open, so that the player can correct the choice.
    if (chosenPieces.size > max) {
      MsgManager.showText(`Selected quantity exceeds order requirement! Required: ${max}`);
      return;
    }
    // Passes a copy, as the shared set is cleared at the next refresh.
    callback([...chosenPieces], type, id, max, listIndex);
    this.close();
  }
}
