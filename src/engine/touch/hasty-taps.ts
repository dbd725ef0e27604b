import type { PointData } from 'pixi.js';
import { enterFrames, type Running } from '../frame';
import type { Node } from '../node';
import { Pressable } from './pressable';

/** Seconds in which another tap was aimed at what the last one has changed. */
const REST = 0.3;
/** The longest pause of somebody who taps in a steady rhythm. */
const RHYTHM = 0.6;
/** By then he has seen that something else lies there. */
const NOTICE = 1.2;
/** Seconds between two looks at what lies there. */
const LOOK = 0.05;
/** How far from the first one a quick second tap may land, in design pixels. */
const SCATTER = 80;

const NO_WORDS = /\(.*?\)|\P{L}/gu;

/** What a finger would touch. */
interface Aim {
  node: Node | null;
  /** Shown anew, a node means something new. */
  showings: number;
  /** So does a button with other words, also on its price, which was "Free". Its numbers may change, and what stands in brackets. */
  words: string;
}

const noAim: Aim = { node: null, showings: 0, words: '' };

function wordsOn(node: Node): string {
  if (!node.visible) return '';
  const own = node.components.map((one) => ('text' in one && typeof one.text === 'string' ? one.text : ''));
  return [...own, ...node.nodes.map(wordsOn)].join(' ');
}

function aimAt(node: Node | null): Aim {
  if (!node) return noAim;
  const words = node.getComponent(Pressable) ? wordsOn(node).replace(NO_WORDS, '') : '';
  return { node, showings: node.showings, words };
}

const isSame = (a: Aim, b: Aim): boolean => a.node === b.node && a.showings === b.showings && a.words === b.words;
/** Another one of the same kind, as the button of the next row. */
const isLike = (a: Aim, b: Aim): boolean => a.node?.label === b.node?.label && a.words === b.words;

/** Knows taps that were aimed at what lay there before: a view has closed, a row has moved up, a tip has opened. */
export class HastyTaps implements Running {
  isStarted = true;
  private time = 0;
  private looksAt = 0;
  /** Where the finger was last, and what it meant there. */
  private place?: PointData;
  private meant = noAim;
  private pressedAt = Number.NEGATIVE_INFINITY;
  /** What lies there now, and since when something else than before. */
  private seen = noAim;
  private seenAt = Number.NEGATIVE_INFINITY;
  private changedAt = Number.NEGATIVE_INFINITY;

  constructor(private readonly under: (place: PointData) => Node | null) {
    enterFrames(this);
  }

  lateUpdate(seconds: number): void {
    this.time += seconds;
    if (!this.place || this.time < this.looksAt) return;
    this.looksAt = this.time + LOOK;
    const now = aimAt(this.under(this.place));
    if (isSame(now, this.seen)) return;
    // What never stands still would else keep all taps from it.
    if (this.time - this.seenAt > REST) this.changedAt = this.time;
    this.seen = now;
    this.seenAt = this.time;
  }

  /** Whether a tap at that place does nothing now. */
  isHasty({ x, y }: PointData): boolean {
    const { place, meant, seen, time } = this;
    if (!place || Math.hypot(x - place.x, y - place.y) > SCATTER) return false;
    const now = aimAt(this.under(place));
    if (isSame(now, meant)) return false;
    // Nobody has had time to look.
    if (!isSame(now, seen)) return true;
    const age = time - this.changedAt;
    return age < REST || (age < NOTICE && time - this.pressedAt < RHYTHM && !isLike(now, meant));
  }

  /** A finger has come down there. One that was hasty still means what lay there before. */
  press(place: PointData, isHasty: boolean): void {
    this.pressedAt = this.time;
    if (!isHasty) this.aim(place);
  }

  /** The player knows what lies there now. */
  aim({ x, y }: PointData): void {
    this.place = { x, y };
    this.meant = this.seen = aimAt(this.under(this.place));
    this.seenAt = Number.NEGATIVE_INFINITY;
  }

  /** What the finger meant. */
  get target(): Node | null {
    return this.meant.node;
  }

  /** It shows something else now. */
  change(): void {
    this.meant = this.seen = { ...this.meant, showings: Number.NaN };
  }

  /** The player comes back, and looks before he taps. */
  reset(): void {
    this.place = undefined;
  }
}
