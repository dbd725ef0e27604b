/*
 * Keeps the shared top of a card popup up to date and leaves the rest to the subclass. `view`
 * places what `makeContent` returns below the top. `showCard` looks up the card and starts a
 * `redraw`, which reads the player's record, fills the top and passes card and record to `draw`.
 * Later redraws come from events on items, money, the player's level and the card itself.
 */
import { EventType } from '../../core/events/event-type';
import type { CollectionCard } from '../../core/record/login-records';
import type { Child, Component } from '../../engine/component';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Popup } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Stars } from '../../ui/kit/stars';
import { qualities, textColor } from '../../ui/kit/theme';
import { uiServices } from '../../ui/services';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { type CardRow, cardTable } from './card-tables';
import { cardRecordOf } from './cards';
import { qualityOf } from './exhibits';
import { placeName } from './sources';

/**
 * Base class of the popups about one card: item, name and stars at the top, and below them the content of the subclass.
 */
export abstract class CardDlg<Params = unknown> extends BaseDialog<Params> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /**
   * Undefined until `showCard` finds a row, and again after an unknown id; `redraw` does nothing
   * then.
   */
  protected card?: Readonly<CardRow>;
  protected readonly frame = make(Popup, {
    onClose: this.onClickCloseBtn,
    pageStyle: { alignItems: 'stretch', gap: 16, paddingHorizontal: 20 },
  });
  private readonly cell = uiServices.createItemCell();
  private readonly txtName = make(Label, { look: 'heading', fit: true });
  private readonly txtPlace = make(Label, { look: 'caption', color: textColor.vellum.muted, fit: true });
  private readonly stars = new Stars();

  view = (): Component => {
    this.frame.children = [
      <Row gap={20} style={{ paddingLeft: 8 }}>
        {this.cell}
        <Column gap={6} grow={1}>
          {[this.txtName, this.stars, this.txtPlace]}
        </Column>
      </Row>,
      this.makeContent(),
    ];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    const redraw = drawnBy(this, () => this.redraw(), {
      on: [EventType.ITEM_CHANGE, EventType.ROLE_ATTR_LEVEL_CHANGE],
      money: true,
    });
    // Kept apart from the events above because it carries a card: updates of other cards are
    // ignored, and one without a card redraws.
    this.on.addEvent(EventType.CANGPIN_UPDATE, (card) => {
      if (!card || card.uuid === this.card?.id) redraw();
    });
  }

  protected abstract makeContent(): Child;
  protected abstract draw(card: Readonly<CardRow>, record: CollectionCard): void;

  protected showCard(id = ''): void {
    this.card = cardTable.get(id);
    // The item depends on the card and not on its record, so it is set here and not in `redraw`.
    if (this.card) this.cell.init({ tempId: this.card.Equipid }, { showCount: false });
    this.redraw();
  }

  protected redraw(): void {
    const { card } = this;
    if (!card) return;
    const record = cardRecordOf(card.id);
    // At level 0 the name stands alone; at level 3 it ends in "+3".
    this.txtName.text = record.lv ? `${card.name} +${record.lv}` : card.name;
    this.txtName.color = qualities[qualityOf(card)].onVellum;
    this.txtPlace.text = `Found in ${placeName(card)}`;
    this.stars.count = record.star;
    this.draw(card, record);
  }
}
