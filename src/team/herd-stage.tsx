import { make } from '../engine/make';
import type { Node } from '../engine/node';
import { Column } from '../ui/kit/box';
import { Plaque } from '../ui/kit/showcase/plaque';
import { Theatre } from '../ui/kit/showcase/theatre';
import type { QualityId } from '../ui/kit/theme';
import { UISpineComp } from '../ui/model/ui-spine-comp';

/** Positions of the figures, those at the back first. */
const figurePositions = [
  { x: -236, y: -58, size: 0.86 },
  { x: 244, y: -66, size: -0.82 },
  { x: -44, y: 4, size: 1.68 },
] as const;

/** Picture with one monster in front and two of the same kind behind it. */
export class HerdStage extends Column {
  readonly plaque = new Plaque();
  private readonly theatre = make(Theatre, { isOpen: true, style: { flexGrow: 1, flexBasis: 0 } });
  private readonly figures = figurePositions.map(() => UISpineComp.create());

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => [this.theatre, this.plaque];

  onLoad(): void {
    for (const [i, { node }] of this.figures.entries()) {
      this.theatre.easel.addChild(node);
      node.position.copyFrom(figurePositions[i]!);
    }
  }

  set mood(mood: QualityId) {
    this.theatre.mood = mood;
  }

  /** `scale`: size of these monsters compared with others. */
  show(model: string, scale = 1): void {
    for (const [i, figure] of this.figures.entries()) {
      const size = figurePositions[i]!.size * scale;
      figure.node.scale.set(size, Math.abs(size));
      figure.play(model, 'idle');
    }
  }
}
