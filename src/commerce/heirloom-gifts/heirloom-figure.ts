import { Node } from '../../engine/node';
import { Floating } from '../../growth/collections/floating';
import { swell } from '../../ui/kit/animations';
import type { RingFigure } from '../../ui/kit/showcase/ring';

const BACKGROUND_FIGURE_ALPHA = 0.62;

/** Picture of an heirloom in the ring. All but the one in front are dimmed. */
export class HeirloomFigure implements RingFigure {
  readonly node = new Node('heirloom');
  private readonly floating = new Floating();
  readonly body = this.floating.node;

  constructor(picture: string) {
    this.floating.src = picture;
    this.node.addChild(this.body);
  }

  playAction(): void {
    swell(this.body);
  }

  handleRingTurn(isFirst: boolean): void {
    this.body.alpha = isFirst ? 1 : BACKGROUND_FIGURE_ALPHA;
  }
}
