/*
 * Draws a mirror with a plate below it for one mode, whose number of seats picks the sky and the
 * count of icons. The constructor builds the fixed parts; show then updates the texts on every
 * call, but redraws the glass and rebuilds the figures only when the mode becomes locked or open.
 * The figures belong to the mirror, which destroys the old ones before it creates others.
 */
import { make } from '../../engine/make';
import { GLASS_Y_RANGE, MIRROR_SIZE, mirror } from '../../ui/kit/art/mirror';
import { Column, Row } from '../../ui/kit/box';
import { Cutout } from '../../ui/kit/cutout';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { type PlayerLook, UserModelComp } from '../../ui/model/user-model-comp';
import type { HuanJingModel } from './huanjing-manager';

/**
 * The keys are the possible values of seats, so a new team size needs its own sky here.
 */
const skyColors = {
  1: ['#2F5FA8', '#7DB9E6', '#E8F3E0'],
  3: ['#46318C', '#A67FD8', '#F6CFE0'],
  5: ['#7A3A4E', '#E2936E', '#FCE5B4'],
} as const;
const lockedSky = ['#27304F', '#3A4468', '#566187'];
/** Tint of the figures behind the glass. */
const REFLECTION_TINT = '#C4DAF4';
const PLATE_WIDTH = 168;
/**
 * Places by index in the looks passed to show: the first stands in the middle, larger than the
 * other two.
 */
const figurePositions = [
  { x: 0, y: 0, size: 1.12 },
  { x: -30, y: -34, size: 0.8 },
  { x: 30, y: -34, size: 0.8 },
] as const;

/** Mirror in the garden that leads to a mode of the illusion realm. It reflects the player's team. */
export class RealmMirror extends Cutout {
  private readonly txtFloor = make(Label, { name: 'txt_ceng', look: 'heavy' });
  /** Mark for a cleared floor. */
  private readonly clearedMark = make(Icon, { icon: 'done', size: 30 });
  private readonly lock = make(Icon, { icon: 'lock', size: 72 });
  private figures: UserModelComp[] = [];
  /**
   * Undefined until the first show, so that call differs from both true and false and always
   * draws.
   */
  private isLocked?: boolean;

  constructor(private readonly seats: 1 | 3 | 5) {
    super();
    const plate = (
      <Column skin="plate" align="center" gap={4} style={{ width: PLATE_WIDTH, paddingVertical: 8 }}>
        <Row gap={6}>{[this.txtFloor, this.clearedMark]}</Row>
        <Row justify="center">
          {Array.from({ length: seats }, () => (
            <Icon icon="account" size={28} />
          ))}
        </Row>
      </Column>
    );
    // The plate's x starts at minus half its width, -84, which centres it on the mirror's origin.
    plate.node.position.set(-PLATE_WIDTH / 2, -14);
    this.lock.node.position.set(-36, -(GLASS_Y_RANGE.low + GLASS_Y_RANGE.high) / 2 - 30);
    this.node.addChild(plate.node, this.lock.node);
  }

  show({ isOpen, floor }: HuanJingModel, looks: readonly PlayerLook[]): void {
    // With floor 0, nothing is cleared yet: the plate reads "Floor 1" and the mark stays hidden.
    this.txtFloor.text = `Floor ${floor || 1}`;
    this.clearedMark.visible = floor > 0;
    this.txtFloor.color = isOpen ? textColor.ink.gold : textColor.ink.disabled;
    // While the lock state stays the same, new looks are ignored and the existing figures remain.
    if (this.isLocked === !isOpen) return;
    this.isLocked = !isOpen;
    this.lock.visible = !isOpen;
    this.cut = { ...MIRROR_SIZE, drawing: mirror(isOpen ? skyColors[this.seats] : lockedSky, !isOpen) };
    for (const figure of this.figures) figure.destroy();
    // Reversed so that the first look comes last: its node is added after the others, and
    // raiseWeapon finds it with at(-1).
    this.figures = isOpen ? looks.map((look, i) => this.createReflection(look, i, looks.length)).reverse() : [];
    for (const { node } of this.figures) this.node.addChild(node);
  }

  /** Lets the player's reflection raise the weapon. */
  raiseWeapon(): void {
    this.figures.at(-1)?.playAttack();
  }

  private createReflection(look: PlayerLook, i: number, count: number): UserModelComp {
    // Only three positions exist, so show must not get more than three looks; a fourth would fail
    // here.
    const { x, y, size } = figurePositions[i]!;
    // In a group the figures shrink to make room: the first gets 1.12 * 0.84 = 0.94 instead of
    // 1.12.
    const scale = count > 1 ? size * 0.84 : size;
    const figure = new UserModelComp();
    figure.showPlayer(look);
    figure.setColor(REFLECTION_TINT);
    figure.node.position.set(x, y - GLASS_Y_RANGE.low - 10);
    // The negative x scale flips the figure sideways, as a mirror would.
    figure.node.scale.set(-scale, scale);
    return figure;
  }
}
