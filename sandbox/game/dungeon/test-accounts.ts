import { allDungeons } from '../../tables/dungeons/all-dungeons.ts';
import { raids } from '../../tables/dungeons/raids.ts';
import { GearQuality } from '../../tables/gear.ts';
import { goods } from '../../tables/items.ts';
import { attributes } from '../characters/attributes.ts';
import type { Role } from '../characters/role.ts';
import { restoreHealth } from '../characters/strength.ts';
import { accountOutfitters } from '../characters/test-accounts.ts';
import { bagsOf } from '../items/bags.ts';
import { wearFullSet } from '../items/gear-sets.ts';
import { fillTalentPage } from '../social/talent-pages.ts';
import { foundCompany } from '../team/mercenaries/companies.ts';
import { deathlessRaidsOf } from '../team/runs/entry-checks.ts';
import { victoriesOf } from './runs/victories.ts';

const TICKET_COUNT = 20;
const COIN_COUNT = 10;
/** Money with which a test account can hire mercenaries. */
const MERCENARY_MONEY = { net_bind_money: 48_000 };
/** Number of clears that a test account has in each dungeon: enough to lead other players there. */
const CLEARS_PER_DUNGEON = 5;

function equipForDungeons(role: Role, quality: number = GearQuality.RARE): void {
  wearFullSet(role, role.record.lv, quality);
  fillTalentPage(role, 1);
  restoreHealth(role);
  bagsOf(role).give(goods.dungeonTicket, TICKET_COUNT);
  for (const { id, isHeroic, raid } of allDungeons.values())
    if (isHeroic && !raid) victoriesOf(role).set(id, CLEARS_PER_DUNGEON);
}

accountOutfitters.guard = (role) => equipForDungeons(role);
accountOutfitters.healer = (role) => equipForDungeons(role);

/** Equips a test account for raids. All raids but the last count as cleared without a death. */
function equipForRaids(role: Role): void {
  equipForDungeons(role, GearQuality.EPIC);
  for (const item of [goods.raidTicket, goods.abyssTicket]) bagsOf(role).give(item, TICKET_COUNT);
  bagsOf(role).give(goods.luckyCoin, COIN_COUNT);
  role.setAttributes(attributes(MERCENARY_MONEY));
  const last = raids.findLast(({ raid }) => !raid!.isAbyss)!.raid!.place;
  for (const { id, raid } of raids) {
    if (raid!.place === last) continue;
    victoriesOf(role).set(id, 1);
    deathlessRaidsOf(role).add(id);
  }
}

accountOutfitters.raider = (role) => {
  equipForRaids(role);
  foundCompany(role, 'Loose Change');
};
accountOutfitters.captain = equipForRaids;
