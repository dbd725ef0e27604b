import { village } from '../../../../tables/feasts/village.ts';
import type { Role } from '../../../characters/role.ts';
import { Companion } from '../../../dungeon/companions/companion.ts';
import { Character } from '../../../world/beings/characters.ts';
import type { Region } from '../../../world/region.ts';
import type { Cracker } from './cracker.ts';

/** Cells from which he lights one, and milliseconds that it takes him. */
const NEAR = 1.5;
const FUSE = 1000;

/** Somebody who has come to chase the beast, and whom nobody plays. */
export class Hunter extends Companion {
  /** He has seen it and thought of something. */
  errand?: Cracker;
  private lightsAt = 0;

  /** He follows nobody but the beast. */
  constructor(role: Role, region: Region) {
    super({ role, skillSet: 0 }, new Character(role, village.entry), region);
  }

  /** Thirty who wore their titles and coats of arms there would hide each other, and the beast. */
  override describe(now: number): ReturnType<Companion['describe']> {
    const { playerMsg, ...rest } = super.describe(now);
    return { ...rest, playerMsg: { ...playerMsg, chenghaoId: '', gonghuiName: '' } };
  }

  protected override act(now: number): boolean {
    const { errand } = this;
    if (!errand || errand.isDead) {
      this.errand = undefined;
      return super.act(now);
    }
    const [here, there] = [this.cellAt(now), errand.cellAt(now)];
    const isThere = Math.hypot(there.x - here.x, there.y - here.y) <= NEAR;
    if (!isThere) this.lightsAt = 0;
    else this.lightsAt ||= now + FUSE;
    if (isThere && now >= this.lightsAt) errand.gather();
    else if (!isThere && this.way.end <= now) this.goTo(there, now);
    return isThere;
  }
}
