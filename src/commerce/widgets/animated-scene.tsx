import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { circle, type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';
import { Box, fillParent } from '../../ui/kit/box';
import { insideFrame } from '../../ui/kit/poster';
import { Scene } from '../../ui/kit/scene';
import { UISpineComp } from '../../ui/model/ui-spine-comp';

interface Actor {
  model: string;
  /** Position as a fraction of the width. */
  x: number;
  up: number;
  scale: number;
  looksLeft?: boolean;
}

/** Background with hills, whose colours can be chosen. */
export interface HillColors {
  sky: readonly string[];
  hill: string;
  ground: string;
  /** Position of the sun as a fraction of the width. */
  sun?: number;
  /** Pixels by which the ground is raised in a tall scene. */
  rise?: number;
}

/** Scene with models in front of a background: the address of a picture, a drawing, or hills. */
export interface SceneOptions {
  place: string | HillColors | ((width: number, height: number) => Drawing);
  actors: readonly Actor[];
}

const drawHills =
  ({ sky, hill, ground, sun = 0.78, rise = 0 }: HillColors) =>
  (width: number, height: number): Drawing => {
    const foot = height - rise;
    return [
      { d: rect(0, 0, width, height), fill: verticalGradient(0, height, ...sky) },
      { d: raysPath(width * sun, height * 0.62, 16, width), fill: '#FFFFFF', alpha: 0.16 },
      { d: circle(width * sun, height * 0.5, 104), fill: '#FFF6D6', alpha: 0.42 },
      {
        d: `M0 ${foot - 62}Q${width * 0.2} ${foot - 104} ${width * 0.44} ${foot - 62}T${width} ${foot - 84}V${height}H0Z`,
        fill: hill,
      },
      {
        d: `M0 ${foot - 26}Q${width * 0.36} ${foot - 44} ${width * 0.6} ${foot - 44}T${width} ${foot - 72}V${height}H0Z`,
        fill: ground,
      },
    ];
  };

/** Small scene with animated models, for the head of a dialog. */
export class AnimatedScene extends Box {
  private actors: SceneOptions['actors'] = [];
  private figures: readonly UISpineComp[] = [];

  constructor(node?: Node) {
    super(node);
    this.style = { flexDirection: 'column' };
  }

  set play({ place, actors }: SceneOptions) {
    this.actors = actors;
    this.figures = actors.map(({ model }) => {
      const figure = new UISpineComp();
      figure.play(model, 'idle');
      return figure;
    });
    const ground =
      typeof place === 'string' ? (
        [<Image src={place} fit="cover" style={insideFrame} />, <Box skin="window" style={fillParent} />]
      ) : (
        <Scene makeDrawing={typeof place === 'function' ? place : drawHills(place)} />
      );
    this.replaceChildren([ground, ...this.figures]);
    this.onResize(this.node.width, this.node.height);
  }

  override onResize(width: number, height: number): void {
    for (const [i, { x, up, scale, looksLeft }] of this.actors.entries()) {
      const { node } = this.figures[i]!;
      node.position.set(width * x, height - up);
      node.scale.set(looksLeft ? -scale : scale, scale);
    }
  }
}
