import { move, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { circle, type Drawing } from '../kit/art/drawing';
import { Painting } from '../kit/painting';
import { color } from '../kit/theme';

/** As large as a character on maps. */
const SIZE = { width: 80, height: 120 } as const;
/** Figures are often shown larger. */
const SHARPNESS = 2;
/** Seconds that nobody needs it, in which it comes, and in which it gives way. */
const PATIENCE = 0.2;
const COME = 0.15;
const GO = 0.2;
const ALPHA = 0.5;

const fill = color.ink8;
/** In hood and cloak. */
const somebody: Drawing = [
  {
    x: SIZE.width,
    y: SIZE.height * SHARPNESS,
    scale: SHARPNESS,
    parts: [
      {
        d: 'M-7 -117Q24 -113 28 -84Q29 -68 16 -60Q27 -44 28 -18Q14 -9 0 -9T-28 -18Q-27 -44 -16 -60Q-29 -68 -28 -86Q-25 -104 -7 -117Z',
        fill,
      },
      { d: circle(-10, -6, 8, 6), fill },
      { d: circle(11, -6, 8, 6), fill },
    ],
  },
];

/** Somebody who is still on his way: who he is will be seen as soon as his model is there. */
export class Shade extends Painting {
  constructor(node?: Node) {
    super(node);
    this.makeDrawing = () => somebody;
    this.node.setSize(SIZE.width * SHARPNESS, SIZE.height * SHARPNESS);
    this.node.scale.set(1 / SHARPNESS);
    this.node.alpha = 0;
    move(this.node).delay(PATIENCE).to(COME, { alpha: ALPHA }).start();
  }

  /** Stands on the feet of the figure, which has another origin as soon as a model has been there. */
  stand(): void {
    const { x = 0, y = 0 } = this.node.parent?.pivot ?? {};
    this.node.position.set(x - SIZE.width / 2, y - SIZE.height);
  }

  /** He is there, and comes out of the dark. */
  leave(): void {
    this.stand();
    stopMotions(this.node);
    move(this.node)
      .to(GO, { alpha: 0 })
      .call(() => this.destroy())
      .start();
  }
}
