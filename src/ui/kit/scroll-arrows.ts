import { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Scroller } from '../../engine/scroll/scroller';
import { SkinPicture } from './icon';

/** Arrows beside a strip that show in which directions there is more. */
export class ScrollArrows extends Component {
  private readonly back = make(SkinPicture, { skin: 'more', mirrored: true });
  private readonly ahead = make(SkinPicture, { skin: 'more' });
  scroller?: Scroller;

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', top: 0, bottom: 0, justifyContent: 'space-between', alignItems: 'center' };
    this.append([this.back, this.ahead]);
  }

  set tint(tint: string) {
    this.back.tint = this.ahead.tint = tint;
  }

  /** Hides an arrow by its alpha: an invisible one would leave its space to the other. */
  lateUpdate(): void {
    this.back.node.alpha = this.scroller?.mainAxis.canMove(-1) ? 1 : 0;
    this.ahead.node.alpha = this.scroller?.mainAxis.canMove(1) ? 1 : 0;
  }
}
