import type { QuickSkill } from '../../core/record/login-records';
import type { Style } from '../../engine/flex';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box } from '../../ui/kit/box';
import { SkillControl } from '../casting/skill-control';
import { attackPlace, type Place, slotPlaces } from '../quick-bar/places';
import { SkillManager } from '../skills/skill-manager';
import { SkillPreSetCell } from './skill-pre-set-cell';
import './skins';

/** Of their size in a fight. */
const SCALE = 0.6;
/** The middle of the attack button, from the lower right corner. */
const THUMB = { x: 58, y: 62 };

const sizeOf = ({ size }: Place): number => Math.round(size * SCALE);

function styleOf(place: Place): Style {
  const half = sizeOf(place) / 2;
  return {
    position: 'absolute',
    right: Math.round(THUMB.x + place.left * SCALE - half),
    bottom: Math.round(THUMB.y + place.up * SCALE - half),
  };
}

const cellAt = (place: Place): SkillPreSetCell =>
  make(SkillPreSetCell, { size: sizeOf(place), skill: undefined, style: styleOf(place) });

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
    this.attack.init(SkillControl.BaseAtkId, -1);
    for (const cell of this.cells) cell.reset();
    for (const { index, skillId } of slots) {
      const id = Number(skillId);
      if (id && SkillManager.getSkillCfgByLvId(id, 0)) this.cells[index]?.init(id, index);
    }
  }
}
