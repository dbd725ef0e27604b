import { SkillMotivation } from '../../core/constants/codes';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { PlayerControl } from '../../world/player/player-control';
import { SkillControl } from '../casting/skill-control';
import type { LearnedSkill } from '../skills/learned-skill';

const OFFENSIVE_TARGET_KINDS: readonly number[] = [SkillMotivation.All, SkillMotivation.ENEMY];

/** Called when the player has pressed a skill. Without one, the character uses his base attack. */
export function castByHand(skill?: LearnedSkill): void {
  runUnlessAfk(() => {
    SkillControl.manaulUseSkill(skill?.id);
    if (!skill || OFFENSIVE_TARGET_KINDS.includes(skill.model.motivation))
      PlayerControl.getInstance().changeFubenFightStatus(true);
  });
}
