import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { NpcRow } from '../../../src/core/tables/rows.ts';
import { tables } from '../../tables/tables.ts';
import { moments } from '../characters/moments.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { visitors } from '../world/visitors.ts';

/** Cells. Whoever talks to somebody stands two away from him, also across. */
const BESIDE = 3;

/** Talks are a matter of the client: here, whoever stops beside somebody has talked to him, and to who stands there too. */
class Talks {
  private partners: readonly NpcRow[] = [];

  constructor(private readonly role: Role) {}

  live(now: number): void {
    const self = visitors.get(this.role);
    if (!self || self.way.end > now) return;
    const { x, y } = self.cellAt(now);
    const { mapId } = self.region;
    const people = tables.get(DataFileName.Npc) as readonly NpcRow[];
    const partners = people.filter((one) => one.mapId === mapId && Math.hypot(one.initX - x, one.initY - y) <= BESIDE);
    for (const partner of partners) {
      if (!this.partners.includes(partner)) moments.does.tell(this.role, `talked ${mapId} ${partner.id}`);
    }
    this.partners = partners;
  }
}

const talksOf = oneForEach((role: Role) => new Talks(role));
moments.lives.add('talks', (role) => talksOf(role).live(Date.now()));
