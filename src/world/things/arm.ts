import { SkinType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import type { Weapons } from '../../ui/model/weapons';
import { seenOn } from './bags';

/** Gives a character's model what he holds in his hands. Some looks bring their own weapons. */
export function arm(weapons: Weapons, bag: NetData): void {
  if (bag.getNumber(NET_ATT.net_skin_type) === SkinType.Other) {
    weapons.release();
    return;
  }
  weapons.wear(bag.getNumber(NET_ATT.net_job), seenOn(bag));
}
