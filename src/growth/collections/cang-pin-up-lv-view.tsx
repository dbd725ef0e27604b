/*
 * Shows cards in a grid of cells, with a stage for the selected one and a filter for the place
 * they come from. `refresh` hands the type to the filter; the cards arrive through its `onChoose`
 * in `showCards`, which sorts them, draws them and selects the first. Selecting a cell leads
 * through `handleCardTap` to the stage. Card and player level updates run `draw` alone, so the
 * cards keep their places until the next choice.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { BaseView } from '../../ui/dialogs/base-view';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { RulesButton } from '../../ui/kit/frame';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { ShelfCell } from '../../ui/kit/showcase/shelf-cell';
import { textColor } from '../../ui/kit/theme';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { List } from '../../ui/widgets/list';
import type { CangPinView } from './cang-pin-view';
import { CardStage } from './card-stage';
import { type CardRow, GEAR_CARD_TYPE } from './card-tables';
import { sortCardItem } from './cards';
import { type CardExhibit, exhibitOf } from './exhibits';
import { PageHead } from './page-head';
import { markBeforeTextStyle, PlaceMark } from './place-mark';
import { type SourceChoice, SourceFilter } from './source-filter';

interface Params {
  type: number;
  parentComp: CangPinView;
}

const COLUMN_COUNT = 6;
const ROW_COUNT = 3;
/** Size of a cell, including the space to the next one. */
const CELL_PITCH = 111;

/** Page with all cards of a type, or only those from one place. */
export class CangPinUpLvView extends BaseView<Params> {
  private readonly dot = new RedPointComp();
  private readonly arrow = make(SkinPicture, { skin: 'down', tint: textColor.vellum.muted });
  private readonly place = new PlaceMark();
  private readonly caption = make(Button, {
    name: 'btnSource',
    size: 'small',
    style: markBeforeTextStyle,
    children: this.place,
    onTap: () => this.toggleFilter(),
  });
  private readonly count = make(Label, { look: 'heavy', color: textColor.vellum.muted });
  /**
   * The basis leaves room for three rows: 3 × 111 + 10 = 343. It neither grows nor shrinks with
   * the page.
   */
  private readonly shelf = new List<ShelfCell, CardExhibit>({
    name: 'cards',
    columns: COLUMN_COUNT,
    cell: ShelfCell,
    selectedMode: 'one',
    repeatEventSingle: true,
    style: { flexGrow: 0, flexBasis: ROW_COUNT * CELL_PITCH + 10, flexShrink: 0 },
    selectedCallBack: (_cell, index, before) => this.handleCardTap(index, before),
  });
  private readonly stage = make(CardStage, { choice: this.shelf });
  private readonly filter = make(SourceFilter, {
    onChoose: (choice) => this.showCards(choice),
    onClose: () => this.updateArrow(),
  });
  /**
   * Sorted cards of the current choice. The exhibits are made from them in the same order, so the
   * index of a cell is also an index here.
   */
  private cards: readonly Readonly<CardRow>[] = [];
  private parent?: CangPinView;

  view = () => {
    this.style = { flexGrow: 1, flexDirection: 'column', gap: 12 };
    this.caption.node.addChild(this.dot.node);
    return [
      <PageHead onBack={() => this.parent?.showList()}>
        {this.caption}
        {this.arrow}
        <Row justify="flex-end" grow={1}>
          {this.count}
        </Row>
        <Box style={{ width: 60, height: 60 }}>
          <RulesButton side={{ top: 0, right: 0 }} onTap={() => this.onRuleBtnEvent('cangpin')} />
        </Box>
      </PageHead>,
      <Column grow={1}>
        {this.stage}
        {this.filter}
      </Column>,
    ];
  };

  override onLoad(): void {
    drawnBy(this, () => this.draw(), { on: [EventType.CANGPIN_UPDATE, EventType.ROLE_ATTR_LEVEL_CHANGE] });
  }

  override refresh({ type, parentComp }: Partial<Params> = {}): void {
    this.parent = parentComp;
    this.dot.redPointIdList = [type === GEAR_CARD_TYPE ? RedPointId.cangpin_1_4 : RedPointId.cangpin10_1_4];
    this.filter.showAllCards(type ?? GEAR_CARD_TYPE);
  }

  private toggleFilter(): void {
    this.filter.toggleFilter();
    this.updateArrow();
  }

  private updateArrow(): void {
    // `filter` is unset while it is being made, and the `?.` covers an `onClose` at that time.
    this.arrow.skin = this.filter?.visible ? 'up' : 'down';
  }

  private showCards({ text, colour, cards }: SourceChoice): void {
    this.caption.text = text;
    this.place.colour = colour;
    // `sortCardItem` sorts the array it is given and returns that same array. The copy keeps the
    // order on this page unchanged if that array is sorted again.
    this.cards = [...sortCardItem(cards)];
    this.draw();
    this.shelf.scrollTo(0);
    // Deselects first, as selecting the same index again would count as a second tap.
    this.shelf.selectedId = -1;
    this.shelf.selectedId = 0;
  }

  /** Redraws the cards without sorting them again. */
  private draw(): void {
    const exhibits = this.cards.map(exhibitOf);
    const active = exhibits.filter(({ state }) => state === 'owned').length;
    this.count.text = `Active: ${active}/${exhibits.length}`;
    // Fills the grid with empty cells up to 6 × 3 = 18: 5 cards give 18 cells, and 20 cards give
    // 20.
    this.shelf.setData(exhibits, Math.max(exhibits.length, COLUMN_COUNT * ROW_COUNT));
    // The stage holds the exhibit from an earlier draw, so it gets the new one for the same card.
    const chosen = exhibits.find(({ card }) => card.id === this.stage.chosenCardId);
    if (chosen) this.stage.showCard(chosen);
  }

  /** Handles a tap on a cell. Empty cells can't be selected. A second tap on a card opens its details. */
  private handleCardTap(index: number, before: number): void {
    // Past the last card there is no entry, and the last branch goes back to the cell selected
    // before. Index -1 is the deselecting in `showCards`; without the check `index >= 0` it would
    // be undone at once.
    const exhibit = this.shelf.dataList[index];
    if (exhibit && index === before) this.stage.openDetails();
    else if (exhibit) this.stage.showCard(exhibit);
    else if (index >= 0 && before >= 0) this.shelf.selectedId = before;
  }
}
