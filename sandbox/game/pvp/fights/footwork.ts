import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { CELL, type Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Fighter } from '../../combat/fighter.ts';
import { distance } from '../../dungeon/companions/scene.ts';
import type { Character } from '../../world/beings/characters.ts';
import { inPixels } from '../../world/strolling.ts';
import { isHindered, type Scene } from './repertoire.ts';

const ARCHERS: readonly number[] = [VOCATION.MAGE, VOCATION.PRIEST, VOCATION.HUNTER];

/** Pixels to whom he strikes: where he wants to be, how near is too near, and from where on he doesn't reach him. */
const BLADE = { ideal: 120, least: 0, most: 140 };
const BOW = { ideal: 300, least: 160, most: 340 };
/** From side to side: whoever stands nearer hides him, or is hidden. */
const ROOM = 110;
/** Cells that he looks over. */
const VIEW = 4;
/** Milliseconds from one time that he gives way to the next, also from somebody who can't follow. */
const COURAGE = 8000;
const RELIEF = 5000;
/** The same that he stays in one place, and in one where he has no room. */
const PATIENCE = 4500;
const UNEASE = 1200;

const about = (ms: number): number => ms * (0.6 + 0.8 * Math.random());

/** Pixels that he goes at least and that he wants to be away from him, and how much it matters to him how far he goes. */
interface Aim {
  least: number;
  ideal: number;
  price: number;
}

/** Where somebody goes while he fights: blades go round each other, and bows keep away from them. */
export class Footwork {
  private readonly reach: typeof BLADE;
  private bravesUntil = 0;
  private staysUntil = 0;

  constructor(
    private readonly self: Character,
    private readonly isFree: (cell: Point) => boolean,
  ) {
    this.reach = ARCHERS.includes(self.role.vocation) ? BOW : BLADE;
  }

  /** Out of the reach of somebody who has come too near. Nobody runs away for ever. */
  giveWay(target: Fighter, scene: Scene): Point | undefined {
    const { now } = scene;
    const isPressed = this.distanceTo(target, now) < this.reach.least;
    if (!isPressed || now < this.bravesUntil - (isHindered(target) ? COURAGE - RELIEF : 0)) return undefined;
    this.bravesUntil = now + about(COURAGE);
    return this.choose(target, scene, { least: 2 * CELL, ideal: this.reach.ideal, price: 0 });
  }

  /** Closer, or to another place from which he reaches him as well. */
  next(target: Fighter, scene: Scene): Point | undefined {
    const { self, reach } = this;
    const { now } = scene;
    const away = this.distanceTo(target, now);
    const isNear = away <= reach.most;
    const isCramped = away < ROOM;
    if (isNear && now < this.staysUntil - (isCramped ? PATIENCE - UNEASE : 0)) return undefined;
    // He is on his way already.
    if (self.way.end > now && distance(inPixels(self.goal), inPixels(target.goal)) <= reach.most) return undefined;
    this.staysUntil = now + about(PATIENCE);
    if (!isNear) return this.choose(target, scene, { least: 0, ideal: reach.ideal, price: 0.3 });
    return this.choose(target, scene, { least: CELL, ideal: Math.max(ROOM, away), price: 1 });
  }

  private distanceTo = (target: Fighter, now: number): number =>
    distance(this.self.way.placeAt(now), inPixels(target.goal));

  private choose(target: Fighter, { now, foes, friends }: Scene, { least, ideal, price }: Aim): Point | undefined {
    const { self } = this;
    const here = self.way.placeAt(now);
    const goal = inPixels(target.goal);
    const others = [...foes, ...friends].filter((one) => one !== self && one !== target);
    const crowd = others.map((one) => inPixels(one.goal));
    const from = distance(here, goal) > VIEW * CELL ? target.goal : self.cellAt(now);
    const costOf = (place: Point) =>
      Math.abs(distance(place, goal) - ideal) +
      distance(place, here) * price +
      // Past somebody no way leads out of his reach.
      Math.max(0, this.reach.least - distance({ x: (place.x + here.x) / 2, y: (place.y + here.y) / 2 }, goal)) +
      Math.max(0, ROOM - Math.abs(place.x - goal.x)) +
      crowd.reduce((sum, one) => sum + Math.max(0, ROOM - distance(place, one)), 0) +
      // Whoever runs after somebody doesn't waver.
      Math.random() * least;
    const side = 2 * VIEW + 1;
    return Array.from({ length: side ** 2 }, (_, i) => ({
      x: from.x - VIEW + (i % side),
      y: from.y - VIEW + Math.floor(i / side),
    }))
      .filter((cell) => !self.region.grid.isBlocked(cell.x, cell.y))
      .map((cell) => ({ cell, place: inPixels(cell) }))
      .filter(({ place }) => distance(place, here) >= least)
      .map((one) => ({ ...one, cost: costOf(one.place) }))
      .sort((one, other) => one.cost - other.cost)
      .find(({ cell }) => this.isFree(cell))?.cell;
  }
}
