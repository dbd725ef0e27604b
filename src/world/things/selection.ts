import { entityKinds } from './kinds';
import { SelectionRings } from './rings';
import type { Thing } from './thing';

/** Whether an entity is the player's target, and the marks that show it. */
export class Selection {
  isSelected = false;
  private readonly rings = new SelectionRings();

  constructor(private readonly thing: Thing) {}

  select(isSelected: boolean): void {
    if (isSelected !== this.isSelected) {
      this.isSelected = isSelected;
      this.thing.mHead?.doSelected(isSelected);
    }
    this.playSelectedAni();
  }

  /** Shows the marks in the size that fits the current model. */
  playSelectedAni(): void {
    const { thing, rings } = this;
    const look = entityKinds.get(thing.type)?.rings?.(thing);
    if (!this.isSelected || !look) {
      rings.hide();
      return;
    }
    const isHostile = look === 'hostile';
    rings.show(
      thing.home.scene.thingNode,
      Math.max(thing.getTransHeight(), thing.spineComp.node.width) * thing.scale,
      isHostile,
    );
    if (isHostile) rings.showArrow(thing.mEffectNode!, thing.topHeight);
    this.follow();
  }

  follow(): void {
    this.rings.follow(this.thing.node);
  }

  hide(): void {
    this.rings.hide();
  }
}
