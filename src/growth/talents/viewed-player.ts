import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { levelIdOf } from '../../combat/skills/skill-const';
import { SkillManager } from '../../combat/skills/skill-manager';
import type { Body } from '../../net/bodies';
import { TalentManager } from './talent-manager';
import { type TalentModel, talentsOnPage } from './talents';

/** Data of another player whom the player looks at, as sent by the server. */
export type ViewedPlayer = Pick<
  Body<'ViewPlayer'>,
  'currSkillIndex' | 'vTalents' | 'skillQuick' | 'skillList' | 'fuwenList'
> & { playerMsg?: Pick<NonNullable<Body<'ViewPlayer'>['playerMsg']>, 'vocation' | 'lv'> };

/** Talents of the other player on the page that he has in use. */
export function viewedTalentsOf({ playerMsg, currSkillIndex, vTalents }: ViewedPlayer): TalentModel[] {
  const talents = TalentManager.getInstance().getOtherTalentData(playerMsg?.vocation ?? 0, playerMsg?.lv);
  for (const { id, exp } of vTalents) {
    const talent = talents.get(id);
    if (talent) talent.lv = exp;
  }
  return talentsOnPage(talents, currSkillIndex);
}

/** Skill ids from this number on include the level. */
const MIN_ID_WITH_LEVEL = 1_000_000;

/** Skill as the other player has learned it; `undefined` if he hasn't. */
export function viewedSkillOf({ skillList }: ViewedPlayer, skillId: number | string): LearnedSkill | undefined {
  const known = skillList.find(({ id }) => Number(id) === Number(skillId));
  if (!known) return undefined;
  const { lv, exp, type, releaseNum } = known;
  const id = Number(known.id);
  const model = SkillManager.getSkillConfig(id >= MIN_ID_WITH_LEVEL ? known.id : levelIdOf(id, lv));
  const charges = () =>
    1 + SkillManager.getSkillAttrChangeValue(id, 'skillCount') + SkillManager.getFuwenAttrChangeValue(id, 'skillCount');
  return model
    ? { id, lv, exp, type, model, releaseNum: releaseNum || charges(), cdEndTime: 0, intervalEndTime: 0 }
    : undefined;
}
