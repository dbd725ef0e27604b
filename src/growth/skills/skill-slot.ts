import type { ButtonPosition } from '../../combat/quick-bar/button-positions';
import { SkillSetCell } from '../../combat/skill-sets/skill-set-cell';
import { AUTO_CAST_SKILL_TYPE, type LearnedSkill } from '../../combat/skills/learned-skill';
import { make } from '../../engine/make';
import { Sprite } from '../../engine/pictures/sprite';
import { startPulse, stopPulse } from '../../ui/kit/animations';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { roundTexture } from '../../ui/kit/round';
import type { DragBase } from '../../ui/widgets/drag-base';
import { PlaceMark } from './place-mark';

/**
 * Slots below this size belong to the inner arc. Their numbers stand on the right or below, those of the others on the
 * left or above, where no other skill is.
 */
const MIN_OUTER_SLOT_SIZE = 96;
const GLOW_MARGIN = 14;
const REPLACED_ALPHA = 0.45;
const EMPTY_ALPHA = 0.6;

/**
 * Effect of a dragged skill on a slot. `quiet`: none; `free`: the skill can be dropped there; `taken`: it would replace
 * the skill in the slot.
 */
export type DropState = 'quiet' | 'free' | 'taken';

/** Slot of the skill bar, with its number. */
export class SkillSlot extends SkillSetCell {
  private readonly light = this.node.addChild(new Sprite({ anchor: 0.5, visible: false }));
  private readonly lost = make(SkinPicture, {
    skin: 'placeLost',
    visible: false,
    style: { position: 'absolute', right: 0, top: 0 },
  });
  private readonly mark = new PlaceMark();
  /** Icon that marks a skill as cast automatically. */
  private readonly skillautoSpine = make(Icon, { name: 'skillautoSpine', icon: 'auto', size: 30, visible: false });
  private call: DropState = 'quiet';

  set buttonPosition({ size, left, up }: ButtonPosition) {
    const out = (size < MIN_OUTER_SLOT_SIZE ? size / 2 - 4 : 2 - size / 2) / Math.hypot(left, up);
    this.size = size;
    this.mark.centre = { right: size / 2 + left * out, bottom: size / 2 + up * out };
    this.light.texture = roundTexture('placeCalls', size + GLOW_MARGIN);
    this.light.position.set(size / 2);
    this.skillautoSpine.style = {
      position: 'absolute',
      bottom: -4,
      ...(size < MIN_OUTER_SLOT_SIZE ? { right: -4 } : { left: -4 }),
    };
  }

  override onLoad(): void {
    super.onLoad();
    this.append([this.skillautoSpine, this.lost, this.mark]);
  }

  /** Hides the name and the level of the skill, which stand in the book. */
  override init(skill: LearnedSkill | null, index = -1): void {
    super.init(skill, index);
    this.level.visible = this.skillName.visible = this.face.isAuto = false;
    this.skillautoSpine.visible = skill?.type === AUTO_CAST_SKILL_TYPE;
    this.mark.slotNumber = this.index + 1;
    this.face.node.alpha = skill ? 1 : EMPTY_ALPHA;
  }

  setDropState(call: DropState): void {
    if (call === this.call) return;
    const { light, face, lost } = this;
    const wasQuiet = this.call === 'quiet';
    this.call = call;
    face.node.alpha = call === 'taken' ? REPLACED_ALPHA : 1;
    lost.visible = call === 'taken';
    if (call === 'quiet') stopPulse(light);
    else if (wasQuiet) startPulse(light, this);
  }

  override onItemDrop(from: DragBase): void {
    const before = this.dataSource;
    super.onItemDrop(from);
    if (this.dataSource && this.dataSource !== before) this.face.shine();
  }
}
