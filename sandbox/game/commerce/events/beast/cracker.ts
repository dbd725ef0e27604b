/*
 * A firecracker that explodes once when a player has finished lighting it, and after a pause gives
 * way to a new one with the same callback.
 */
import { cracker } from '../../../../tables/feasts/beast.ts';
import { village } from '../../../../tables/feasts/village.ts';
import { Gatherable } from '../../../world/beings/gatherable.ts';
import type { Region } from '../../../world/region.ts';

/** Milliseconds to light a firecracker, and until another one lies there. */
const LIGHTING_MS = 1000;
const RESPAWN_MS = 35_000;

const ground = { centre: { x: village.room.x, y: village.room.y }, radius: 13, rest: 0 };

/** Firecracker on the beast's map, which players can light. */
export class Cracker extends Gatherable {
  private burntAt = 0;

  constructor(
    home: Region,
    private readonly onExplosion: () => void,
  ) {
    super(cracker, ground, home, { collectTime: LIGHTING_MS });
  }

  override finishGathering(): void {
    // Another player may have finished first. A second explosion would also move burntAt and so
    // delay the next firecracker.
    if (this.isDead) return;
    this.burntAt = this.region.now;
    this.setFields({ death: 1 });
    this.onExplosion();
  }

  protected override makeSuccessor(): Cracker {
    return new Cracker(this.home, this.onExplosion);
  }

  /**
   * Calls before the pause is over do nothing: if it burnt at 10,000, it can be replaced from
   * 45,000 on.
   */
  protected override respawn(): void {
    if (this.region.now >= this.burntAt + RESPAWN_MS) super.respawn();
  }
}
