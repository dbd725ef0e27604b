import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { NpcRow } from '../../../src/core/tables/rows.ts';
import { tables } from '../../tables/tables.ts';
import { characterEvents } from '../characters/events.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { playedCharacters } from '../world/played-characters.ts';

/**
 * Distance in cells at which a player counts as talking to an NPC. Clients stop the player two cells away, also
 * diagonally.
 */
const TALK_DISTANCE = 3;

/**
 * Detects talks with NPCs, as clients don't report them: a player who stops beside NPCs counts as having talked to all
 * of them.
 */
class TalkDetector {
  private npcsNearby: readonly NpcRow[] = [];

  constructor(private readonly role: Role) {}

  detectTalks(now: number): void {
    const self = playedCharacters.get(this.role);
    if (!self || self.path.end > now) return;
    const { x, y } = self.cellAt(now);
    const { mapId } = self.region;
    const people = tables.get(DataFileName.Npc) as readonly NpcRow[];
    const partners = people.filter(
      (one) => one.mapId === mapId && Math.hypot(one.initX - x, one.initY - y) <= TALK_DISTANCE,
    );
    for (const partner of partners) {
      if (!this.npcsNearby.includes(partner))
        characterEvents.performsAction.tell(this.role, `talked ${mapId} ${partner.id}`);
    }
    this.npcsNearby = partners;
  }
}

const talksOf = oneForEach((role: Role) => new TalkDetector(role));
characterEvents.ticks.add('talks', (role) => talksOf(role).detectTalks(Date.now()));
