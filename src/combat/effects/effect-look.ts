import { ActionType } from '../../core/constants/action-type';
import { ThingType, VOCATION } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { ThingBase } from '../../world/things/thing-base';
import { SkillManager } from '../skills/skill-manager';
import { SpecialSkillID } from './special-skills';

const { skill_20004, skill_20018, skill_20022 } = SpecialSkillID;
const { ONE_HANDED, SPELL, GRIDBLOCK, SHIELD_STRIKE, SPRINT, MENGCI } = ActionType;

const LARGE: readonly number[] = [skill_20004, skill_20018, skill_20022];
const PLAIN = 'animation';

/** These don't strike with what they hold. */
const CASTERS: readonly number[] = [VOCATION.MAGE, VOCATION.PRIEST, VOCATION.HUNTER, VOCATION.PALADIN];
const NO_BLOWS: readonly string[] = [SPELL, GRIDBLOCK, SHIELD_STRIKE, SPRINT, MENGCI, PLAIN];
const SPIN = 10025;
const PRAYER = 30015;

/** How large the effects of a skill are drawn. */
export const getScaleRate = (skillId: number): number => (LARGE.includes(skillId) ? 2 : 1);

/** The same for what shows how far a skill reaches. The player sees that of his own grow with what he has learned. */
export const getReachRate = (skillId: number, caster: ThingBase | undefined): number =>
  getScaleRate(skillId) * (caster?.isOwn ? 1 + SkillManager.getChange(skillId, 'range') : 1);

/** The animation of an effect: that of a weapon's skill has one for each way to strike. */
export function getSkillAnimName(thing: ThingBase, skillId: number, effectId: string, isPlain = false): string {
  const row = SkillManager.getSkillCfgByLvId(skillId, 0);
  if (!row) return PLAIN;
  if (effectId === '10019_a') return 'attack_tx';
  const bag = thing.getData();
  const isOwnLook = effectId === `${skillId}` && row.action.length > 0;
  const isCaster = thing.type === ThingType.THING_MONSTER || CASTERS.includes(bag.getNumber(NET_ATT.net_job));
  if (isPlain || !isOwnLook || isCaster || skillId === PRAYER) return PLAIN;
  if (skillId === SPIN) return 'cast_spell_tx';
  const [act = PLAIN] = row.action;
  const name = act === ONE_HANDED ? bag.getString(NET_ATT.net_weapon_type) || act : act;
  return NO_BLOWS.includes(name) ? PLAIN : `${name}_tx`;
}
