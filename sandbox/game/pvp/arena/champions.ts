import { GearQuality } from '../../../tables/gear.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { changeAtOnce, restore } from '../../characters/strength.ts';
import { luggage } from '../../characters/veterans.ts';
import { dress } from '../../items/outfits.ts';
import { studyPage } from '../../social/studies.ts';

/** For attempts and other opponents. */
const SAVINGS = { net_bind_money: 48_000, net_bind_gold: 1500 };

function pack(role: Role): void {
  changeAtOnce(role, () => {
    dress(role, role.record.lv, GearQuality.EPIC);
    studyPage(role, 1);
  });
  restore(role);
  role.become(attributes(SAVINGS));
}
luggage.champion = pack;
luggage.rival = pack;
