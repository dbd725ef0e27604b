import { addFrameListener, removeFrameListener } from '../frame';
import { getRenderer, stage } from '../game';
import type { Node } from '../node';
import { screen } from '../screen';

/** Design pixels above and below the field that stay visible, mostly for the edge of the dialog. */
const FIELD_MARGIN = 44;
/** Seconds after which a phone has surely closed its keyboard. */
const KEYBOARD_CLOSING_SECONDS = 0.6;
/** Speed at which the game slides: the remaining distance shrinks by the factor e this many times a second. */
const SLIDE_SPEED = 20;

/**
 * Slides the game up until the player sees the field in which he types. Phones lay their keyboard over the page, or
 * make the page lower by as much. The game keeps its size in both cases.
 */
class Keyboard {
  private field?: Node;
  /** The game doesn't slide: the open dialog makes room by itself. */
  private isFixed = false;
  /** Lets the game follow the size of the page again. */
  private releaseSize?: () => void;
  private secondsSinceClose = 0;
  private readonly frames = { isStarted: true, lateUpdate: (seconds: number) => this.updateSlide(seconds) };

  /**
   * Height of the lower part of the game that the keyboard covers, for a dialog that makes room by itself. Otherwise 0.
   */
  get coveredHeight(): number {
    return this.field && this.isFixed ? Math.max(0, screen.height - visibleRange().bottom) : 0;
  }

  /** Called when the player begins to type in a field. */
  open(field: Node, isFixed = false): void {
    this.field = field;
    this.isFixed = isFixed;
    this.releaseSize ??= holdCurrentSize();
    addFrameListener(this.frames);
  }

  close(field: Node): void {
    if (this.field !== field) return;
    this.field = undefined;
    this.secondsSinceClose = 0;
  }

  private updateSlide(seconds: number): void {
    this.secondsSinceClose += seconds;
    const goal = this.field && !this.isFixed ? slideDistanceFor(this.field) : 0;
    const left = (stage.y + goal) * Math.exp(-SLIDE_SPEED * seconds);
    stage.y = Math.abs(left) < 0.5 ? -goal : left - goal;
    if (this.field || this.secondsSinceClose < KEYBOARD_CLOSING_SECONDS) return;
    this.releaseSize?.();
    this.releaseSize = undefined;
    stage.y = 0;
    removeFrameListener(this.frames);
  }
}

export const keyboard = new Keyboard();

/** Keeps the game at its current size, even if the page changes. Returns a function that ends this. */
function holdCurrentSize(): () => void {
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
  // After the phone has been turned, the game needs its new size at once.
  window.addEventListener('orientationchange', release);
  return release;
}

/** Top and bottom of the part of the game that the player sees, in design pixels. */
function visibleRange(): { top: number; bottom: number } {
  const page = getRenderer()!.canvas.getBoundingClientRect();
  const { offsetTop, height } = window.visualViewport ?? { offsetTop: 0, height: window.innerHeight };
  const top = (offsetTop - page.top) / screen.scale;
  return { top, bottom: top + height / screen.scale };
}

/** Distance by which the stage has to slide up so that the player sees the whole field, or at least its top. */
function slideDistanceFor(field: Node): number {
  const { top, bottom } = visibleRange();
  const start = field.toGlobal({ x: 0, y: 0 }).y - stage.y;
  const covered = Math.max(0, screen.height - bottom);
  const way = Math.min(start + field.height + FIELD_MARGIN - bottom, covered, start - top - FIELD_MARGIN);
  return Math.max(0, Math.round(way));
}
