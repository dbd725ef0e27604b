import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Column, fillParent } from '../../ui/kit/box';
import { Scene } from '../../ui/kit/scene';
import { paintNiche, STONE_HEIGHT } from './niche-art';

/** Heights in pixels of a niche for a single player, and for a team. */
export const NICHE_HEIGHT = 310;
export const TEAM_NICHE_HEIGHT = 330;
/** Pixels from the upper edge of the stone down to the figures' feet. */
const FEET_OFFSET = 11;
/** Height in pixels of the plaque, and its distance from the lower edge. */
const PLAQUE_BOX = { bottom: 6, height: STONE_HEIGHT - 32 };

/** Niche in the hall of fame, lit or dark, with a stone for the texts. */
export class Niche extends Box {
  /** Container for the figures: the point 0, 0 lies between their feet. */
  readonly place = make(Box, {
    style: { position: 'absolute', left: '50%', bottom: STONE_HEIGHT - FEET_OFFSET, width: 0, height: 0 },
  });
  readonly stone = make(Column, {
    justify: 'center',
    style: { position: 'absolute', left: 22, right: 22, ...PLAQUE_BOX },
  });
  /** Elements above everything else in the niche. */
  over?: Child;
  private readonly hall = new Scene();
  private wasLit?: boolean;

  constructor(node?: Node) {
    super(node);
    this.style = fillParent;
  }

  view = () => [this.hall, this.stone, this.place, this.over];

  set isLit(isLit: boolean) {
    if (isLit === this.wasLit) return;
    this.wasLit = isLit;
    this.hall.makeDrawing = (width, height) => paintNiche(width, height, isLit);
  }
}
