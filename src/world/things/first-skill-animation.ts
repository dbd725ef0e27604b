import { ActionType } from '../../core/constants/action-type';
import { ThingType, VOCATION } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { SkillRow } from './skill-row';
import type { ThingBase } from './thing-base';

const { ONE_HANDED, BOW, BOW2, YUAN2JIN } = ActionType;
const { WARRIOR, ROGUE, HUNTER, PALADIN } = VOCATION;
const ARMED_CLASSES: readonly number[] = [WARRIOR, ROGUE, HUNTER, PALADIN];
const CHARACTER_KINDS: readonly number[] = [ThingType.THING_SELF, ThingType.THING_USER, ThingType.THING_CLONE];

const STAB_SKILL_ID = 40000;
const SHOT_SKILL_ID = 50000;

/** Id of a boss with two attack animations. One of them is chosen at random. */
const BOSS_WITH_TWO_ATTACKS = 'T_Bs5003003';

/** First animation of a skill. Attacks with a weapon use the animation for that weapon. */
export function firstSkillAnimation(thing: ThingBase, act: string, skill: SkillRow): string {
  const bag = thing.getData();
  if (!CHARACTER_KINDS.includes(thing.type)) {
    const isOther = bag.getString(NET_ATT.net_template_id) === BOSS_WITH_TWO_ATTACKS && Math.random() > 0.5;
    return isOther ? 'attack01' : act;
  }
  const job = bag.getNumber(NET_ATT.net_job);
  if (act !== ONE_HANDED || !ARMED_CLASSES.includes(job)) return act;
  if (job === ROGUE && skill.id === STAB_SKILL_ID) return act;
  if (job !== HUNTER) return bag.getString(NET_ATT.net_weapon_type) || 'attack';
  if (skill.rangeType !== 1) return YUAN2JIN;
  return skill.id === SHOT_SKILL_ID ? BOW : BOW2;
}
