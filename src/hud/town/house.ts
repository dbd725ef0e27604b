import { make } from '../../engine/make';
import { Node } from '../../engine/node';
import type { Sprite } from '../../engine/pictures/sprite';
import { functionDots, openFunction } from '../../ui/dialogs/functions';
import { MenuBtn } from '../../ui/dialogs/menu-btn';
import type { TownHouse } from './houses';
import type { TownLife } from './life';
import { NamePlate } from './name-plate';
import type { TownPictures } from './town-pictures';

const SUNLIGHT = '#FFF5E4';
/** How far the name plate reaches over the picture, and below it: farther when it tells what opens the house. */
const PLATE = { over: 4, below: 30, lockedBelow: 52 };

/** A house that can be entered, also by its name. Under the finger it sinks round its foot. */
export class House extends MenuBtn {
  /** Lies above all houses. */
  readonly plate: NamePlate;
  readonly picture: Sprite;
  /** What it covers of the ground, with its name. */
  readonly area: { readonly left: number; readonly top: number; readonly width: number; readonly height: number };
  private readonly life = new Node('life');

  constructor(
    readonly plan: TownHouse,
    private readonly pictures: TownPictures,
    life: TownLife,
  ) {
    super(new Node(plan.node));
    this.bindSystem = plan.system;
    const { foot, marks } = pictures.about(plan.kind);
    const [x, y] = foot;
    this.picture = pictures.sprite(plan.kind);
    const { width, height } = this.picture;
    this.area = { left: plan.x - x, top: plan.y - y, width, height: height + PLATE.lockedBelow };
    this.style = { position: 'absolute', ...this.area, height: height + PLATE.below };
    this.picture.position.set(x, y);
    this.picture.tint = SUNLIGHT;
    this.life.position.set(x, y);
    this.node.addChild(this.picture, this.life);
    life.add(this.life, marks, plan);
    this.plate = make(NamePlate, {
      name: `${plan.node}_plate`,
      text: plan.caption,
      children: this.redPoint,
      onTap: () => openFunction(plan.system),
    });
    this.redPoint.style = { right: -13, top: -13 };
    this.plate.node.position.set(plan.x, plan.y - y + height - PLATE.over);
  }

  /** Something waits there. */
  get isLit(): boolean {
    return this.redPoint.isOn;
  }

  onResize(): void {
    this.node.origin.copyFrom(this.picture.position);
  }

  /** Says what opens it; empty: it is open. Until then it has no colours, and nobody is at home. */
  set locked(reason: string) {
    const { kind } = this.plan;
    this.picture.texture = reason ? this.pictures.getSketch(kind) : this.pictures.get(kind);
    this.life.visible = !reason;
    this.plate.locked = reason;
    this.redPoint.redPointIdList = reason ? [] : functionDots.of(this.bindSystem);
  }
}
