/*
 * Fits out characters for dungeons by filling entries of `luggage`. `pack` is the common base:
 * gear for the level, a page, tickets and victories. `packForRaids` calls it with epic gear and
 * adds what raids need. The raider also founds a firm, which the captain does not.
 */
import { places } from '../../tables/dungeons/places.ts';
import { raids } from '../../tables/dungeons/raids.ts';
import { GearQuality } from '../../tables/gear.ts';
import { goods } from '../../tables/items.ts';
import { attributes } from '../characters/attributes.ts';
import type { Role } from '../characters/role.ts';
import { restore } from '../characters/strength.ts';
import { luggage } from '../characters/veterans.ts';
import { bagsOf } from '../items/bags.ts';
import { dress } from '../items/outfits.ts';
import { studyPage } from '../social/studies.ts';
import { foundFirm } from '../team/mercenaries/firms.ts';
import { flawlessOf } from '../team/runs/locks.ts';
import { victoriesOf } from './runs/victories.ts';

const TICKETS = 20;
const COINS = 10;
/** For mercenaries. */
const SAVINGS = { net_bind_money: 48_000 };
/** With so many in a dungeon somebody may lead others through it. */
const VICTORIES = 5;

function pack(role: Role, quality: number = GearQuality.RARE): void {
  dress(role, role.record.lv, quality);
  studyPage(role, 1);
  restore(role);
  bagsOf(role).give(goods.dungeonTicket, TICKETS);
  // Raids are left out here, so the guard and the healer get no raid victories; `packForRaids`
  // sets those itself.
  for (const { id, isHeroic, raid } of places.values()) if (isHeroic && !raid) victoriesOf(role).set(id, VICTORIES);
}

luggage.guard = (role) => pack(role);
luggage.healer = (role) => pack(role);

/** He has cleared all raids of the places before the last, and never fallen there. */
function packForRaids(role: Role): void {
  pack(role, GearQuality.EPIC);
  for (const item of [goods.raidTicket, goods.abyssTicket]) bagsOf(role).give(item, TICKETS);
  bagsOf(role).give(goods.luckyCoin, COINS);
  role.become(attributes(SAVINGS));
  // The last raid in table order that isn't an abyss decides the place. The loop then skips every
  // raid of that place, an abyss included.
  const last = raids.findLast(({ raid }) => !raid!.isAbyss)!.raid!.place;
  for (const { id, raid } of raids) {
    if (raid!.place === last) continue;
    victoriesOf(role).set(id, 1);
    flawlessOf(role).add(id);
  }
}

luggage.raider = (role) => {
  packForRaids(role);
  foundFirm(role, 'Loose Change');
};
luggage.captain = packForRaids;
