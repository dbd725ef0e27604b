import { SkinType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import type { Weapons } from '../../ui/model/weapons';
import { visibleGearOn } from './entity-attributes';

/** Shows the weapons of a character on the model. Some outfits include their own weapons, and then none are added. */
export function showWeapons(weapons: Weapons, bag: NetData): void {
  if (bag.getNumber(NET_ATT.net_skin_type) === SkinType.Other) {
    weapons.release();
    return;
  }
  weapons.wear(bag.getNumber(NET_ATT.net_job), visibleGearOn(bag));
}
