/*
 * Draws one skill of a set; `init` takes the picture from the skill table and the tint from
 * whether the skill is learned, and `reset` removes both again.
 */
import { Medallion } from '../../ui/kit/medallion';
import { skillPicture } from '../quick-bar/skill-on-bar';
import { SkillManager } from '../skills/skill-manager';
import './skins';

const NOT_LEARNED_TINT = 0xb4b8c6;

/** A skill in the picture of a set, grey until the character has learned it. */
export class SkillPreSetCell extends Medallion {
  index = -1;
  skillId = 0;

  init(skillId: number, index: number): void {
    Object.assign(this, { skillId, index });
    const model = SkillManager.getSkillCfgByLvId(skillId, 0);
    this.skill = model ? skillPicture({ id: skillId, model }) : undefined;
    // A skill that the table doesn't contain counts as learned, so a cell without a picture isn't
    // tinted grey.
    const isLearned = !model || SkillManager.checkSKillIsUnlock(skillId);
    if (!isLearned) this.ground = 'skillUnlearned';
    this.face.tint = isLearned ? 0xffffff : NOT_LEARNED_TINT;
  }

  reset(): void {
    this.skill = undefined;
    this.face.tint = 0xffffff;
  }
}
