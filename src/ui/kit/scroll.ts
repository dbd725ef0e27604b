import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Scroller } from '../../engine/scroll/scroller';
import { wear } from './skin';
import { SkinSprite } from './skin-sprite';

/** What a list leaves free round its rows: room for their lines, for the frame of a selected one, and for the bar. */
export const EDGE = 12;
/** What a grid leaves free for the bar in addition. */
export const BAR = 8;
const MARGIN = 14;
/** Long enough for a row that is cut off to fade, not to end. */
const FADE = 48;
/** Of the fade at each end of a strip. */
export const SIDE_FADE = 48;
/** Beyond the end, where a fade is half transparent again. */
const OVER = 2;
const SHORTEST = 40;
const CORNER = 6;
/** The bar's way on dark ground. */
const FAINT = 0.25;

/** What a scrolling content lies on, and fades into where it goes on. */
export type Ground = 'sunk' | 'page' | 'ink';

/** Shows how far a content is scrolled, and fades it out where it goes on. */
class ScrollMarks extends Component {
  private readonly fade = new SkinSprite('sunkFade');
  private readonly ring = new SkinSprite('sunkRing');
  private readonly track = new SkinSprite('track');
  private readonly thumb = new SkinSprite('thumb');
  private shownOffset?: number;
  private shownLimit?: number;
  private thumbLength = 0;
  /** The fade ends where the corners are round. */
  private corner = CORNER;
  scroller?: Scroller;

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.node.addChild(this.fade, this.ring, this.track, this.thumb);
  }

  set ground(ground: Ground) {
    this.fade.skin = `${ground}Fade`;
    this.ring.visible = ground === 'sunk';
    this.track.alpha = ground === 'ink' ? FAINT : 1;
    this.corner = ground === 'sunk' ? CORNER : 0;
  }

  onResize(width: number, height: number): void {
    this.fade.fit(width - this.corner * 2, FADE);
    this.fade.position.set(this.corner, height - FADE);
    this.ring.fit(width, height);
    this.track.fit(6, height - MARGIN * 2);
    this.track.position.set(width - 8, MARGIN);
    this.thumb.x = width - 8;
    this.shownLimit = undefined;
  }

  lateUpdate(): void {
    if (!this.scroller) return;
    const { offset, limit, room } = this.scroller.main;
    if (offset === this.shownOffset && limit === this.shownLimit) return;
    const way = this.node.height - MARGIN * 2;
    if (limit !== this.shownLimit) {
      this.track.visible = this.thumb.visible = limit > 0 && Number.isFinite(limit);
      this.thumbLength = Math.max(SHORTEST, (way * room) / (room + limit));
      this.thumb.fit(6, this.thumbLength);
    }
    this.shownOffset = offset;
    this.shownLimit = limit;
    this.fade.visible = offset < limit - 1;
    // It goes as the end comes near, so that the last row is never pale.
    this.fade.alpha = Math.min(1, (limit - offset) / FADE);
    this.thumb.y = MARGIN + (way - this.thumbLength) * Math.min(Math.max(offset / (limit || 1), 0), 1);
  }
}

/** Gives a scroller that stands by itself its ground and its bar. */
export function dressScroller(scroller: Scroller, ground: Ground): ScrollMarks {
  if (ground === 'sunk') wear(scroller, 'sunk');
  const marks = make(ScrollMarks, { scroller, ground });
  scroller.node.addChild(marks.node);
  return marks;
}

/** Fades a strip out at each end where it goes on. */
class StripFades extends Component {
  private readonly back = new SkinSprite('pageFade');
  private readonly ahead = new SkinSprite('pageFade');
  scroller?: Scroller;

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.back.rotation = Math.PI / 2;
    this.ahead.rotation = -Math.PI / 2;
    this.node.addChild(this.back, this.ahead);
  }

  set ground(ground: Ground) {
    this.back.skin = this.ahead.skin = `${ground}Fade`;
  }

  onResize(width: number, height: number): void {
    this.back.fit(height, SIDE_FADE);
    this.back.position.set(SIDE_FADE - OVER, 0);
    this.ahead.fit(height, SIDE_FADE);
    this.ahead.position.set(width - SIDE_FADE + OVER, height);
  }

  lateUpdate(): void {
    this.back.visible = this.scroller?.main.canMove(-1) ?? false;
    this.ahead.visible = this.scroller?.main.canMove(1) ?? false;
  }
}

/** Shows that there is more of a strip than fits. */
export function dressStrip(scroller: Scroller, ground: Ground): void {
  scroller.node.addChild(make(StripFades, { scroller, ground }).node);
}
