import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Scroller } from '../../engine/scroll/scroller';
import { setSkin } from './skin';
import { SkinSprite } from './skin-sprite';

/**
 * Pixels that a list leaves free around its rows: for their outlines, the frame of a selected row, and the scroll bar.
 */
export const SCROLL_PADDING = 12;
/** Additional pixels that a grid leaves free for the scroll bar. */
export const SCROLL_BAR_SPACE = 8;
const SCROLL_BAR_MARGIN = 14;
/** Height of the fade at the end of a list: a row that is cut off fades out instead of ending. */
const FADE_HEIGHT = 48;
/** Width of the fade at each end of a strip. */
export const SIDE_FADE_WIDTH = 48;
/** Pixels by which a fade reaches beyond the end, as its last pixels are half transparent again. */
const FADE_OVERLAP = 2;
const MIN_THUMB_LENGTH = 40;
const CORNER_INSET = 6;
/** Alpha of the scroll bar's track on a dark background. */
const DARK_TRACK_ALPHA = 0.25;

/** Background of a scroll view, into which the content fades where it continues. */
export type ScrollGround = 'sunk' | 'page' | 'ink';

/** Scroll bar of a scroll view, and the fade at its lower end while there is more. */
class ScrollMarks extends Component {
  private readonly fade = new SkinSprite('sunkFade');
  private readonly ring = new SkinSprite('sunkRing');
  private readonly track = new SkinSprite('track');
  private readonly thumb = new SkinSprite('thumb');
  private shownOffset?: number;
  private shownLimit?: number;
  private thumbLength = 0;
  /** Pixels by which the fade is shorter at both ends, as the corners are round. */
  private corner = CORNER_INSET;
  scroller?: Scroller;

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.node.addChild(this.fade, this.ring, this.track, this.thumb);
  }

  set ground(ground: ScrollGround) {
    this.fade.skin = `${ground}Fade`;
    this.ring.visible = ground === 'sunk';
    this.track.alpha = ground === 'ink' ? DARK_TRACK_ALPHA : 1;
    this.corner = ground === 'sunk' ? CORNER_INSET : 0;
  }

  onResize(width: number, height: number): void {
    this.fade.fit(width - this.corner * 2, FADE_HEIGHT);
    this.fade.position.set(this.corner, height - FADE_HEIGHT);
    this.ring.fit(width, height);
    this.track.fit(6, height - SCROLL_BAR_MARGIN * 2);
    this.track.position.set(width - 8, SCROLL_BAR_MARGIN);
    this.thumb.x = width - 8;
    this.shownLimit = undefined;
  }

  lateUpdate(): void {
    if (!this.scroller) return;
    const { offset, limit, room } = this.scroller.mainAxis;
    if (offset === this.shownOffset && limit === this.shownLimit) return;
    const way = this.node.height - SCROLL_BAR_MARGIN * 2;
    if (limit !== this.shownLimit) {
      this.track.visible = this.thumb.visible = limit > 0 && Number.isFinite(limit);
      this.thumbLength = Math.max(MIN_THUMB_LENGTH, (way * room) / (room + limit));
      this.thumb.fit(6, this.thumbLength);
    }
    this.shownOffset = offset;
    this.shownLimit = limit;
    this.fade.visible = offset < limit - 1;
    // The fade disappears as the end comes near, so that the last row is never pale.
    this.fade.alpha = Math.min(1, (limit - offset) / FADE_HEIGHT);
    this.thumb.y = SCROLL_BAR_MARGIN + (way - this.thumbLength) * Math.min(Math.max(offset / (limit || 1), 0), 1);
  }
}

/** Adds a background, a scroll bar and a fade to a scroll view. */
export function addScrollMarks(scroller: Scroller, ground: ScrollGround): ScrollMarks {
  if (ground === 'sunk') setSkin(scroller, 'sunk');
  const marks = make(ScrollMarks, { scroller, ground });
  scroller.node.addChild(marks.node);
  return marks;
}

/** Fades at the ends of a strip, visible while there is more in that direction. */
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

  set ground(ground: ScrollGround) {
    this.back.skin = this.ahead.skin = `${ground}Fade`;
  }

  onResize(width: number, height: number): void {
    this.back.fit(height, SIDE_FADE_WIDTH);
    this.back.position.set(SIDE_FADE_WIDTH - FADE_OVERLAP, 0);
    this.ahead.fit(height, SIDE_FADE_WIDTH);
    this.ahead.position.set(width - SIDE_FADE_WIDTH + FADE_OVERLAP, height);
  }

  lateUpdate(): void {
    this.back.visible = this.scroller?.mainAxis.canMove(-1) ?? false;
    this.ahead.visible = this.scroller?.mainAxis.canMove(1) ?? false;
  }
}

/** Adds fades to the ends of a strip. */
export function addStripFades(scroller: Scroller, ground: ScrollGround): void {
  scroller.node.addChild(make(StripFades, { scroller, ground }).node);
}
