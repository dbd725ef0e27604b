import type { QuickSkill } from '../../core/record/login-records';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box } from '../../ui/kit/box';
import { SkillControl } from '../casting/skill-control';
import { isCaster } from '../own';
import { attackPlace, type Place, slotPlaces, styleAt } from '../quick-bar/places';
import { SkillManager } from '../skills/skill-manager';
import { SkillPreSetCell } from './skill-pre-set-cell';
import './skins';

/** Of their size in a fight. */
const SCALE = 0.6;
/** The middle of the attack button, from the lower right corner. */
const THUMB = { x: 58, y: 62 };

function cellAt({ size, left, up }: Place): SkillPreSetCell {
  const place = { size: Math.round(size * SCALE), left: left * SCALE, up: up * SCALE };
  return make(SkillPreSetCell, { size: place.size, skill: undefined, style: styleAt(place, THUMB) });
}

/** A set as the thumb knows it: the skills lie round the attack button as they do in a fight. */
export class SkillPanel extends Box {
  private readonly attack = cellAt(attackPlace);
  private readonly cells = slotPlaces.map(cellAt);

  constructor(node?: Node) {
    super(node);
    this.skin = 'setField';
    this.style = { width: 244, height: 244 };
    this.append([this.attack, this.cells]);
  }

  set slots(slots: readonly QuickSkill[]) {
    // Who only casts strikes with his first slot.
    const first = isCaster() && slots.find(({ index }) => index === 0)?.skillId;
    this.attack.init(Number(first) || SkillControl.BaseAtkId, -1);
    for (const cell of this.cells) cell.reset();
    for (const { index, skillId } of slots) {
      const id = Number(skillId);
      if (id && SkillManager.getSkillCfgByLvId(id, 0)) this.cells[index]?.init(id, index);
    }
  }
}
