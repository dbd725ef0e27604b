import { GlobalData } from '../../core/record/global-data';
import type { Node } from '../../engine/node';
import { Medallion } from '../../ui/kit/medallion';
import { SkillControl } from '../casting/skill-control';
import { isCaster } from '../own';
import type { LearnedSkill } from '../skills/learned-skill';
import { SkillManager } from '../skills/skill-manager';
import { castByHand } from './cast-by-hand';
import { attackPlace, styleAt } from './places';
import { skillPicture } from './skill-on-bar';

/** Strikes whom the player has chosen, or else the nearest enemy. Who only casts does it with his first slot. */
export class AttackButton extends Medallion {
  private first?: LearnedSkill;

  constructor(node?: Node) {
    super(node);
    this.size = attackPlace.size;
    this.style = styleAt(attackPlace);
    this.press.silent = true;
    this.onTap = () => this.strike();
  }

  /** It shows what it does. */
  refresh(): void {
    const first = isCaster() ? GlobalData.playerData.skillQuickMap.get(0) : undefined;
    this.first = (first && SkillManager.getSkill(Number(first.skillId))) ?? undefined;
    const shown = this.first ?? SkillManager.getSkill(SkillControl.BaseAtkId);
    if (shown) this.skill = skillPicture(shown);
  }

  private strike(): void {
    SkillControl.selectNearestTarget(true);
    castByHand(this.first);
  }
}
