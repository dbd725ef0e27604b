import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { averageGearLevel } from '../../../src/items/model/wearing.ts';
import { attributes } from '../characters/attributes.ts';
import { characterEvents } from '../characters/events.ts';
import type { Role } from '../characters/role.ts';
import { bagsOf } from './bags.ts';
import { pieceOf } from './item.ts';

const { bodyEquip1, bodyEquip2 } = ItemIndex;

/** Average level of the gear that a character wears in a set. */
export const gearLevelIn = (role: Role, set: number = bodyEquip1): number =>
  averageGearLevel(bagsOf(role).slotsOf(set).map(pieceOf));

/**
 * Records the highest gear level that the character has ever had. This level unlocks raids, whatever the character
 * wears later.
 */
function recordHighestLevel(role: Role): void {
  const best = Math.max(...[bodyEquip1, bodyEquip2].map((set) => gearLevelIn(role, set)));
  if (best > role.netData.getNumber(NET_ATT.net_historyEquipLv))
    role.setAttributes(attributes({ net_historyEquipLv: best }));
}
characterEvents.changesGear.add('gear level', recordHighestLevel);
characterEvents.enters.add('gear level', recordHighestLevel);
