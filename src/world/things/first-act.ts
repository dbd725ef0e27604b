import { ActionType } from '../../core/constants/action-type';
import { ThingType, VOCATION } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { SkillRow } from './skill-row';
import type { ThingBase } from './thing-base';

const { ONE_HANDED, BOW, BOW2, YUAN2JIN } = ActionType;
const { WARRIOR, ROGUE, HUNTER, PALADIN } = VOCATION;
const ARMED: readonly number[] = [WARRIOR, ROGUE, HUNTER, PALADIN];
const CHARACTERS: readonly number[] = [ThingType.THING_SELF, ThingType.THING_USER, ThingType.THING_CLONE];

const STAB = 40000;
const SHOT = 50000;

/** This boss has two blows, and strikes with either. */
const TWO_BLOWS = 'T_Bs5003003';

/** The animation that a skill begins with: who strikes with a weapon does it as the weapon asks. */
export function firstAct(thing: ThingBase, act: string, skill: SkillRow): string {
  const bag = thing.getData();
  if (!CHARACTERS.includes(thing.type)) {
    const isOther = bag.getString(NET_ATT.net_template_id) === TWO_BLOWS && Math.random() > 0.5;
    return isOther ? 'attack01' : act;
  }
  const job = bag.getNumber(NET_ATT.net_job);
  if (act !== ONE_HANDED || !ARMED.includes(job)) return act;
  if (job === ROGUE && skill.id === STAB) return act;
  if (job !== HUNTER) return bag.getString(NET_ATT.net_weapon_type) || 'attack';
  if (skill.rangeType !== 1) return YUAN2JIN;
  return skill.id === SHOT ? BOW : BOW2;
}
