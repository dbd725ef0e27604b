import { VOCATION } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { SkinName } from '../../ui/kit/skins';

/** Resource that the skills of a class use up, with how its bar looks. */
interface ClassResource {
  /** Attribute with the maximum of the resource. */
  most: number;
  filling: SkinName;
  /** Look of the resource's bar for the player's own character on the main screen. */
  bar: 'mana' | 'energy' | 'rage';
}

const MANA: ClassResource = { most: NET_ATT.net_maxMp, filling: 'tagMana', bar: 'mana' };
const ENERGY: ClassResource = { most: NET_ATT.net_nengLiang, filling: 'tagEnergy', bar: 'energy' };

const resourcesByClass: Readonly<Record<number, ClassResource>> = {
  [VOCATION.WARRIOR]: { most: NET_ATT.net_nuQi, filling: 'tagRage', bar: 'rage' },
  [VOCATION.MAGE]: MANA,
  [VOCATION.PRIEST]: MANA,
  [VOCATION.HUNTER]: MANA,
  [VOCATION.PALADIN]: MANA,
};

export const classResource = (vocation: number): ClassResource => resourcesByClass[vocation] ?? ENERGY;
