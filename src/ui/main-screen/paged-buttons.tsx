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

/** The buttons of a page by their places; "More" has an empty one. */
export type Seats = (ButtonEntry | undefined)[];

/** The ranks of buttons where something waits, and of those that the player uses. Those that call him come before. */
const URGENT = 1;
const USED = 2;

/** Lines that begin at the corner of the screen. */
interface Room {
  lines: number;
  /** So many buttons stand in a line. */
  length: number;
}

/** Seconds after the first ones in which all others come that the game begins with. */
const ARRIVAL = 5;

/**
 * Buttons that share a room, by their places in the registry: whatever answers first, each stands where it stood the last
 * time. What finds no place there is on another page, behind "More", which always stands at the end of the first line.
 * Nobody's finger misses a button that has gone elsewhere: each keeps its place, but for those that give it to one that
 * calls from behind "More", or is used more. In runs what belongs to the run comes first, also when it is told late, and
 * nothing that calls takes its place.
 */
export abstract class PagedButtons extends ButtonGroup {
  private page = 0;
  private readonly dot = new RedPointComp();
  /** Where each stands. */
  private readonly places = new Map<Component, string>();
  private used: ReadonlySet<ButtonEntry> = new Set();
  /** All that have been offered. */
  private order: ButtonEntry[] = [];
  /** By the number of lines: while a boss takes the room of one, others come forward, and go back when he has gone. */
  private readonly orders = new Map<number, ButtonEntry[]>();
  /** Seconds for which there has been something to see. */
  private seen = 0;
  /** From the first other page on all keep their places, or some would be found on no page. */
  private isTurned = false;
  protected readonly more = (
    <EdgeButton name="btnMore" icon="more" text="More" onTap={() => this.turn()}>
      {this.dot}
    </EdgeButton>
  );

  protected abstract get room(): Room;

  /** Where a button stands in its line. */
  protected abstract styleAt(line: number, place: number): Style;

  override onLoad(): void {
    this.more.visible = false;
    this.used = new Set(this.entries.filter(({ isUsed }) => isUsed));
    super.onLoad();
    this.on.addEvent(EventType.RED_POINT_CHANGE, this.arrange, this);
  }

  override onResize(): void {
    this.arrange();
  }

  override update(seconds: number): void {
    if (this.order.length) this.seen += seconds;
  }

  protected override arrange(): void {
    const { lines, length } = this.room;
    const places = lines * length;
    const offered = this.inOrder(lines);
    const isFull = offered.length > places;
    const most = Math.max(1, isFull ? places - 1 : places);
    if (this.page * most >= offered.length) this.page = 0;
    if (this.page === 0 && !GameUtils.isInstanceMap()) this.letForward(offered, most);
    const page: Seats = offered.slice(this.page * most, (this.page + 1) * most);
    // Only the one that stood there goes elsewhere.
    if (isFull) page.push(...page.splice(length - 1, 1, undefined));
    this.seat(page, length);
    for (const entry of this.entries) entry.button.visible = page.includes(entry);
    for (const [i, entry] of page.entries()) if (entry) this.place(entry.button, i, length);
    this.more.visible = isFull;
    this.place(this.more, length - 1, length);
    this.dot.forcedShow(offered.some((entry) => entry.isLit && !page.includes(entry)));
  }

  /** For those that need a certain place of their page. */
  protected seat(_page: Seats, _length: number): void {}

  protected override wayTo({ button }: ButtonEntry): Component {
    return button.visible ? button : this.more;
  }

  private turn(): void {
    // A double touch would only turn back again.
    touches.mistrust(this.more.node);
    this.isTurned = true;
    this.page++;
    this.arrange();
  }

  private inOrder(lines: number): ButtonEntry[] {
    if (GameUtils.isInstanceMap()) return this.entries.filter(({ isShown }) => isShown);
    const before = this.isTurned || this.seen > ARRIVAL ? (this.orders.get(lines) ?? this.order) : [];
    this.order = [...before, ...this.entries.filter((entry) => entry.isShown && !before.includes(entry))];
    this.orders.set(lines, this.order);
    return this.order.filter(({ isShown }) => isShown);
  }

  /** What calls from another page changes places with the last one that matters less. */
  private letForward(offered: ButtonEntry[], most: number): void {
    for (let i = most; i < offered.length; i++) {
      const rank = this.rankOf(offered[i]!);
      const to = offered.findLastIndex((entry, place) => place < most && this.rankOf(entry) > rank);
      if (rank > USED || to < 0) continue;
      const [one, other] = [offered[i]!, offered[to]!];
      for (const list of [offered, this.order]) {
        const places = [list.indexOf(one), list.indexOf(other)] as const;
        list[places[0]] = other;
        list[places[1]] = one;
      }
    }
  }

  private rankOf(entry: ButtonEntry): number {
    if (entry.isCalling) return 0;
    return entry.isUrgent ? URGENT : this.used.has(entry) ? USED : USED + 1;
  }

  private place(button: Component, index: number, length: number): void {
    const [line, place] = [Math.floor(index / length), index % length];
    if (this.places.get(button) === `${line} ${place}`) return;
    this.places.set(button, `${line} ${place}`);
    button.style = { position: 'absolute', ...this.styleAt(line, place) };
  }
}
