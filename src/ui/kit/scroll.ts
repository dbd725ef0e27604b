import { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import type { Scroller } from '../../engine/scroller';
import { Column } from './box';
import { SkinSprite } from './skin-sprite';

const MARGIN = 14;
const FADE = 18;
const SHORTEST = 40;

/** Shows how far a content is scrolled, and fades it out where it goes on. */
class ScrollMarks extends Component {
  private readonly fade = new SkinSprite('sunkFade');
  private readonly track = new SkinSprite('track');
  private readonly thumb = new SkinSprite('thumb');
  private shownOffset = Number.NaN;
  private shownLimit = Number.NaN;
  scroller?: Scroller;

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.node.addChild(this.fade, this.track, this.thumb);
  }

  onResize(width: number, height: number): void {
    this.fade.fit(width - 4, FADE);
    this.fade.position.set(2, height - FADE - 2);
    this.track.fit(6, height - MARGIN * 2);
    this.track.position.set(width - 10, MARGIN);
    this.thumb.x = width - 10;
    this.shownLimit = Number.NaN;
  }

  lateUpdate(): void {
    if (!this.scroller) return;
    const { offset, limit, room } = this.scroller.main;
    if (offset === this.shownOffset && limit === this.shownLimit) return;
    this.shownOffset = offset;
    this.shownLimit = limit;
    this.track.visible = this.thumb.visible = limit > 0;
    this.fade.visible = offset < limit - 1;
    const way = this.node.height - MARGIN * 2;
    const length = Math.max(SHORTEST, (way * room) / (room + limit));
    this.thumb.fit(6, length);
    this.thumb.y = MARGIN + (way - length) * Math.min(Math.max(offset / (limit || 1), 0), 1);
  }
}

/** A sunk area whose one child scrolls: a list or a scroll view. */
export class ScrollPanel extends Column {
  private readonly marks = new ScrollMarks();

  constructor(node?: Node) {
    super(node);
    this.skin = 'sunk';
    this.style = { flexGrow: 1, flexBasis: 0 };
  }

  set content(scroller: Scroller) {
    scroller.style = { flexGrow: 1, flexBasis: 0, marginVertical: 2 };
    this.marks.scroller = scroller;
    this.append([scroller, this.marks]);
  }
}
