import { createDraggedSkill } from '../../combat/quick-bar/dragged-skill';
import { skillPicture } from '../../combat/quick-bar/skill-on-bar';
import { fitsQuickBar, SkillSetCell } from '../../combat/skill-sets/skill-set-cell';
import type { LearnedSkill } from '../../combat/skills/learned-skill';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { Container } from '../../engine/pictures/sprite';
import { Medallion } from '../../ui/kit/medallion';
import { DragBase, DragGroup } from '../../ui/widgets/drag-base';
import { SkillRate } from './skill-rate';
import { isOfUnusedPage } from './skills';

const DISABLED_TINT = 0xb4b8c6;

/**
 * Icon of a skill with its level, which can be dragged to the bar. A skill of another talent page can be dragged, too:
 * the bar says why it can't take the skill.
 */
export class SkillCell extends DragBase<LearnedSkill> {
  draggable = true;
  private readonly icon = make(Medallion, { name: 'icon' });
  private readonly level = make(SkillRate, { name: 'level' });

  constructor(node?: Node) {
    super(node);
    this.dragGroup = DragGroup.Skill;
    this.isRound = true;
    this.style = {};
    this.append([this.icon, this.level]);
  }

  set size(size: number) {
    this.icon.size = size;
  }

  /** `picture`: icon of the skill for another player. */
  init(skill: LearnedSkill, picture = skillPicture(skill)): void {
    const { lv, model } = skill;
    const { icon, level } = this;
    const isOff = !!model.skillSwitch;
    this.dataSource = skill;
    this.isDragAble = this.draggable && (lv > 0 || isOfUnusedPage(skill)) && fitsQuickBar(skill);
    icon.skill = picture;
    icon.sketched = !lv && !isOff;
    if (isOff) icon.ground = 'skillUnlearned';
    icon.node.tint = isOff ? DISABLED_TINT : 0xffffff;
    level.skill = skill;
  }

  override makeCarried(): Container {
    return createDraggedSkill(this.node.width, this.dataSource && skillPicture(this.dataSource));
  }

  /** A skill that is dropped on the book leaves the bar. */
  override onItemDrop(from: DragBase): void {
    if (from instanceof SkillSetCell) from.onItemDelete();
  }
}
