import type { Point } from '../../../../../src/world/geometry/thing-utils.ts';
import { Monster } from '../../../world/beings/monsters.ts';
import { cellToPixels } from '../../../world/strolling.ts';
import { Adventurer } from '../../adventurer.ts';
import { distanceBetween } from '../../targets.ts';
import { Boss } from '../boss.ts';
import { floor, isInRoom } from './boss-room.ts';

/** Milliseconds until a simulated player notices a dangerous area. */
const REACTION_MS = 500;

/** Simulated player who attacks as real players do, but never avoids anything. */
export class Sleeper extends Adventurer {
  protected override mayHit = () => true;

  protected get boss(): Boss {
    return [...this.region.beings].find((one) => one instanceof Boss)!;
  }
}

/** Simulated player who reacts to the boss's moves. */
export class Reader extends Sleeper {
  private seenAt = 0;
  private isLeading = false;

  protected override act(now: number): boolean {
    if (this.isWrong(this.path.positionAt(now))) this.seenAt ||= now;
    else this.seenAt = 0;
    const isAware = this.seenAt > 0 && now >= this.seenAt + REACTION_MS;
    if (isAware && this.leaveDanger(now)) return true;
    if (this.isLeading && this.path.end > now) return true;
    this.isLeading = false;
    const isActing = super.act(now);
    // The player's path to the target may lead into a dangerous area.
    if (this.path.end > now && this.isInDanger(this.path.positionAt(now + REACTION_MS))) this.leadAway(now);
    return isActing;
  }

  /**
   * Waits for the danger to pass. If there are pools, which stay on the ground, the player leads the boss to a better
   * spot.
   */
  private leadAway(now: number): void {
    this.halt(now);
    const pools = [...this.region.beings].filter(({ kind }) => kind === 'trap').map((pool) => pool.cellAt(now));
    if (!pools.length) return;
    const room = (spot: Point) => Math.min(5, ...pools.map(({ x, y }) => Math.hypot(spot.x - x, spot.y - y)));
    const here = this.cellAt(now);
    const cost = (spot: Point) => Math.hypot(spot.x - here.x, spot.y - here.y) / 3 - room(spot);
    const [best] = [...floor].sort((one, other) => cost(one) - cost(other));
    this.isLeading = true;
    this.startPath([best!], now);
  }

  private isInDanger(place: Point): boolean {
    return [...this.region.dangers].some((danger) => danger.on !== this && danger.isInside(place));
  }

  private isWrong(place: Point): boolean {
    return this.isInDanger(place) || this.boss.damageShareFrom(place) < 1;
  }

  private leaveDanger(now: number): boolean {
    if (this.path.end > now && !this.isWrong(this.path.points.at(-1)!)) return true;
    const { x, y } = this.cellAt(now);
    const prey = (this.target ?? this.boss).cellAt(now);
    const spots = Array.from({ length: 11 * 11 }, (_, i) => ({ x: x - 5 + (i % 11), y: y - 5 + Math.floor(i / 11) }));
    const cost = (spot: Point) =>
      Math.hypot(spot.x - x, spot.y - y) + Math.max(0, Math.hypot(spot.x - prey.x, spot.y - prey.y) - 1);
    const [best] = spots
      .filter((spot) => isInRoom(spot) && !this.isWrong(cellToPixels(spot)))
      .sort((one, other) => cost(one) - cost(other));
    if (best) this.startPath([best], now);
    return !!best;
  }

  /** Attacks called monsters first, and keeps the health of two paired bosses equal, so that both fall together. */
  protected override chooseTarget(now: number): Monster | undefined {
    const living = [...this.region.beings].filter((one): one is Monster => one instanceof Monster && !one.isDead);
    const rank = (one: Monster) =>
      one instanceof Boss
        ? 1e6 * (1 - one.hp / one.maxHp + Number(one.isImmune))
        : distanceBetween(this, one, now) - 1e6;
    this.target = living.sort((one, other) => rank(one) - rank(other))[0];
    return this.target;
  }
}
