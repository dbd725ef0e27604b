import { places } from '../../tables/dungeons/places.ts';
import { GearQuality } from '../../tables/gear.ts';
import { goods } from '../../tables/items.ts';
import type { Role } from '../characters/role.ts';
import { restore } from '../characters/strength.ts';
import { luggage } from '../characters/veterans.ts';
import { bagsOf } from '../items/bags.ts';
import { dress } from '../items/outfits.ts';
import { studyPage } from '../social/studies.ts';
import { victoriesOf } from './runs/victories.ts';

const TICKETS = 20;
/** With so many in a dungeon somebody may lead others through it. */
const VICTORIES = 5;

function pack(role: Role, page: number): void {
  dress(role, role.record.lv, GearQuality.RARE);
  studyPage(role, page);
  restore(role);
  bagsOf(role).give(goods.dungeonTicket, TICKETS);
  for (const { id, isHeroic } of places.values()) if (isHeroic) victoriesOf(role).set(id, VICTORIES);
}

luggage.guard = (role) => pack(role, 1);
luggage.healer = (role) => pack(role, 1);
