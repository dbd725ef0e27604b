import type { Theatre } from '../../ui/kit/showcase/theatre';
import { UISpineComp } from '../../ui/model/ui-spine-comp';

/** Positions from the back to the front, in pixels of a model. `rank`: the best mounts (0) stand in front. */
const herdPositions = [
  { rank: 3, x: -92, y: -24, size: 0.55 },
  { rank: 2, x: 2, y: -34, size: 0.55 },
  { rank: 4, x: 96, y: -22, size: -0.55 },
  { rank: 0, x: -64, y: 20, size: 0.72 },
  { rank: 1, x: 72, y: 22, size: -0.72 },
] as const;
const singlePosition = { x: 0, y: 12, size: 1 };

/** Up to five mounts on the meadow before the stable. They are shown with the small models of the world. */
export class Herd {
  private readonly figures: readonly UISpineComp[];

  constructor(theatre: Theatre) {
    theatre.isOpen = true;
    this.figures = herdPositions.map(() => UISpineComp.create(theatre.place));
  }

  /** `mounts`: names of the models, the best mounts first. */
  show(mounts: readonly string[]): void {
    for (const [i, figure] of this.figures.entries()) {
      const { rank, ...place } = herdPositions[i]!;
      const mount = mounts[rank];
      if (!mount) continue;
      const { x, y, size } = mounts.length > 1 ? place : singlePosition;
      const model = `mounts/${mount}_ride`;
      figure.node.position.set(x, y);
      figure.node.scale.set(size, Math.abs(size));
      if (figure.resId !== model) figure.play(model, 'idle');
    }
  }
}
