import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Column, whole } from '../../ui/kit/box';
import { Scene } from '../../ui/kit/scene';
import { niche, STONE } from './niche-art';

/** Of a niche for one, and of the vault for a party. */
export const NICHE = 318;
export const VAULT = 330;
/** Below the upper edge of the stone, where feet stand. */
const FEET = 11;
/** Of the plaque, from the lower edge. */
const PLAQUE = { bottom: 6, height: STONE - 32 };

/** A place in the hall, in the light or dark, with a stone on which it says whose it is. */
export class Niche extends Box {
  /** Whoever stands there: his feet are at 0, 0, in the middle. */
  readonly place = make(Box, {
    style: { position: 'absolute', left: '50%', bottom: STONE - FEET, width: 0, height: 0 },
  });
  readonly stone = make(Column, {
    justify: 'center',
    style: { position: 'absolute', left: 22, right: 22, ...PLAQUE },
  });
  /** Lies over all else. */
  over?: Child;
  private readonly hall = new Scene();
  private wasLit?: boolean;

  constructor(node?: Node) {
    super(node);
    this.style = whole;
  }

  view = () => [this.hall, this.stone, this.place, this.over];

  set isLit(isLit: boolean) {
    if (isLit === this.wasLit) return;
    this.wasLit = isLit;
    this.hall.makeDrawing = (width, height) => niche(width, height, isLit);
  }
}
