import { animate, stopMotions } from '../../engine/motion';
import { Node } from '../../engine/node';
import { Filling } from '../../engine/pictures/filling';
import { type BitmapText, Sprite } from '../../engine/pictures/sprite';
import { centredGlyphText } from '../../engine/texts/bitmap-label';
import { spreadLight, startPulse, stopPulse, swell } from '../../ui/kit/animations';
import { Medallion } from '../../ui/kit/medallion';
import { PLATE_NUMBER_FONT } from '../../ui/kit/number';
import { roundTexture } from '../../ui/kit/round';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { Sweep } from '../../ui/kit/sweep';
import { iconTexture, skinTexture } from '../../ui/kit/textures';
import { color } from '../../ui/kit/theme';
import './icons';
import './skins';

const BLOCKED_TINT = 0x6f7690;
const AUTO_ICON_SIZE = 34;
const BADGE_SIZE = 34;

/** Round button for a skill, with its cooldown, charges and other states. */
export class SkillCell extends Medallion {
  /** Shows the cooldown. */
  readonly sweep = new Sweep();
  /** Shows the time until the next charge. The skill can be used meanwhile. */
  readonly charging = new Sweep(new Node(), 0);
  private readonly costShade = new Filling();
  private readonly light = this.node.addChild(new Sprite({ anchor: 0.5, visible: false }));
  private badge?: { plate: SkinSprite; number: BitmapText };
  private autoIcon?: Sprite;
  private plusIcon?: Sprite;
  private wasQueued = false;

  constructor(node?: Node) {
    super(node);
    const { face, rim, costShade, sweep, charging } = this;
    face.addChild(costShade, sweep.node, rim, charging.node);
    costShade.texture = skinTexture('lack');
    costShade.fill = 'vertical';
    costShade.visible = false;
    charging.skin = 'chargeRing';
  }

  override onResize(side: number): void {
    const half = side / 2;
    this.sweep.size = side;
    this.sweep.node.position.set(-half);
    this.charging.size = side + 8;
    this.charging.node.position.set(-half - 4);
    // The negative height lets the filling begin at the top.
    this.costShade.setSize(side, -side);
    this.costShade.position.set(-half, half);
    this.light.texture = roundTexture('readyRing', side + 12);
    this.light.position.set(half);
    this.autoIcon?.position.set(-5, side - 31);
    this.placeBadge();
  }

  /** Number of charges or items that are left. `undefined` hides the number. */
  set charges(count: number | undefined) {
    if (count !== undefined) this.badge ??= this.createBadge();
    if (!this.badge) return;
    const { plate, number } = this.badge;
    plate.visible = number.visible = count !== undefined;
    number.text = `${count}`;
    this.placeBadge();
  }

  /** Missing share of the skill's cost, from 0 to 1: a blue shade over that part of the button. */
  set missingCostShare(part: number) {
    this.costShade.visible = part > 0;
    if (part > 0) this.costShade.part = part;
  }

  /** Greys the skill out, as it can't be cast now for other reasons than its cost. */
  set isBlocked(isBlocked: boolean) {
    this.face.tint = isBlocked ? BLOCKED_TINT : 0xffffff;
  }

  /** Marks a skill that auto-battle casts. */
  set isAuto(isAuto: boolean) {
    if (isAuto) this.autoIcon ??= this.node.addChild(new Sprite({ texture: iconTexture('auto', AUTO_ICON_SIZE, 70) }));
    this.autoIcon?.position.set(-5, this.node.height - 31);
    if (this.autoIcon) this.autoIcon.visible = isAuto;
  }

  /** Marks a skill that the player has pressed too early: a ring pulses round it until the skill is cast. */
  set isQueued(isQueued: boolean) {
    if (isQueued === this.wasQueued) return;
    this.wasQueued = isQueued;
    if (isQueued) startPulse(this.light, this);
    else stopPulse(this.light);
  }

  clear(): void {
    this.skill = undefined;
    this.missingCostShare = 0;
    this.isQueued = this.isAuto = this.isBlocked = false;
  }

  /** Shows a plus sign: a skill can be dropped here. */
  set isDropTarget(isOpen: boolean) {
    if (isOpen) this.plusIcon ??= this.face.addChild(new Sprite({ texture: skinTexture('slotPlus'), anchor: 0.5 }));
    if (this.plusIcon) this.plusIcon.visible = isOpen;
  }

  /** Shrinks the button while a finger is on it. */
  set isHeld(isHeld: boolean) {
    stopMotions(this.face);
    const motion = animate(this.face, this);
    if (isHeld) motion.to(0.06, { scale: 0.94 }, 'quadOut');
    else motion.to(0.12, { scale: 1 }, 'backOut');
    motion.start();
  }

  /** Highlights the button when the skill can be used again. */
  shine(): void {
    swell(this.face, this);
    if (!this.wasQueued) spreadLight(this.light, this);
  }

  private createBadge() {
    const plate = this.node.addChild(new SkinSprite('charges', BADGE_SIZE, BADGE_SIZE));
    const number = this.node.addChild(centredGlyphText(PLATE_NUMBER_FONT, 23, color.ink9));
    return { plate, number };
  }

  private placeBadge(): void {
    if (!this.badge) return;
    const { plate, number } = this.badge;
    const width = Math.max(BADGE_SIZE, number.width + 18);
    const right = this.node.width + 9;
    plate.fit(width, BADGE_SIZE);
    plate.position.set(right - width, -7);
    number.position.set(right - width / 2, 10);
  }
}
