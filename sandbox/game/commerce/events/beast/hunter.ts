import { village } from '../../../../tables/feasts/village.ts';
import type { Role } from '../../../characters/role.ts';
import { Companion } from '../../../dungeon/companions/companion.ts';
import { Character } from '../../../world/beings/characters.ts';
import type { Region } from '../../../world/region.ts';
import type { Cracker } from './cracker.ts';

/** Cells from which a firecracker can be lit, and milliseconds that this takes. */
const LIGHTING_DISTANCE = 1.5;
const LIGHTING_MS = 1000;

/** Simulated player who hunts the beast. */
export class Hunter extends Companion {
  /** Firecracker that this player is going to light. */
  targetCracker?: Cracker;
  private lightsAt = 0;

  /** The companion's leader is a character who isn't on the map, so the hunter follows nobody. */
  constructor(role: Role, region: Region) {
    super({ role, skillSet: 0 }, new Character(role, village.entry), region);
  }

  /** Leaves out titles and guilds: with them, thirty characters would hide each other and the beast. */
  override describe(now: number): ReturnType<Companion['describe']> {
    const { playerMsg, ...rest } = super.describe(now);
    return { ...rest, playerMsg: { ...playerMsg, chenghaoId: '', gonghuiName: '' } };
  }

  protected override act(now: number): boolean {
    const { targetCracker: errand } = this;
    if (!errand || errand.isDead) {
      this.targetCracker = undefined;
      return super.act(now);
    }
    const [here, there] = [this.cellAt(now), errand.cellAt(now)];
    const isThere = Math.hypot(there.x - here.x, there.y - here.y) <= LIGHTING_DISTANCE;
    if (!isThere) this.lightsAt = 0;
    else this.lightsAt ||= now + LIGHTING_MS;
    if (isThere && now >= this.lightsAt) errand.finishGathering();
    else if (!isThere && this.path.end <= now) this.walkToPoint(there, now);
    return isThere;
  }
}
