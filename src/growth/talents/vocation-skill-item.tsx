/*
 * Shows a skill together with the points it needs on its talent page, and opens its details on a
 * tap. `init` keeps the data for the tap and picks the look by level: level 0 counts as not
 * learned and gives a sketched icon.
 */
import { skillPicture } from '../../combat/quick-bar/skill-on-bar';
import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box } from '../../ui/kit/box';
import { Medallion } from '../../ui/kit/medallion';
import { Rate } from '../../ui/kit/rate';
import type { TalentPageSkill } from './page-skills';

export const PAGE_SKILL_SIZE = 72;

/**
 * `skillData` takes the place of `skill` and is required, so a skill that isn't learned yet comes
 * as an object with level 0.
 */
interface ShownSkill extends Omit<TalentPageSkill, 'skill'> {
  skillData: LearnedSkill;
  onlyShow: boolean;
}

/** Skill of a talent page, shown on the point bar of the page. */
export class VocationSkillItem extends Box {
  private readonly icon = make(Medallion, { size: PAGE_SKILL_SIZE });
  private readonly rate = make(Rate, { right: -10 });
  private shown?: ShownSkill;

  constructor(node?: Node) {
    super(node);
    this.append([this.icon, this.rate]);
    this.onTap = () => this.openSkillInfo();
  }

  init(shown: ShownSkill): void {
    const { skillData, needPoint } = shown;
    const isLearned = skillData.lv > 0;
    this.shown = shown;
    this.icon.skill = skillPicture(skillData);
    this.icon.sketched = !isLearned;
    this.rate.look = isLearned ? 'full' : 'none';
    // This is the number of points needed, not the level of the skill.
    this.rate.text = `${needPoint}`;
  }

  private openSkillInfo(): void {
    if (!this.shown) return;
    const { skillData: roleSkillModel, onlyShow: onlyshow, runes: funWenData } = this.shown;
    // Changes the object that was passed to `init`, not a copy, so other holders of this object
    // see the new value, too.
    roleSkillModel.btnShow = false;
    LayerManager.showDlgById(DialogName.SkillInfoDlgUI, { roleSkillModel, onlyshow, funWenData });
  }
}
