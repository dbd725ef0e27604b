import { ThingType } from '../../core/constants/codes';
import { ATK_BASE_DISTANCE } from '../../core/constants/const';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { Weapons } from '../../core/record/net-data';
import type { Point } from '../../world/geometry/thing-utils';
import { gearTable } from '../../world/things/tables';
import { ThingManager } from '../../world/things/thing-manager';
import { isOwnFollower, ownPlayer, ownTarget } from '../own';
import { SkillManager } from '../skills/skill-manager';
import { currentSkill } from '../skills/skill-now';
import type { SkillDataRow } from '../skills/skill-table';

type SkillConfig = Readonly<SkillDataRow>;

/**
 * Conditions for casting a skill, by their names in the skill table. All conditions of a skill share its parameters.
 */
export const castConditions: Readonly<Partial<Record<string, (row: SkillConfig) => boolean>>> = {
  checkDistanceRange(row) {
    const [own, target] = [ownPlayer(), ownTarget()];
    return !!own && !!target && isInRange(own.node, target.node, row);
  },

  checkHp(row) {
    if (SkillManager.getInstance().noNeedCheckHp(String(row.id))) return true;
    const bag = ownTarget()?.getData();
    if (!bag) return false;
    const [most] = currentSkill(row).releaseConPars;
    return bag.getNumber(NET_ATT.net_currHp) / bag.getNumber(NET_ATT.net_maxHp) <= Number(most);
  },

  /** Compares the type of the weapon in the off hand or, if that is empty, in the main hand. */
  checkEquipType({ releaseConPars: [kind] }) {
    const { zhu, fu } = (GlobalData.getPlayerValue(NET_ATT.net_weapon) ?? { zhu: '', fu: '' }) as Weapons;
    return gearTable.get(fu || zhu)?.subType === Number(kind);
  },

  checkConditionSkillId: ({ releaseConPars: [skillId = ''] }) =>
    SkillManager.getInstance().releasableSkillIds.includes(String(skillId)),

  checkLianjiDian: ({ releaseConPars: [least] }) =>
    GlobalData.playerData.getNetNumber(NET_ATT.net_LinajiDian) >= Number(least),

  checkPet: ({ releaseConPars: [count] }) => countOwnThings(ThingType.THING_FOLLOWER) < Number(count),
  checkNeedPet: ({ releaseConPars: [count] }) => countOwnThings(ThingType.THING_FOLLOWER) >= Number(count),
  checkIsNotClone: ({ releaseConPars: [most] }) => countOwnThings(ThingType.THING_CLONE) <= Number(most),
};

/** Whether the distance between two points lies between the first two parameters of the skill's conditions. */
export function isInRange(from: Point, to: Point, { releaseConPars: [least, most] }: SkillConfig): boolean {
  const distance = (to.x - from.x) ** 2 + (to.y - from.y) ** 2;
  const limit = (units: string | undefined) => (Number(units) * ATK_BASE_DISTANCE) ** 2;
  return distance >= limit(least) && distance <= limit(most);
}

/** Number of living entities of a type that belong to the player. */
const countOwnThings = (kind: number): number =>
  ThingManager.instance.getThingByType(kind).filter((thing) => !thing.isDead() && isOwnFollower(thing)).length;
