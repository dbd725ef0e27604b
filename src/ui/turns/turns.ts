import { Singleton } from '../../core/start/singleton';
import { TimeManager } from '../../core/time/time-manager';
import { hasUrgentTask } from '../../engine/game';
import type { DialogName } from '../dialogs/dialog-name';
import { LayerManager } from '../dialogs/layer-manager';
import { uiServices } from '../services';
import { lastTouch } from './last-touch';
import { type Moment, moments } from './moments';

interface TurnRules {
  waitsFor: readonly Moment[];
  /** Seconds after a dialog or message of the class was closed until the next one may open. */
  apart?: number;
  /** Seconds after which a dialog or message that still waits is dropped. `undefined`: never. */
  patience?: number;
}

/**
 * Rules for dialogs and messages that open by themselves. Each feature chooses a class for them, and never opens them
 * directly.
 */
const turnClasses = {
  /** Warnings, endings and costs: open at once, over everything. */
  alarm: { waitsFor: [] },
  /** Dialogs: the player must not be busy, nor in a dungeon run, where the clock goes on. */
  visitor: {
    waitsFor: ['run', 'fight', 'death', 'page', 'dialog', 'talk', 'feast', 'hint', 'finger'],
    apart: 3,
  },
  /** Dialogs that nobody needs: they also wait until a newcomer's first steps are over. */
  offer: {
    waitsFor: ['lesson', 'run', 'fight', 'death', 'page', 'dialog', 'talk', 'feast', 'hint', 'finger'],
    apart: 3,
  },
  /** Loot of a dungeon run: opens over everything, as soon as nobody fights. */
  find: { waitsFor: ['fight', 'fightInRun', 'death'] },
  /** Rows below the player, for `askInPassing`. The offered item is in the bag anyway. */
  question: {
    waitsFor: ['boss', 'fightInRun', 'death', 'page', 'dialog', 'talk', 'feast', 'fingerNear'],
    apart: 1,
    patience: 120,
  },
  /** Medallions and red dots, which open nothing. */
  notice: { waitsFor: [] },
  /** Messages that block no touches. They only wait if their own `waitsFor` names a situation. */
  passing: { waitsFor: [], patience: 3 },
} as const satisfies Record<string, TurnRules>;

export type TurnClass = keyof typeof turnClasses;

/** Dialog, question or message that opens by itself, as soon as the player isn't busy. */
export interface Turn {
  /** Replaces a waiting dialog or message with the same key. */
  key?: string;
  open(): void;
  /** Whether the dialog or message is open. Meanwhile, others of its class wait. */
  isShown?(): boolean;
  /** Whether this is a moment at which the dialog or message makes sense. If not, others go first. */
  isDue?(): boolean;
  /** Whether the dialog or message is outdated. Then it never opens. */
  isOver?(): boolean;
  /** Situations during which the dialog or message has to wait, in place of those of its class. */
  waitsFor?: readonly Moment[];
  /** Replaces `patience` of the class. */
  patience?: number;
  /** Value for the player: if several dialogs or messages wait, the most valuable one opens first. */
  worth?(): number;
  /** End of the offer in milliseconds of the server's clock. Offers with an end open first. 0: before all others. */
  endsAt?: number;
}

interface WaitingTurn {
  readonly kind: TurnClass;
  readonly turn: Turn;
  age: number;
}

/** Seconds between two checks of what can be opened. */
const CHECK_SECONDS = 0.2;
/** Seconds after which a dialog no longer waits for the end of a fight: the next gap between two enemies is enough. */
const LONG_WAIT_SECONDS = 60;

/** Opens dialogs and messages that come by themselves, one after the other, while the player isn't busy. */
export class Turns extends Singleton {
  private readonly waiting = new Set<WaitingTurn>();
  /** Last turn of each class, and the seconds since it was closed. */
  private readonly last = new Map<TurnClass, { turn: Turn; gone: number }>();
  private secondsToCheck = 0;
  private timer = 0;

