import { make } from '../../engine/make';
import { GLASS, MIRROR, mirror } from '../../ui/kit/art/mirror';
import { Column, Row } from '../../ui/kit/box';
import { Cutout } from '../../ui/kit/cutout';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { type PlayerLook, UserModelComp } from '../../ui/model/user-model-comp';
import type { HuanJingModel } from './huanjing-manager';

const skies = {
  1: ['#2F5FA8', '#7DB9E6', '#E8F3E0'],
  3: ['#46318C', '#A67FD8', '#F6CFE0'],
  5: ['#7A3A4E', '#E2936E', '#FCE5B4'],
} as const;
const dark = ['#27304F', '#3A4468', '#566187'];
/** Behind glass everybody is paler and bluer. */
const PALE = '#C4DAF4';
const PLATE = 168;
const places = [
  { x: 0, y: 0, size: 1.12 },
  { x: -30, y: -34, size: 0.8 },
  { x: 30, y: -34, size: 0.8 },
] as const;

/** A mirror of the garden: whoever may go in is seen in it already. */
export class RealmMirror extends Cutout {
  private readonly txtFloor = make(Label, { name: 'txt_ceng', look: 'heavy' });
  /** The floor is won: the next one waits behind the glass. */
  private readonly won = make(Icon, { icon: 'done', size: 30 });
  private readonly lock = make(Icon, { icon: 'lock', size: 72 });
  private figures: UserModelComp[] = [];
  private isShut?: boolean;

  constructor(private readonly seats: 1 | 3 | 5) {
    super();
    const plate = (
      <Column skin="plate" align="center" gap={4} style={{ width: PLATE, paddingVertical: 8 }}>
        <Row gap={6}>{[this.txtFloor, this.won]}</Row>
        <Row justify="center">
          {Array.from({ length: seats }, () => (
            <Icon icon="account" size={28} />
          ))}
        </Row>
      </Column>
    );
    plate.node.position.set(-PLATE / 2, -14);
    this.lock.node.position.set(-36, -(GLASS.low + GLASS.high) / 2 - 30);
    this.node.addChild(plate.node, this.lock.node);
  }

  show({ isOpen, floor }: HuanJingModel, looks: readonly PlayerLook[]): void {
    this.txtFloor.text = `Floor ${floor || 1}`;
    this.won.visible = floor > 0;
    this.txtFloor.color = isOpen ? textColor.ink.gold : textColor.ink.disabled;
    if (this.isShut === !isOpen) return;
    this.isShut = !isOpen;
    this.lock.visible = !isOpen;
    this.cut = { ...MIRROR, drawing: mirror(isOpen ? skies[this.seats] : dark, !isOpen) };
    for (const figure of this.figures) figure.destroy();
    this.figures = isOpen ? looks.map((look, i) => this.reflect(look, i, looks.length)).reverse() : [];
    for (const { node } of this.figures) this.node.addChild(node);
  }

  /** His image raises its weapon. */
  greet(): void {
    this.figures.at(-1)?.strike();
  }

  private reflect(look: PlayerLook, i: number, count: number): UserModelComp {
    const { x, y, size } = places[i]!;
    const scale = count > 1 ? size * 0.84 : size;
    const figure = new UserModelComp();
    figure.showPlayer(look);
    figure.setColor(PALE);
    figure.node.position.set(x, y - GLASS.low - 10);
    figure.node.scale.set(-scale, scale);
    return figure;
  }
}
