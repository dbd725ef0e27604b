import { Singleton } from '../../core/start/singleton';
import { TimeManager } from '../../core/time/time-manager';
import { isHurried } from '../../engine/game';
import type { DialogName } from '../dialogs/dialog-name';
import { LayerManager } from '../dialogs/layer-manager';
import { uiServices } from '../services';
import { lastTouch } from './last-touch';
import { type Moment, moments } from './moments';

interface Class {
  waitsFor: readonly Moment[];
  /** Seconds between two of them. */
  apart?: number;
  /** Seconds after which it is left out. Without a number it is never forgotten. */
  patience?: number;
}

/** How things come that open by themselves. Whoever adds one chooses its class, and opens nothing on his own. */
const classes = {
  /** It warns, ends or costs something: at once, over everything. Nothing holds it back. */
  alarm: { waitsFor: [] },
  /** It takes the screen: the player has to be free, and not in a run, where the clock goes on. */
  visitor: {
    waitsFor: ['run', 'fight', 'death', 'page', 'dialog', 'talk', 'feast', 'hint', 'finger'],
    apart: 3,
  },
  /** The same with something that nobody needs: it comes once he knows his way. */
  offer: {
    waitsFor: ['lesson', 'run', 'fight', 'death', 'page', 'dialog', 'talk', 'feast', 'hint', 'finger'],
    apart: 3,
  },
  /** What a run has brought: over everything, as soon as nobody fights. */
  find: { waitsFor: ['fight', 'fightInRun', 'death'] },
  /** A row below the player, for `askInPassing`. What it offers lies in the bag anyway. */
  question: {
    waitsFor: ['boss', 'fightInRun', 'death', 'page', 'dialog', 'talk', 'feast', 'fingerNear'],
    apart: 1,
    patience: 120,
  },
  /** A medallion or a red dot: it opens nothing. */
  notice: { waitsFor: [] },
  /** It takes no touch, and waits for what stands at its place, if it says so. */
  passing: { waitsFor: [], patience: 3 },
} as const satisfies Record<string, Class>;

export type TurnClass = keyof typeof classes;

export interface Turn {
  /** It takes the place of one with the same key that still waits. */
  key?: string;
  open(): void;
  /** While it is, others of its class wait. */
  isShown?(): boolean;
  /** Its occasion: without it others go first. */
  isDue?(): boolean;
  /** What it tells is no news any more: it never comes. */
  isOver?(): boolean;
  /** In place of all that its class waits for. */
  waitsFor?: readonly Moment[];
  /** In place of the seconds of its class. */
  patience?: number;
  /** Of several that wait the one that is worth most comes first. */
  worth?(): number;
  /** It has a clock of its own, in milliseconds of the server's: then it comes first. 0 comes before all others. */
  endsAt?: number;
}

interface Waiting {
  readonly kind: TurnClass;
  readonly turn: Turn;
  age: number;
}

/** Seconds between two looks whose turn it is. */
const LOOK = 0.2;
/** Who has waited for so many seconds needs no peace: the next gap between two enemies will do. */
const LONG = 60;

/** Brings all that opens by itself, one after the other, when the player has a hand free. */
export class Turns extends Singleton {
  private readonly waiting = new Set<Waiting>();
  /** Of each class the last one that has come, and the seconds since it has gone. */
  private readonly last = new Map<TurnClass, { turn: Turn; gone: number }>();
  private untilLook = 0;
  private timer = 0;

  override _init(): void {
    lastTouch.watch();
    this.timer = TimeManager.doLoop((seconds) => this.follow(seconds), 0);
  }

  override destroy(): void {
    lastTouch.forget();
    TimeManager.clearTimer(this.timer);
  }

  /** The function that comes back takes it off the list. */
  add(kind: TurnClass, turn: Turn): () => void {
    const before = turn.key ? [...this.waiting].find((one) => one.turn.key === turn.key) : undefined;
    if (before) this.waiting.delete(before);
    const one = { kind, turn, age: before?.age ?? 0 };
    this.waiting.add(one);
    this.callNext(kind);
    return () => void this.waiting.delete(one);
  }

  private follow(seconds: number): void {
    lastTouch.follow(seconds);
    for (const one of this.waiting) one.age += seconds;
    for (const last of this.last.values()) last.gone = last.turn.isShown?.() ? 0 : last.gone + seconds;
    this.untilLook -= seconds;
    if (this.untilLook > 0 || isHurried()) return;
    this.untilLook = LOOK;
    for (const kind of new Set([...this.waiting].map((one) => one.kind))) this.callNext(kind);
  }

  private callNext(kind: TurnClass): void {
    for (const one of this.queue(kind)) {
      const { turn, age } = one;
      const { patience = Number.POSITIVE_INFINITY }: Class = { ...classes[kind], ...turn };
      if (turn.isOver?.() || age > patience) this.waiting.delete(one);
      else if (this.waiting.has(one) && this.isFreeFor(one) && (turn.isDue?.() ?? true)) {
        this.waiting.delete(one);
        this.last.set(kind, { turn, gone: 0 });
        turn.open();
      }
    }
  }

  /** Who has a clock of his own comes first, then what is worth most, then who has waited longest. */
  private queue(kind: TurnClass): Waiting[] {
    const end = ({ turn }: Waiting) => turn.endsAt ?? Number.MAX_VALUE;
    const waiting = [...this.waiting].filter((one) => one.kind === kind);
    const worth = new Map(waiting.map((one) => [one, one.turn.worth?.() ?? 0]));
    return waiting.sort((a, b) => end(a) - end(b) || worth.get(b)! - worth.get(a)! || b.age - a.age);
  }

  private isFreeFor({ kind, turn, age }: Waiting): boolean {
    const { waitsFor, apart = 0 }: Class = classes[kind];
    const last = this.last.get(kind);
    const isTaken = kind !== 'alarm' && (last?.turn.isShown?.() || (last?.gone ?? apart) < apart);
    if (isTaken && !turn.waitsFor) return false;
    const isNow = (moment: Moment) => (moment === 'fight' && age > LONG ? uiServices.hasEnemy() : moments[moment]());
    return !(turn.waitsFor ?? waitsFor).some(isNow);
  }
}

/** Lets something come that nobody has tapped for, when its class may. */
export const takeTurn = (kind: TurnClass, turn: Turn): (() => void) => Turns.getInstance().add(kind, turn);

/** Seconds in which the answer to a tap comes. */
const ANSWER = 3;

/** For gifts that come with a tap on a page, and without one too: what he has asked for he gets at once. */
export const classOfGift = (unasked: TurnClass = 'visitor'): TurnClass =>
  (moments.page() || moments.dialog()) && lastTouch.isFresh('anywhere', ANSWER) ? 'alarm' : unasked;

/** A dialog as a turn. */
export const dialogTurn = (name: DialogName, params?: () => unknown): Turn => ({
  open: () => LayerManager.showDlgById(name, params?.()),
  isShown: () => !!LayerManager.instance?.isOpened(name),
});
