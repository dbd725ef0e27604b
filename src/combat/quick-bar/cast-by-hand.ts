import { SkillMotivation } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';
import { MsgManager } from '../../ui/messages/msg-manager';
import { PlayerControl } from '../../world/player/player-control';
import { SkillControl } from '../casting/skill-control';
import type { LearnedSkill } from '../skills/learned-skill';

const AGGRESSIVE: readonly number[] = [SkillMotivation.All, SkillMotivation.ENEMY];

/** The player has pressed a skill. Without one he strikes. */
export function castByHand(skill?: LearnedSkill): void {
  if (GlobalData.playerData.isHosted) {
    MsgManager.showText(LanguageConst.tuoguanhanguping);
    return;
  }
  SkillControl.manaulUseSkill(skill?.id);
  if (!skill || AGGRESSIVE.includes(skill.model.motivation)) PlayerControl.getInstance().changeFubenFightStatus(true);
}
