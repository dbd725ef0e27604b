import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import type { Component } from '../../engine/component';
import type { Style } from '../../engine/flex';
import { touches } from '../../engine/game';
import { EdgeButton } from '../kit/edge-button';
import '../kit/icons-in-game';
import { RedPointComp } from '../red-dots/red-point-comp';
import type { ButtonEntry } from './button-entry';
import { ButtonGroup } from './button-group';

/** Buttons of a page by their positions. `undefined`: the position of "More". */
export type PageButtons = (ButtonEntry | undefined)[];

/** Ranks of buttons where something waits, and of buttons that the player uses. Buttons with a bubble have rank 0. */
const URGENT_BUTTON_RANK = 1;
const USED_BUTTON_RANK = 2;

/** Space for a page of buttons, in lines that begin at the corner of the screen. */
interface ButtonSpace {
  lines: number;
  /** Number of buttons in a line. */
  length: number;
}

/** Seconds after the first button in which the other initial buttons arrive. Later buttons are new ones. */
const INITIAL_BUTTONS_SECONDS = 5;

/**
 * Buttons that share some space, in the order of the registry, no matter which one is ready first. Buttons without room
 * are on further pages, behind "More" at the end of the first line. Buttons keep their positions, so that a tap never
 * hits another one. Only a button with a bubble, with something to claim, or that is used more often changes places
 * with a less important one of the first page. In dungeon runs, the buttons of the run come first, even if they arrive
 * late, and no other one takes their positions.
 */
export abstract class PagedButtons extends ButtonGroup {
  private page = 0;
  private readonly dot = new RedPointComp();
  /** Line and index at which each button stands. */
  private readonly buttonPositions = new Map<Component, string>();
  private used: ReadonlySet<ButtonEntry> = new Set();
  /** All buttons that have been visible, in their order. */
  private order: ButtonEntry[] = [];
  /**
   * Order for each number of lines: while a boss takes the space of one line, other buttons come forward, and return
   * afterwards.
   */
  private readonly orders = new Map<number, ButtonEntry[]>();
  /** Seconds since the first button appeared. */
  private shownSeconds = 0;
  /** The player has turned a page. From then on all buttons keep their positions, or some would be on no page. */
  private isTurned = false;
  protected readonly more = (
    <EdgeButton name="btnMore" icon="more" text="More" onTap={() => this.showNextPage()}>
      {this.dot}
    </EdgeButton>
  );

  protected abstract get buttonSpace(): ButtonSpace;

  /** Returns the style for a position in a line. */
  protected abstract styleAt(line: number, place: number): Style;

  override onLoad(): void {
    this.more.visible = false;
    this.used = new Set(this.entries.filter(({ wasUsedRecently }) => wasUsedRecently));
    super.onLoad();
    this.on.addEvent(EventType.RED_POINT_CHANGE, this.arrangeButtons, this);
  }

  override onResize(): void {
    this.arrangeButtons();
  }

  override update(seconds: number): void {
    if (this.order.length) this.shownSeconds += seconds;
  }

  protected override arrangeButtons(): void {
    const { lines, length } = this.buttonSpace;
    const places = lines * length;
    const offered = this.orderedButtons(lines);
    const isFull = offered.length > places;
    const most = Math.max(1, isFull ? places - 1 : places);
    if (this.page * most >= offered.length) this.page = 0;
    if (this.page === 0 && !GameUtils.isInstanceMap()) this.moveImportantForward(offered, most);
    const page: PageButtons = offered.slice(this.page * most, (this.page + 1) * most);
    // Only the button at the position of "More" moves to the end.
    if (isFull) page.push(...page.splice(length - 1, 1, undefined));
    this.arrangePage(page, length);
    for (const entry of this.entries) entry.button.visible = page.includes(entry);
    for (const [i, entry] of page.entries()) if (entry) this.setPosition(entry.button, i, length);
    this.more.visible = isFull;
    this.setPosition(this.more, length - 1, length);
    this.dot.forcedShow(offered.some((entry) => entry.isLit && !page.includes(entry)));
  }

  /** Lets a subclass exchange buttons of a page that need certain positions. */
  protected arrangePage(_page: PageButtons, _length: number): void {}

  protected override buttonLeadingTo({ button }: ButtonEntry): Component {
    return button.visible ? button : this.more;
  }

  private showNextPage(): void {
    // A double tap would only turn back again.
    touches.ignoreTapsOn(this.more.node);
    this.isTurned = true;
    this.page++;
    this.arrangeButtons();
  }

  private orderedButtons(lines: number): ButtonEntry[] {
    if (GameUtils.isInstanceMap()) return this.entries.filter(({ isShown }) => isShown);
    const before =
      this.isTurned || this.shownSeconds > INITIAL_BUTTONS_SECONDS ? (this.orders.get(lines) ?? this.order) : [];
    this.order = [...before, ...this.entries.filter((entry) => entry.isShown && !before.includes(entry))];
    this.orders.set(lines, this.order);
    return this.order.filter(({ isShown }) => isShown);
  }

  /**
   * Moves important buttons from other pages to the first page. Each one changes places with the last less important
   * button there.
   */
  private moveImportantForward(offered: ButtonEntry[], most: number): void {
    for (let i = most; i < offered.length; i++) {
      const rank = this.importanceRankOf(offered[i]!);
      const to = offered.findLastIndex((entry, place) => place < most && this.importanceRankOf(entry) > rank);
      if (rank > USED_BUTTON_RANK || to < 0) continue;
      const [one, other] = [offered[i]!, offered[to]!];
      for (const list of [offered, this.order]) {
        const places = [list.indexOf(one), list.indexOf(other)] as const;
        list[places[0]] = other;
        list[places[1]] = one;
      }
    }
  }

  private importanceRankOf(entry: ButtonEntry): number {
    if (entry.hasBubbleText) return 0;
    return entry.isUrgent ? URGENT_BUTTON_RANK : this.used.has(entry) ? USED_BUTTON_RANK : USED_BUTTON_RANK + 1;
  }

  private setPosition(button: Component, index: number, length: number): void {
    const [line, place] = [Math.floor(index / length), index % length];
    if (this.buttonPositions.get(button) === `${line} ${place}`) return;
    this.buttonPositions.set(button, `${line} ${place}`);
    button.style = { position: 'absolute', ...this.styleAt(line, place) };
  }
}
