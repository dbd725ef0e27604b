/*
 * Shows four horizontal lists: a long strip, a short one, one with a card per page, and a strip of
 * prizes that scrolls by itself. The three strips of items share stripOptions and differ in the
 * flags added to it. The buttons below the pages go through turn, and the page label follows
 * through the list's page change event. The prize strip scrolls slowly while the page is enabled,
 * and draw sends it at high speed to a random prize.
 */
import { make } from '../../src/engine/make';
import type { Node } from '../../src/engine/node';
import { Column, Row } from '../../src/ui/kit/box';
import { Button } from '../../src/ui/kit/button';
import { type CellContent, ItemCell } from '../../src/ui/kit/item-cell';
import { Label } from '../../src/ui/kit/label';
import { Heading } from '../../src/ui/kit/panel';
import { gap, textColor } from '../../src/ui/kit/theme';
import { List } from '../../src/ui/widgets/list';
import { items } from '../items';
import type { Page } from '../page';

/**
 * Sets both the length of the prize strip and the range of the draw, which have to agree for each
 * drawn index to have a cell.
 */
const PRIZE_COUNT = 9;
const IDLE_SPEED = 20;
const SPIN_SPEED = 2000;
const stripOptions = {
  horizontal: true,
  gap: gap.cells,
  cell: ItemCell,
  // The item may be missing, and null then empties the cell.
  renderCallback: (cell: ItemCell, _index: number, item?: CellContent) => {
    cell.content = item ?? null;
  },
  style: { height: 126 },
};
const places = ['Fernhollow', 'The crypt', 'Moonwatch', 'Old mill', 'Salt road', 'Giant’s stair', 'Ember gate'];

/** Card in a list that shows one card at a time. */
class Place extends Column {
  private readonly title = make(Label, { look: 'heading' });

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.justify = 'center';
    this.align = 'center';
    // The title already exists here, because field initialisers run as soon as super returns.
    this.append(this.title);
  }

  /**
   * The list of places has no renderCallback, so a name reaches its card through this setter. A
   * missing name clears the title.
   */
  set dataSource(name: string | undefined) {
    this.title.text = name ?? '';
  }
}

/** Horizontal lists. */
class Strips extends Column {
  private readonly things = new List<ItemCell, CellContent>({ ...stripOptions, name: 'things', selectedMode: 'one' });
  private readonly few = new List<ItemCell, CellContent>({
    ...stripOptions,
    name: 'few',
    lackCenter: true,
    lackSlide: true,
  });
  private readonly pages = new List({
    name: 'places',
    horizontal: true,
    cell: Place,
    pageNum: 1,
    gap: 24,
    // The arrow function looks up tellPage when the event comes, and keeps this bound to the page.
    pageChangeEvent: () => this.tellPage(),
    style: { height: 148 },
  });
  private readonly page = make(Label, { color: textColor.vellum.muted });
  private readonly prizes = new List<ItemCell, CellContent>({ ...stripOptions, name: 'prizes', cyclic: true });
  private readonly prize = make(Label, { color: textColor.vellum.muted, text: 'What will it be?' });
  private readonly btnDraw = make(Button, { text: 'Draw', look: 'primary', onTap: () => this.draw() });

  view = () => {
    this.gap = 16;
    this.things.setData(items);
    this.few.setData(items.slice(3, 6));
    this.pages.setData(places);
    this.prizes.setData(items.slice(0, PRIZE_COUNT));
    // Writes the first page number by hand, so the label has a text before anyone turns a page.
    this.tellPage();
    return [
      <Heading text="A strip" />,
      this.things,
      <Heading text="Too few to fill it" />,
      this.few,
      <Heading text="Pages">{this.page}</Heading>,
      this.pages,
      <Row gap={24}>
        <Button text="Back" grow={1} onTap={() => this.turn(-1)} />
        <Button text="Next" grow={1} onTap={() => this.turn(1)} />
      </Row>,
      <Heading text="Treasure hunt">{this.prize}</Heading>,
      this.prizes,
      this.btnDraw,
    ];
  };

  /**
   * Paired with onDisable, so the strip doesn't go on scrolling while the page is disabled.
   */
  onEnable(): void {
    this.prizes.startAutoScroll(IDLE_SPEED);
  }

  onDisable(): void {
    this.prizes.stopAutoScroll();
  }

  /**
   * curPageNum counts from 0, so the first of the seven places reads '1 / 7'.
   */
  private tellPage(): void {
    this.page.text = `${this.pages.curPageNum + 1} / ${places.length}`;
  }

  /**
   * way is -1 for back and 1 for next: from page 2, next asks for page 3. The target isn't limited
   * here, which leaves the ends to the list.
   */
  private turn(way: number): void {
    this.pages.skipPage(this.pages.curPageNum + way, 0.3);
  }

  /**
   * The winner is chosen before the strip moves, and the scrolling merely leads to it. The button
   * stays inactive until the callback runs, so a second draw can't start during the first.
   */
  private draw(): void {
    // Math.random stays below 1, so the result lies between 0 and 8. A value of 0.5 gives 4.5,
    // rounded down to 4, and the player reads 'Number 5!'.
    const won = Math.floor(Math.random() * PRIZE_COUNT);
    this.btnDraw.active = false;
    this.prize.text = '…';
    this.prizes.startAutoScroll(SPIN_SPEED, 1, won, () => {
      this.prize.text = `Number ${won + 1}!`;
      this.prizes.selectedId = won;
      this.btnDraw.active = true;
      this.scheduleOnce(() => this.prizes.startAutoScroll(IDLE_SPEED), 2);
    });
  }
}

export const page: Page = { title: 'Strips', place: 11, make: () => <Strips /> };
