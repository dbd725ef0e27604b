import { make } from '../../engine/make';
import { Node } from '../../engine/node';
import type { Sprite } from '../../engine/pictures/sprite';
import { featureDots, openFeature } from '../../ui/dialogs/features';
import { MenuBtn } from '../../ui/dialogs/menu-btn';
import type { TownHouse } from './houses';
import type { TownLife } from './life';
import { HouseNamePlate } from './name-plate';
import type { TownPictures } from './town-pictures';

const SUNLIGHT_TINT = '#FFF5E4';
/**
 * Pixels by which the name plate covers the picture, and by which it reaches below it: farther while it says how to
 * unlock the house.
 */
const PLATE_OFFSETS = { over: 4, below: 30, lockedBelow: 52 };

/** House of the town, which opens by a tap on it or on its name. Shrinks around its foot while it is pressed. */
export class House extends MenuBtn {
  /** Plate with the name of the house. Lies above all houses. */
  readonly plate: HouseNamePlate;
  readonly picture: Sprite;
  /** Area of the ground that the house and its name cover. */
  readonly area: { readonly left: number; readonly top: number; readonly width: number; readonly height: number };
  private readonly life = new Node('life');

  constructor(
    readonly plan: TownHouse,
    private readonly pictures: TownPictures,
    life: TownLife,
  ) {
    super(new Node(plan.node));
    this.bindSystem = plan.system;
    const { foot, marks } = pictures.pictureInfo(plan.kind);
    const [x, y] = foot;
    this.picture = pictures.makeSprite(plan.kind);
    const { width, height } = this.picture;
    this.area = { left: plan.x - x, top: plan.y - y, width, height: height + PLATE_OFFSETS.lockedBelow };
    this.style = { position: 'absolute', ...this.area, height: height + PLATE_OFFSETS.below };
    this.picture.position.set(x, y);
    this.picture.tint = SUNLIGHT_TINT;
    this.life.position.set(x, y);
    this.node.addChild(this.picture, this.life);
    life.addThings(this.life, marks, plan);
    this.plate = make(HouseNamePlate, {
      name: `${plan.node}_plate`,
      text: plan.caption,
      children: this.redPoint,
      onTap: () => openFeature(plan.system),
    });
    this.redPoint.style = { right: -13, top: -13 };
    this.plate.node.position.set(plan.x, plan.y - y + height - PLATE_OFFSETS.over);
  }

  /** Whether the house has a red dot. */
  get isLit(): boolean {
    return this.redPoint.isOn;
  }

  onResize(): void {
    this.node.origin.copyFrom(this.picture.position);
  }

  /** Says how to unlock the house. Empty: it is open. A locked house is only a sketch, and nothing moves in it. */
  set locked(reason: string) {
    const { kind } = this.plan;
    this.picture.texture = reason ? this.pictures.getSketch(kind) : this.pictures.getPicture(kind);
    this.life.visible = !reason;
    this.plate.locked = reason;
    this.redPoint.redPointIdList = reason ? [] : featureDots.of(this.bindSystem);
  }
}
