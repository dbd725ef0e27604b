import type { Place } from '../../combat/quick-bar/places';
import { SkillSetCell } from '../../combat/skill-sets/skill-set-cell';
import { AUTO, type LearnedSkill } from '../../combat/skills/learned-skill';
import { make } from '../../engine/make';
import { Sprite } from '../../engine/pictures/sprite';
import { breathe, putOut } from '../../ui/kit/gestures';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { roundTexture } from '../../ui/kit/round';
import type { DragBase } from '../../ui/widgets/drag-base';
import { PlaceMark } from './place-mark';

/** Numbers stand where no other skill is: on the right or below in the inner arc, else on the left or above. */
const INNER = 96;
const LIGHT = 14;
const FADED = 0.45;
const FAINT = 0.6;

/** What a skill that is carried means for a slot: nothing, it may fall there, or it takes the place of what lies there. */
export type Call = 'quiet' | 'free' | 'taken';

/** A slot of the bar, with its number. */
export class SkillSlot extends SkillSetCell {
  private readonly light = this.node.addChild(new Sprite({ anchor: 0.5, visible: false }));
  private readonly lost = make(SkinPicture, {
    skin: 'placeLost',
    visible: false,
    style: { position: 'absolute', right: 0, top: 0 },
  });
  private readonly mark = new PlaceMark();
  /** He casts it by himself. */
  private readonly skillautoSpine = make(Icon, { name: 'skillautoSpine', icon: 'auto', size: 30, visible: false });
  private call: Call = 'quiet';

  set place({ size, left, up }: Place) {
    const out = (size < INNER ? size / 2 - 4 : 2 - size / 2) / Math.hypot(left, up);
    this.size = size;
    this.mark.middle = { right: size / 2 + left * out, bottom: size / 2 + up * out };
    this.light.texture = roundTexture('placeCalls', size + LIGHT);
    this.light.position.set(size / 2);
    this.skillautoSpine.style = { position: 'absolute', bottom: -4, ...(size < INNER ? { right: -4 } : { left: -4 }) };
  }

  override onLoad(): void {
    super.onLoad();
    this.append([this.skillautoSpine, this.lost, this.mark]);
  }

  /** Its number says enough: names and levels stand in the book. */
  override init(skill: LearnedSkill | null, index = -1): void {
    super.init(skill, index);
    this.level.visible = this.skillName.visible = this.face.isAuto = false;
    this.skillautoSpine.visible = skill?.type === AUTO;
    this.mark.place = this.index + 1;
    this.face.node.alpha = skill ? 1 : FAINT;
  }

  summon(call: Call): void {
    if (call === this.call) return;
    const { light, face, lost } = this;
    const wasQuiet = this.call === 'quiet';
    this.call = call;
    face.node.alpha = call === 'taken' ? FADED : 1;
    lost.visible = call === 'taken';
    if (call === 'quiet') putOut(light);
    else if (wasQuiet) breathe(light, this);
  }

  override onItemDrop(from: DragBase): void {
    const before = this.dataSource;
    super.onItemDrop(from);
    if (this.dataSource && this.dataSource !== before) this.face.shine();
  }
}
