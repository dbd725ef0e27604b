import { SkillMotivation } from '../../core/constants/codes';
import { whileFree } from '../../ui/messages/while-free';
import { PlayerControl } from '../../world/player/player-control';
import { SkillControl } from '../casting/skill-control';
import type { LearnedSkill } from '../skills/learned-skill';

const AGGRESSIVE: readonly number[] = [SkillMotivation.All, SkillMotivation.ENEMY];

/** The player has pressed a skill. Without one he strikes. */
export function castByHand(skill?: LearnedSkill): void {
  whileFree(() => {
    SkillControl.manaulUseSkill(skill?.id);
    if (!skill || AGGRESSIVE.includes(skill.model.motivation)) PlayerControl.getInstance().changeFubenFightStatus(true);
  });
}
