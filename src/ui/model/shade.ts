import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { circle, type Drawing } from '../kit/art/drawing';
import { Painting } from '../kit/painting';
import { color } from '../kit/theme';

/** Size of a character on maps. */
const FIGURE_SIZE = { width: 80, height: 120 } as const;
/** Resolution of the drawing, as figures are often shown larger than on maps. */
const DRAWING_RESOLUTION = 2;
/** Seconds before the shade appears, in which it fades in, and in which it fades out. */
const SHADE_DELAY_SECONDS = 0.2;
const FADE_IN_SECONDS = 0.15;
const FADE_OUT_SECONDS = 0.2;
const SHADE_ALPHA = 0.5;

const shadeColour = color.ink8;
/** Figure in hood and cloak. */
const hoodedFigure: Drawing = [
  {
    x: FIGURE_SIZE.width,
    y: FIGURE_SIZE.height * DRAWING_RESOLUTION,
    scale: DRAWING_RESOLUTION,
    parts: [
      {
        d: 'M-7 -117Q24 -113 28 -84Q29 -68 16 -60Q27 -44 28 -18Q14 -9 0 -9T-28 -18Q-27 -44 -16 -60Q-29 -68 -28 -86Q-25 -104 -7 -117Z',
        fill: shadeColour,
      },
      { d: circle(-10, -6, 8, 6), fill: shadeColour },
      { d: circle(11, -6, 8, 6), fill: shadeColour },
    ],
  },
];

/** Dark figure in place of a character whose model is still loading. */
export class Shade extends Painting {
  constructor(node?: Node) {
    super(node);
    this.makeDrawing = () => hoodedFigure;
    this.node.setSize(FIGURE_SIZE.width * DRAWING_RESOLUTION, FIGURE_SIZE.height * DRAWING_RESOLUTION);
    this.node.scale.set(1 / DRAWING_RESOLUTION);
    this.node.alpha = 0;
    animate(this.node).delay(SHADE_DELAY_SECONDS).to(FADE_IN_SECONDS, { alpha: SHADE_ALPHA }).start();
  }

  /** Places the shade on the feet of the figure, whose origin changes as soon as a model has been loaded. */
  placeOnFeet(): void {
    const { x = 0, y = 0 } = this.node.parent?.pivot ?? {};
    this.node.position.set(x - FIGURE_SIZE.width / 2, y - FIGURE_SIZE.height);
  }

  /** Fades the shade out, as the model is there. */
  fadeOut(): void {
    this.placeOnFeet();
    stopMotions(this.node);
    animate(this.node)
      .to(FADE_OUT_SECONDS, { alpha: 0 })
      .call(() => this.destroy())
      .start();
  }
}
