import { GlobalData } from '../../core/record/global-data';
import type { Node } from '../../engine/node';
import { Medallion } from '../../ui/kit/medallion';
import { SkillControl } from '../casting/skill-control';
import { isCaster } from '../own';
import type { LearnedSkill } from '../skills/learned-skill';
import { SkillManager } from '../skills/skill-manager';
import { attackButtonPosition, buttonStyleAt } from './button-positions';
import { castByHand } from './cast-by-hand';
import { skillPicture } from './skill-on-bar';

/**
 * Button that attacks the player's target, or else the nearest enemy. For classes that only cast, it uses the first
 * slot.
 */
export class AttackButton extends Medallion {
  private firstSkill?: LearnedSkill;

  constructor(node?: Node) {
    super(node);
    this.size = attackButtonPosition.size;
    this.style = buttonStyleAt(attackButtonPosition);
    this.press.silent = true;
    this.onTap = () => this.attack();
  }

  /** Shows the skill that the button uses. */
  refresh(): void {
    const first = isCaster() ? GlobalData.playerData.skillQuickMap.get(0) : undefined;
    this.firstSkill = (first && SkillManager.getSkill(Number(first.skillId))) ?? undefined;
    const shown = this.firstSkill ?? SkillManager.getSkill(SkillControl.BaseAtkId);
    if (shown) this.skill = skillPicture(shown);
  }

  private attack(): void {
    SkillControl.selectNearestTarget(true);
    castByHand(this.firstSkill);
  }
}
