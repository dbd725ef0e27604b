import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { AStarPath } from '../../../../src/world/grid/a-star-path.ts';
import { isOpenTo, type RareBoss as Rare, rareBosses } from '../../../tables/rare-bosses.ts';
import { svrTime } from '../../server/clock.ts';
import { charactersInPlay } from '../../social/simulated-players.ts';
import { regionOf } from '../../world/region.ts';
import { worldUpdates } from '../../world/world.ts';
import { RareBoss } from './rare-boss.ts';

/** Milliseconds until a rare boss respawns. */
export const RESPAWN_MS = 20 * MINUTE;
/** One in this many bosses is still dead when the server starts. */
const INITIAL_DEAD_INTERVAL = 3;
/**
 * Possible positions of the boss, in cells from the point where players arrive. The boss never stands in front of this
 * point, where the boss would hide arriving players.
 */
const POSITIONS = [
  [4, 0],
  [-4, 0],
  [0, -4],
  [0, 4],
] as const;

/** Keeps track of whether a rare boss is alive, and lets the boss respawn. */
export class RareBossSpawn {
  /** Server time at which the boss respawns; 0 while the boss is alive. */
  respawnsAt = 0;
  /** Figure of the boss on the map. Only added while a player is there to see the boss. */
  being?: RareBoss;

  constructor(readonly boss: Rare) {}

  get id(): string {
    return this.boss.row.id;
  }

  get isAlive(): boolean {
    return !this.respawnsAt;
  }

  respawn(): void {
    this.respawnsAt = 0;
    this.sendState();
  }

  /** Removes the boss after a death and sets the respawn time, also if an AFK character has killed the boss. */
  handleDeath(): void {
    if (!this.isAlive) return;
    if (this.being && !this.being.isDead) this.being.setDead(true);
    this.being = undefined;
    this.respawnsAt = svrTime() + RESPAWN_MS;
    this.sendState();
  }

  describe() {
    return { strValue: this.id, intValue: Number(!this.isAlive), intValue2: Math.ceil(this.respawnsAt / 1000) };
  }

  update(): void {
    if (this.respawnsAt && svrTime() >= this.respawnsAt) this.respawn();
    if (this.being?.isDead) this.handleDeath();
    if (this.isAlive && !this.being) this.addToMap();
  }

  private addToMap(): void {
    const { row, haunt } = this.boss;
    const region = regionOf(haunt.mapId);
    const { entry, grid, views: sights } = region;
    if (!sights.size || !entry) return;
    const arrival = AStarPath.find(entry, haunt, grid)?.at(-1) ?? haunt;
    const sides = POSITIONS.map(([x, y]) => ({ x: arrival.x + x, y: arrival.y + y }));
    const isOpen = ({ x, y }: Point) => {
      const end = AStarPath.find(arrival, { x, y }, grid)?.at(-1);
      return end?.x === x && end.y === y;
    };
    this.being = new RareBoss(row, sides.find(isOpen) ?? arrival, region);
    region.add(this.being);
  }

  private sendState(): void {
    for (const { player, record } of charactersInPlay())
      if (isOpenTo(this.boss, record.race)) player?.push(MsgId.S2C_405, this.describe());
  }
}

export const rareBossSpawns: readonly RareBossSpawn[] = rareBosses.map((boss, i) => {
  const sleeper = new RareBossSpawn(boss);
  if (i % INITIAL_DEAD_INTERVAL === INITIAL_DEAD_INTERVAL - 1)
    sleeper.respawnsAt = svrTime() + (RESPAWN_MS * (i + 1)) / rareBosses.length;
  return sleeper;
});

export const rareBossSpawnOf = (id: string): RareBossSpawn | undefined => rareBossSpawns.find((one) => one.id === id);

/** Returns the rare bosses on the maps of a race's faction, in their order. */
export const rareBossSpawnsFor = (race: number): RareBossSpawn[] =>
  rareBossSpawns.filter(({ boss }) => isOpenTo(boss, race));

worldUpdates.add('rare bosses', () => {
  for (const sleeper of rareBossSpawns) sleeper.update();
});
