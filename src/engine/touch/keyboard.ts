import { enterFrames, leaveFrames } from '../frame';
import { getRenderer, stage } from '../game';
import type { Node } from '../node';
import { screen } from '../screen';

/** Stays in sight below the field: mostly the edge of the dialog. */
const MARGIN = 44;
/** Seconds until a phone has surely taken its keyboard away. */
const LEAVING = 0.6;
/** How fast the game slides: the part of the way that is left shrinks by e so many times a second. */
const HASTE = 20;

/**
 * Phones lay their keyboard over the page, or make the page lower by as much. The game keeps its size in both cases and
 * slides up until the player sees what he writes.
 */
class Keyboard {
  private field?: Node;
  /** The screen stays where it is and makes room by itself. */
  private isFixed = false;
  /** Gives the game the size of its page again. */
  private letGo?: () => void;
  private idle = 0;
  private readonly frames = { isStarted: true, lateUpdate: (seconds: number) => this.slide(seconds) };

  /** How much of the game it covers from below, for the screen that makes room by itself. */
  get covered(): number {
    return this.field && this.isFixed ? Math.max(0, screen.height - inSight().bottom) : 0;
  }

  /** The player writes there. */
  open(field: Node, isFixed = false): void {
    this.field = field;
    this.isFixed = isFixed;
    this.letGo ??= holdSize();
    enterFrames(this.frames);
  }

  close(field: Node): void {
    if (this.field !== field) return;
    this.field = undefined;
    this.idle = 0;
  }

  private slide(seconds: number): void {
    this.idle += seconds;
    const goal = this.field && !this.isFixed ? wayFor(this.field) : 0;
    const left = (stage.y + goal) * Math.exp(-HASTE * seconds);
    stage.y = Math.abs(left) < 0.5 ? -goal : left - goal;
    if (this.field || this.idle < LEAVING) return;
    this.letGo?.();
    this.letGo = undefined;
    stage.y = 0;
    leaveFrames(this.frames);
  }
}

export const keyboard = new Keyboard();

/** Keeps the game as large as it is, whatever becomes of the page. */
function holdSize(): () => void {
  const host = getRenderer()!.canvas.parentElement!;
  const { width, height, maxWidth } = host.style;
  Object.assign(host.style, {
    width: `${host.clientWidth}px`,
    height: `${host.clientHeight}px`,
    maxWidth: 'none',
  });
  const release = () => {
    window.removeEventListener('orientationchange', release);
    Object.assign(host.style, { width, height, maxWidth });
  };
  // The other way round it needs another size at once.
  window.addEventListener('orientationchange', release);
  return release;
}

/** The part of the game that the player sees. */
function inSight(): { top: number; bottom: number } {
  const page = getRenderer()!.canvas.getBoundingClientRect();
  const { offsetTop, height } = window.visualViewport ?? { offsetTop: 0, height: window.innerHeight };
  const top = (offsetTop - page.top) / screen.scale;
  return { top, bottom: top + height / screen.scale };
}

/** How far up the stage has to be for a field to be seen, whole or at least from its top on. */
function wayFor(field: Node): number {
  const { top, bottom } = inSight();
  const start = field.toGlobal({ x: 0, y: 0 }).y - stage.y;
  const covered = Math.max(0, screen.height - bottom);
  const way = Math.min(start + field.height + MARGIN - bottom, covered, start - top - MARGIN);
  return Math.max(0, Math.round(way));
}
