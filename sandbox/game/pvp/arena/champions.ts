/*
 * Registers one function under two keys, champion and rival, which dresses a character in epic
 * gear for his own level, has him study a page and gives him money to spend in the arena.
 */
import { GearQuality } from '../../../tables/gear.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { changeAtOnce, restore } from '../../characters/strength.ts';
import { luggage } from '../../characters/veterans.ts';
import { dress } from '../../items/outfits.ts';
import { studyPage } from '../../social/studies.ts';

/** Money for attempts and for other opponents. */
const START_MONEY = { net_bind_money: 48_000, net_bind_gold: 1500 };

function equipFighter(role: Role): void {
  changeAtOnce(role, () => {
    dress(role, role.record.lv, GearQuality.EPIC);
    studyPage(role, 1);
  });
  restore(role);
  role.become(attributes(START_MONEY));
}
// Both get the same preparation, so neither is favoured by it.
luggage.champion = equipFighter;
luggage.rival = equipFighter;
