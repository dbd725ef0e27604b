import type { Component } from '../../engine/component';
import { limitStartSeconds, type TimedProcess } from '../../engine/limit-start-seconds';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { swell } from './animations';
import { appear, type TransitionName, vanish } from './appear';
import { Column, Row } from './box';

interface PassingLine extends TimedProcess {
  /** Row that keeps the position of the line while its content appears and disappears. */
  place: Row;
  shown: Component;
  key?: string;
  age: number;
  isLeaving: boolean;
  /** Seconds that the line stays longer than the others. */
  longer: number;
}

/** Seconds in which lines move up into free space. */
const GLIDE_SECONDS = 0.18;

/** Messages that appear below each other, stay for a while and fade. */
export class PassingLines extends Column {
  /** Seconds for which a line stays. */
  stay = 1.8;
  /**
   * If set, a new line waits until there is space, instead of replacing the oldest one. While lines wait, the visible
   * ones only stay for this many seconds.
   */
  hurry = 0;
  motion: TransitionName = 'toast';
  /** Pixels below each line. */
  spacing = 12;
  private limit = 3;
  private readonly lines: PassingLine[] = [];
  private readonly waiting: (() => Component)[] = [];

  constructor(node?: Node) {
    super(node);
    this.visible = false;
  }

  get most(): number {
    return this.limit;
  }

  /** Maximum number of lines at a time. One more replaces the oldest. */
  set most(most: number) {
    this.limit = most;
    for (const line of this.lines.slice(0, Math.max(0, this.lines.length - most)))
      if (!line.isLeaving) this.hideLine(line);
    this.addWaitingLines();
  }

  /** Adds a line, or shows the line with the same key again if it is still visible. */
  show(make: () => Component, key?: string, longer = 0): void {
    const same = key === undefined ? undefined : this.lines.find((line) => line.key === key);
    const isFull = this.lines.length >= this.most;
    if (same) this.showLine(same);
    else if (isFull && this.hurry) this.waiting.push(make);
    else {
      if (isFull) this.removeLine(this.lines[0]!);
      this.addLine(make(), key, longer);
    }
  }

  /** Restarts the time of a line whose text has changed. */
  renewLine(key: string): void {
    const line = this.lines.find((one) => one.key === key);
    if (!line) return;
    if (line.isLeaving) this.showLine(line);
    else swell(line.shown.node);
    line.age = 0;
  }

  update(seconds: number): void {
    const stay = this.waiting.length ? this.hurry : this.stay;
    for (const line of [...this.lines]) {
      line.age += limitStartSeconds(line, seconds);
      if (!line.isLeaving && line.age >= stay + line.longer) this.hideLine(line);
    }
  }

  /** Hides all lines, and drops those that wait. */
  clear(): void {
    this.waiting.length = 0;
    for (const line of this.lines) if (!line.isLeaving) this.hideLine(line);
  }

  private addWaitingLines(): void {
    while (this.waiting.length && this.lines.length < this.most) this.addLine(this.waiting.shift()!());
  }

  private addLine(shown: Component, key?: string, longer = 0): void {
    const place = new Row();
    place.style = { paddingBottom: this.spacing };
    place.children = shown;
    this.children = place;
    const line = { place, shown, key, age: 0, frames: 0, isLeaving: false, longer };
    this.lines.push(line);
    this.visible = true;
    this.showLine(line);
  }

  private showLine(line: PassingLine): void {
    line.age = line.frames = 0;
    line.isLeaving = false;
    appear(line.shown.node, this.motion);
  }

  private hideLine(line: PassingLine): void {
    line.isLeaving = true;
    vanish(line.shown.node, this.motion, () => this.removeLine(line));
  }

  private removeLine(line: PassingLine): void {
    const index = this.lines.indexOf(line);
    this.lines.splice(index, 1);
    const way = line.place.node.height;
    line.place.destroy();
    for (const { place } of this.lines.slice(index)) glideUp(place.node, way);
    this.addWaitingLines();
    this.visible = this.lines.length > 0;
  }
}

function glideUp(node: Node, way: number): void {
  stopMotions(node);
  node.y += way;
  animate(node).to(GLIDE_SECONDS, { y: 0 }, 'cubicOut').start();
}
