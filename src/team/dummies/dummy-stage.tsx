import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column } from '../../ui/kit/box';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { Theatre } from '../../ui/kit/showcase/theatre';
import { UISpineComp } from '../../ui/model/ui-spine-comp';

/** Where they stand, those at the back first. */
const places = [
  { x: -236, y: -58, size: 0.86 },
  { x: 244, y: -66, size: -0.82 },
  { x: -44, y: 4, size: 1.68 },
] as const;

/** One of them near, and others like it behind. */
export class DummyStage extends Column {
  readonly plaque = new Plaque();
  private readonly theatre = make(Theatre, { isOpen: true, style: { flexGrow: 1, flexBasis: 0 } });
  private readonly figures = places.map(() => UISpineComp.create());

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
  }

  view = () => [this.theatre, this.plaque];

  onLoad(): void {
    for (const [i, { node }] of this.figures.entries()) {
      const { x, y, size } = places[i]!;
      this.theatre.easel.addChild(node);
      node.position.set(x, y);
      node.scale.set(size, Math.abs(size));
    }
  }

  show(model: string): void {
    for (const figure of this.figures) figure.play(model, 'idle');
  }
}
