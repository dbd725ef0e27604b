import { move, stopMotions } from '../../engine/motion';
import { Node } from '../../engine/node';
import { Filling } from '../../engine/pictures/filling';
import { type BitmapText, Sprite } from '../../engine/pictures/sprite';
import { centredGlyphs } from '../../engine/texts/bitmap-label';
import { breathe, putOut, runOff, swell } from '../../ui/kit/gestures';
import { Medallion } from '../../ui/kit/medallion';
import { PLATE_NUMBERS } from '../../ui/kit/number';
import { roundTexture } from '../../ui/kit/round';
import { SkinSprite } from '../../ui/kit/skin-sprite';
import { Sweep } from '../../ui/kit/sweep';
import { iconTexture, skinTexture } from '../../ui/kit/textures';
import { color } from '../../ui/kit/theme';
import './icons';
import './skins';

const BARRED = 0x6f7690;
const AUTO = 34;
const TALLY = 34;

/** A skill under the thumb, with all that can be told of it at a glance. */
export class SkillCell extends Medallion {
  /** Until it can be used again. */
  readonly sweep = new Sweep();
  /** Until there is one charge more. It can be used meanwhile. */
  readonly charging = new Sweep(new Node(), 0);
  private readonly lack = new Filling();
  private readonly light = this.node.addChild(new Sprite({ anchor: 0.5, visible: false }));
  private tally?: { plate: SkinSprite; number: BitmapText };
  private auto?: Sprite;
  private plus?: Sprite;
  private isNext = false;

  constructor(node?: Node) {
    super(node);
    const { face, rim, lack, sweep, charging } = this;
    face.addChild(lack, sweep.node, rim, charging.node);
    lack.texture = skinTexture('lack');
    lack.fill = 'vertical';
    lack.visible = false;
    charging.skin = 'chargeRing';
  }

  override onResize(side: number): void {
    const half = side / 2;
    this.sweep.size = side;
    this.sweep.node.position.set(-half);
    this.charging.size = side + 8;
    this.charging.node.position.set(-half - 4);
    // From above: what is lacking is what isn't filled yet.
    this.lack.setSize(side, -side);
    this.lack.position.set(-half, half);
    this.light.texture = roundTexture('readyRing', side + 12);
    this.light.position.set(half);
    this.auto?.position.set(-5, side - 31);
    this.placeTally();
  }

  /** Casts that are left, or items; nothing for skills that have no charges. */
  set charges(count: number | undefined) {
    if (count !== undefined) this.tally ??= this.makeTally();
    if (!this.tally) return;
    const { plate, number } = this.tally;
    plate.visible = number.visible = count !== undefined;
    number.text = `${count}`;
    this.placeTally();
  }

  /** Which part of its price the player hasn't got: a blue veil that sinks as his power comes back. */
  set lacking(part: number) {
    this.lack.visible = part > 0;
    if (part > 0) this.lack.part = part;
  }

  /** Can't be used now, whatever the player has. */
  set barred(isBarred: boolean) {
    this.face.tint = isBarred ? BARRED : 0xffffff;
  }

  /** The player casts it by himself while he fights alone. */
  set isAuto(isAuto: boolean) {
    if (isAuto) this.auto ??= this.node.addChild(new Sprite({ texture: iconTexture('auto', AUTO, 70) }));
    this.auto?.position.set(-5, this.node.height - 31);
    if (this.auto) this.auto.visible = isAuto;
  }

  /** It was tapped too early, and comes as soon as it can: a ring breathes round it until then. */
  set next(isNext: boolean) {
    if (isNext === this.isNext) return;
    this.isNext = isNext;
    if (isNext) breathe(this.light, this);
    else putOut(this.light);
  }

  /** An empty slot. */
  clear(): void {
    this.skill = undefined;
    this.lacking = 0;
    this.next = this.isAuto = this.barred = false;
  }

  /** Something can be put there. */
  set open(isOpen: boolean) {
    if (isOpen) this.plus ??= this.face.addChild(new Sprite({ texture: skinTexture('slotPlus'), anchor: 0.5 }));
    if (this.plus) this.plus.visible = isOpen;
  }

  /** Under a finger. */
  set held(isHeld: boolean) {
    stopMotions(this.face);
    const motion = move(this.face, this);
    if (isHeld) motion.to(0.06, { scale: 0.94 }, 'quadOut');
    else motion.to(0.12, { scale: 1 }, 'backOut');
    motion.start();
  }

  /** It can be used again. */
  shine(): void {
    swell(this.face, this);
    if (!this.isNext) runOff(this.light, this);
  }

  private makeTally() {
    const plate = this.node.addChild(new SkinSprite('charges', TALLY, TALLY));
    const number = this.node.addChild(centredGlyphs(PLATE_NUMBERS, 23, color.ink9));
    return { plate, number };
  }

  private placeTally(): void {
    if (!this.tally) return;
    const { plate, number } = this.tally;
    const width = Math.max(TALLY, number.width + 18);
    const right = this.node.width + 9;
    plate.fit(width, TALLY);
    plate.position.set(right - width, -7);
    number.position.set(right - width / 2, 10);
  }
}