  override _init(): void {
    lastTouch.watch();
    this.timer = TimeManager.doLoop((seconds) => this.update(seconds), 0);
  }

  override destroy(): void {
    lastTouch.forget();
    TimeManager.clearTimer(this.timer);
  }

  /** Adds a dialog or message to the queue. Returns a function that removes it. */
  queueTurn(kind: TurnClass, turn: Turn): () => void {
    const before = turn.key ? [...this.waiting].find((one) => one.turn.key === turn.key) : undefined;
    if (before) this.waiting.delete(before);
    const one = { kind, turn, age: before?.age ?? 0 };
    this.waiting.add(one);
    this.openNext(kind);
    return () => void this.waiting.delete(one);
  }

  private update(seconds: number): void {
    lastTouch.update(seconds);
    for (const one of this.waiting) one.age += seconds;
    for (const last of this.last.values()) last.gone = last.turn.isShown?.() ? 0 : last.gone + seconds;
    this.secondsToCheck -= seconds;
    if (this.secondsToCheck > 0 || hasUrgentTask()) return;
    this.secondsToCheck = CHECK_SECONDS;
    for (const kind of new Set([...this.waiting].map((one) => one.kind))) this.openNext(kind);
  }

  private openNext(kind: TurnClass): void {
    for (const one of this.waitingOf(kind)) {
      const { turn, age } = one;
      const { patience = Number.POSITIVE_INFINITY }: TurnRules = { ...turnClasses[kind], ...turn };
      if (turn.isOver?.() || age > patience) this.waiting.delete(one);
      else if (this.waiting.has(one) && this.canOpen(one) && (turn.isDue?.() ?? true)) {
        this.waiting.delete(one);
        this.last.set(kind, { turn, gone: 0 });
        turn.open();
      }
    }
  }

  /**
   * Returns the waiting dialogs and messages of a class: first those with an end, then the most valuable, then the
   * oldest.
   */
  private waitingOf(kind: TurnClass): WaitingTurn[] {
    const end = ({ turn }: WaitingTurn) => turn.endsAt ?? Number.MAX_VALUE;
    const waiting = [...this.waiting].filter((one) => one.kind === kind);
    const worth = new Map(waiting.map((one) => [one, one.turn.worth?.() ?? 0]));
    return waiting.sort((a, b) => end(a) - end(b) || worth.get(b)! - worth.get(a)! || b.age - a.age);
  }

  private canOpen({ kind, turn, age }: WaitingTurn): boolean {
    const { waitsFor, apart = 0 }: TurnRules = turnClasses[kind];
    const last = this.last.get(kind);
    const isTaken = kind !== 'alarm' && (last?.turn.isShown?.() || (last?.gone ?? apart) < apart);
    if (isTaken && !turn.waitsFor) return false;
    const isNow = (moment: Moment) =>
      moment === 'fight' && age > LONG_WAIT_SECONDS ? uiServices.hasEnemy() : moments[moment]();
    return !(turn.waitsFor ?? waitsFor).some(isNow);
  }
}

/** Opens something that the player hasn't tapped for, as soon as its class allows it. */
export const takeTurn = (kind: TurnClass, turn: Turn): (() => void) => Turns.getInstance().queueTurn(kind, turn);

/** Seconds within which the answer to a tap arrives. */
const ANSWER_WAIT_SECONDS = 3;

/**
 * Returns the class for a dialog with rewards. If the player has just tapped a page or dialog, the rewards are probably
 * the result of that tap, so the dialog opens at once. Otherwise, the class is `unasked`.
 */
export const rewardTurnClass = (unasked: TurnClass = 'visitor'): TurnClass =>
  (moments.page() || moments.dialog()) && lastTouch.isFresh('anywhere', ANSWER_WAIT_SECONDS) ? 'alarm' : unasked;

/** Returns the `Turn` of a dialog, for `takeTurn`. */
export const dialogTurn = (name: DialogName, params?: () => unknown): Turn => ({
  open: () => LayerManager.showDlgById(name, params?.()),
  isShown: () => !!LayerManager.instance?.isOpened(name),
});
