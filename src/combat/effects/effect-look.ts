import { ActionType } from '../../core/constants/action-type';
import { ThingType, VOCATION } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { ThingBase } from '../../world/things/thing-base';
import { SkillManager } from '../skills/skill-manager';
import { SpecialSkillID } from './special-skills';

const { skill_20004, skill_20018, skill_20022 } = SpecialSkillID;
const { ONE_HANDED, SPELL, GRIDBLOCK, SHIELD_STRIKE, SPRINT, MENGCI } = ActionType;

const LARGE_EFFECT_SKILLS: readonly number[] = [skill_20004, skill_20018, skill_20022];
const DEFAULT_ANIMATION = 'animation';

/** Classes whose effects don't depend on the weapon. */
const CASTER_CLASSES: readonly number[] = [VOCATION.MAGE, VOCATION.PRIEST, VOCATION.HUNTER, VOCATION.PALADIN];
const ACTIONS_WITHOUT_WEAPON: readonly string[] = [SPELL, GRIDBLOCK, SHIELD_STRIKE, SPRINT, MENGCI, DEFAULT_ANIMATION];
const SPIN_SKILL_ID = 10025;
const PRAYER_SKILL_ID = 30015;

/** Scale of the effects of a skill. */
export const getScaleRate = (skillId: number): number => (LARGE_EFFECT_SKILLS.includes(skillId) ? 2 : 1);

/** Scale of the effects that show the range of a skill. For the player, it grows with his range bonuses. */
export const getReachRate = (skillId: number, caster: ThingBase | undefined): number =>
  getScaleRate(skillId) * (caster?.isOwn ? 1 + SkillManager.getBonusOfTalentsAndRunes(skillId, 'range') : 1);

/** Returns the animation of a skill's effect. Weapon skills have one for each attack action. */
export function getSkillAnimName(thing: ThingBase, skillId: number, effectId: string, isPlain = false): string {
  const row = SkillManager.getSkillCfgByLvId(skillId, 0);
  if (!row) return DEFAULT_ANIMATION;
  if (effectId === '10019_a') return 'attack_tx';
  const bag = thing.getData();
  const isOwnLook = effectId === `${skillId}` && row.action.length > 0;
  const isCaster = thing.type === ThingType.THING_MONSTER || CASTER_CLASSES.includes(bag.getNumber(NET_ATT.net_job));
  if (isPlain || !isOwnLook || isCaster || skillId === PRAYER_SKILL_ID) return DEFAULT_ANIMATION;
  if (skillId === SPIN_SKILL_ID) return 'cast_spell_tx';
  const [act = DEFAULT_ANIMATION] = row.action;
  const name = act === ONE_HANDED ? bag.getString(NET_ATT.net_weapon_type) || act : act;
  return ACTIONS_WITHOUT_WEAPON.includes(name) ? DEFAULT_ANIMATION : `${name}_tx`;
}
