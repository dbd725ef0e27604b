import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { LanguageConst } from '../../core/texts/language-const';
import type { Node } from '../../engine/node';
import { Rate } from '../../ui/kit/rate';

/** Level of a skill, shown on its icon. A skill that isn't learned shows level 1. */
export class SkillRate extends Rate {
  constructor(node?: Node) {
    super(node);
    this.right = -10;
  }

  set skill(skill: LearnedSkill | undefined) {
    this.visible = !!skill;
    if (!skill) return;
    const { lv, model } = skill;
    this.text = model.roleLv ? `${lv || 1}` : LanguageConst.skill_tips_max_level;
    if (lv) this.look = model.roleLv ? 'part' : 'full';
    else this.look = 'none';
  }
}
