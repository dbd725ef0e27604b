import { countFor, type Lasting } from '../../engine/beginning';
import type { Component } from '../../engine/component';
import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { type Appearance, appear, vanish } from './appear';
import { Column, Row } from './box';
import { swell } from './gestures';

interface Line extends Lasting {
  /** Keeps its place while what stands on it comes and goes. */
  place: Row;
  shown: Component;
  key?: string;
  age: number;
  isLeaving: boolean;
  /** Seconds that it stays beyond the others. */
  longer: number;
}

/** Seconds in which lines move up to a place that has become free. */
const GLIDE = 0.18;

/** Lines that appear below each other, wait and fade. */
export class PassingLines extends Column {
  /** Seconds that a line stays. */
  stay = 1.8;
  /** With it nothing is pushed out: new lines wait, and those on show leave after so many seconds. */
  hurry = 0;
  motion: Appearance = 'toast';
  /** The room below each line. */
  spacing = 12;
  private limit = 3;
  private readonly lines: Line[] = [];
  private readonly waiting: (() => Component)[] = [];

  constructor(node?: Node) {
    super(node);
    this.visible = false;
  }

  get most(): number {
    return this.limit;
  }

  /** So many at a time: one more pushes the oldest out. */
  set most(most: number) {
    this.limit = most;
    for (const line of this.lines.slice(0, Math.max(0, this.lines.length - most)))
      if (!line.isLeaving) this.leave(line);
    this.admit();
  }

  /** A line with the key of one that is on show isn't added: that one is shown anew. */
  show(make: () => Component, key?: string, longer = 0): void {
    const same = key === undefined ? undefined : this.lines.find((line) => line.key === key);
    const isFull = this.lines.length >= this.most;
    if (same) this.enter(same);
    else if (isFull && this.hurry) this.waiting.push(make);
    else {
      if (isFull) this.drop(this.lines[0]!);
      this.add(make(), key, longer);
    }
  }

  /** What that line says has changed: it stays as long as a new one. */
  renew(key: string): void {
    const line = this.lines.find((one) => one.key === key);
    if (!line) return;
    if (line.isLeaving) this.enter(line);
    else swell(line.shown.node);
    line.age = 0;
  }

  update(seconds: number): void {
    const stay = this.waiting.length ? this.hurry : this.stay;
    for (const line of [...this.lines]) {
      line.age += countFor(line, seconds);
      if (!line.isLeaving && line.age >= stay + line.longer) this.leave(line);
    }
  }

  /** Lets them all go, also those that wait. */
  clear(): void {
    this.waiting.length = 0;
    for (const line of this.lines) if (!line.isLeaving) this.leave(line);
  }

  private admit(): void {
    while (this.waiting.length && this.lines.length < this.most) this.add(this.waiting.shift()!());
  }

  private add(shown: Component, key?: string, longer = 0): void {
    const place = new Row();
    place.style = { paddingBottom: this.spacing };
    place.children = shown;
    this.children = place;
    const line = { place, shown, key, age: 0, frames: 0, isLeaving: false, longer };
    this.lines.push(line);
    this.visible = true;
    this.enter(line);
  }

  private enter(line: Line): void {
    line.age = line.frames = 0;
    line.isLeaving = false;
    appear(line.shown.node, this.motion);
  }

  private leave(line: Line): void {
    line.isLeaving = true;
    vanish(line.shown.node, this.motion, () => this.drop(line));
  }

  private drop(line: Line): void {
    const index = this.lines.indexOf(line);
    this.lines.splice(index, 1);
    const way = line.place.node.height;
    line.place.destroy();
    for (const { place } of this.lines.slice(index)) glideUp(place.node, way);
    this.admit();
    this.visible = this.lines.length > 0;
  }
}

function glideUp(node: Node, way: number): void {
  stopMotions(node);
  node.y += way;
  move(node).to(GLIDE, { y: 0 }, 'cubicOut').start();
}
