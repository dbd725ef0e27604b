import { cracker } from '../../../../tables/feasts/beast.ts';
import { village } from '../../../../tables/feasts/village.ts';
import { Gatherable } from '../../../world/beings/gatherable.ts';
import type { Region } from '../../../world/region.ts';

/** Milliseconds until one is lit, and until somebody has put down another one. */
const FUSE = 1000;
const PAUSE = 35_000;

const ground = { centre: { x: village.room.x, y: village.room.y }, radius: 13, rest: 0 };

/** Lies in the snow for whoever lights it. */
export class Cracker extends Gatherable {
  private burntAt = 0;

  constructor(
    home: Region,
    private readonly onBang: () => void,
  ) {
    super(cracker, ground, home, { collectTime: FUSE });
  }

  override gather(): void {
    if (this.isDead) return;
    this.burntAt = this.region.now;
    this.become({ death: 1 });
    this.onBang();
  }

  protected override heir(): Cracker {
    return new Cracker(this.home, this.onBang);
  }

  protected override comeBack(): void {
    if (this.region.now >= this.burntAt + PAUSE) super.comeBack();
  }
}
