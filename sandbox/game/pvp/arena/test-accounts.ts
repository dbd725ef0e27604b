/*
 * Registers one function under two kinds of test account, which gives a character an epic gear set
 * for its level, a filled talent page, restored health and starting money.
 */
import { GearQuality } from '../../../tables/gear.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { batchStrengthChanges, restoreHealth } from '../../characters/strength.ts';
import { accountOutfitters } from '../../characters/test-accounts.ts';
import { wearFullSet } from '../../items/gear-sets.ts';
import { fillTalentPage } from '../../social/talent-pages.ts';

/** Money with which test accounts can buy attempts and other opponents. */
const START_MONEY = { net_bind_money: 48_000, net_bind_gold: 1500 };

function equipFighter(role: Role): void {
  batchStrengthChanges(role, () => {
    wearFullSet(role, role.record.lv, GearQuality.EPIC);
    fillTalentPage(role, 1);
  });
  // Runs after the batch, when the new gear and talents are already in place.
  restoreHealth(role);
  role.setAttributes(attributes(START_MONEY));
}
accountOutfitters.champion = equipFighter;
accountOutfitters.rival = equipFighter;
