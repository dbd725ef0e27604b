import type { QuickSkill } from '../../core/record/login-records';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box } from '../../ui/kit/box';
import { SkillControl } from '../casting/skill-control';
import { isCaster } from '../own';
import { attackButtonPosition, type ButtonPosition, buttonStyleAt, slotPositions } from '../quick-bar/button-positions';
import { SkillManager } from '../skills/skill-manager';
import { SkillPreSetCell } from './skill-pre-set-cell';
import './skins';

/** Scale of the buttons compared to the quick bar. */
const BUTTON_SCALE = 0.6;
/** Distances from the middle of the attack button to the right and lower edge of the panel. */
const ATTACK_BUTTON_MIDDLE = { x: 58, y: 62 };

function createCell({ size, left, up }: ButtonPosition): SkillPreSetCell {
  const place = { size: Math.round(size * BUTTON_SCALE), left: left * BUTTON_SCALE, up: up * BUTTON_SCALE };
  return make(SkillPreSetCell, {
    size: place.size,
    skill: undefined,
    style: buttonStyleAt(place, ATTACK_BUTTON_MIDDLE),
  });
}

/** Picture of a skill set. The skills lie round the attack button as in the quick bar. */
export class SkillPanel extends Box {
  private readonly attack = createCell(attackButtonPosition);
  private readonly cells = slotPositions.map(createCell);

  constructor(node?: Node) {
    super(node);
    this.skin = 'setField';
    this.style = { width: 244, height: 244 };
    this.append([this.attack, this.cells]);
  }

  set slots(slots: readonly QuickSkill[]) {
    // Classes that only cast attack with their first slot.
    const first = isCaster() && slots.find(({ index }) => index === 0)?.skillId;
    this.attack.init(Number(first) || SkillControl.BaseAtkId, -1);
    for (const cell of this.cells) cell.reset();
    for (const { index, skillId } of slots) {
      const id = Number(skillId);
      if (id && SkillManager.getSkillCfgByLvId(id, 0)) this.cells[index]?.init(id, index);
    }
  }
}
