import { VOCATION } from '../../../../src/core/constants/codes.ts';
import { CELL_SIZE, type Point } from '../../../../src/world/geometry/thing-utils.ts';
import type { Fighter } from '../../combat/fighter.ts';
import { distance } from '../../dungeon/companions/scene.ts';
import type { Character } from '../../world/beings/characters.ts';
import { cellToPixels } from '../../world/strolling.ts';
import { isHindered, type Scene } from './skill-choice.ts';

const RANGED_CLASSES: readonly number[] = [VOCATION.MAGE, VOCATION.PRIEST, VOCATION.HUNTER];

/**
 * Distances to the target in pixels for melee and ranged fighters: the best one, the one that is too close, and the
 * range.
 */
const MELEE_DISTANCES = { ideal: 120, least: 0, most: 140 };
const RANGED_DISTANCES = { ideal: 300, least: 160, most: 340 };
/** Horizontal distance in pixels below which one figure hides the other. */
const FIGURE_WIDTH = 110;
/** Distance in cells at which positions are considered. */
const SEARCH_RADIUS = 4;
/** Average milliseconds between two retreats of a fighter: normally, and if the target is held or slowed. */
const RETREAT_INTERVAL_MS = 8000;
const RETREAT_INTERVAL_HINDERED_MS = 5000;
/** Average milliseconds that a fighter stays in one position: normally, and if two figures hide each other. */
const STAY_MS = 4500;
const STAY_CRAMPED_MS = 1200;

const randomAround = (ms: number): number => ms * (0.6 + 0.8 * Math.random());

/**
 * Preferences for the fighter's next position: the shortest distance to it, the best distance to the target (both in
 * pixels), and the weight of the distance to walk.
 */
interface MoveWish {
  least: number;
  ideal: number;
  price: number;
}

/** Chooses the positions of a fighter: melee fighters circle their target, ranged fighters keep their distance. */
export class Footwork {
  private readonly distances: typeof MELEE_DISTANCES;
  private holdsGroundUntil = 0;
  private staysUntil = 0;

  constructor(
    private readonly self: Character,
    private readonly isFree: (cell: Point) => boolean,
  ) {
    this.distances = RANGED_CLASSES.includes(self.role.vocation) ? RANGED_DISTANCES : MELEE_DISTANCES;
  }

  /**
   * Returns a position out of reach of a target who has come too close; undefined if the fighter stays. Fighters
   * retreat only now and then.
   */
  findRetreat(target: Fighter, scene: Scene): Point | undefined {
    const { now } = scene;
    const isPressed = this.distanceTo(target, now) < this.distances.least;
    if (
      !isPressed ||
      now < this.holdsGroundUntil - (isHindered(target) ? RETREAT_INTERVAL_MS - RETREAT_INTERVAL_HINDERED_MS : 0)
    )
      return undefined;
    this.holdsGroundUntil = now + randomAround(RETREAT_INTERVAL_MS);
    return this.findBestCell(target, scene, { least: 2 * CELL_SIZE, ideal: this.distances.ideal, price: 0 });
  }

  /** Returns a position closer to the target, or another position in range; undefined if the fighter stays. */
  findNextPosition(target: Fighter, scene: Scene): Point | undefined {
    const { self, distances: reach } = this;
    const { now } = scene;
    const away = this.distanceTo(target, now);
    const isNear = away <= reach.most;
    const isCramped = away < FIGURE_WIDTH;
    if (isNear && now < this.staysUntil - (isCramped ? STAY_MS - STAY_CRAMPED_MS : 0)) return undefined;
    // The fighter is already on the way to a position in range.
    if (self.path.end > now && distance(cellToPixels(self.goal), cellToPixels(target.goal)) <= reach.most)
      return undefined;
    this.staysUntil = now + randomAround(STAY_MS);
    if (!isNear) return this.findBestCell(target, scene, { least: 0, ideal: reach.ideal, price: 0.3 });
    return this.findBestCell(target, scene, { least: CELL_SIZE, ideal: Math.max(FIGURE_WIDTH, away), price: 1 });
  }

  private distanceTo = (target: Fighter, now: number): number =>
    distance(this.self.path.positionAt(now), cellToPixels(target.goal));

  private findBestCell(
    target: Fighter,
    { now, foes, friends }: Scene,
    { least, ideal, price }: MoveWish,
  ): Point | undefined {
    const { self } = this;
    const here = self.path.positionAt(now);
    const goal = cellToPixels(target.goal);
    const others = [...foes, ...friends].filter((one) => one !== self && one !== target);
    const crowd = others.map((one) => cellToPixels(one.goal));
    const from = distance(here, goal) > SEARCH_RADIUS * CELL_SIZE ? target.goal : self.cellAt(now);
    const costOf = (place: Point) =>
      Math.abs(distance(place, goal) - ideal) +
      distance(place, here) * price +
      // Avoids paths that lead past the target.
      Math.max(0, this.distances.least - distance({ x: (place.x + here.x) / 2, y: (place.y + here.y) / 2 }, goal)) +
      Math.max(0, FIGURE_WIDTH - Math.abs(place.x - goal.x)) +
      crowd.reduce((sum, one) => sum + Math.max(0, FIGURE_WIDTH - distance(place, one)), 0) +
      // Adds some chance, but not while the fighter runs after a target.
      Math.random() * least;
    const side = 2 * SEARCH_RADIUS + 1;
    return Array.from({ length: side ** 2 }, (_, i) => ({
      x: from.x - SEARCH_RADIUS + (i % side),
      y: from.y - SEARCH_RADIUS + Math.floor(i / side),
    }))
      .filter((cell) => !self.region.grid.isBlocked(cell.x, cell.y))
      .map((cell) => ({ cell, place: cellToPixels(cell) }))
      .filter(({ place }) => distance(place, here) >= least)
      .map((one) => ({ ...one, cost: costOf(one.place) }))
      .sort((one, other) => one.cost - other.cost)
      .find(({ cell }) => this.isFree(cell))?.cell;
  }
}
