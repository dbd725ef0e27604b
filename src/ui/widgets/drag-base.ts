import type { Picture } from '../../core/content/texture-cache';
import { MyComponent } from '../../core/start/my-component';
import { type Container, Sprite } from '../../engine/pictures/sprite';
import { Scroller } from '../../engine/scroll/scroller';
import type { Touch, TouchListener } from '../../engine/touch/touch';
import { DragDropManager } from './drag-drop-manager';

/** Kinds of cells that can be dragged onto each other. */
export const DragGroup = {
  /** Skills in the skill book. */
  Skill: 0,
  /** Gear in bags and storages. */
  EquipsBag: 1,
  /** Slots of a prepared set of skills. */
  SkillSet1: 2,
  /** Skills on the quick bar. */
  SkillSet2: 3,
} as const;
export type DragGroup = (typeof DragGroup)[keyof typeof DragGroup];

/** Pixels that a finger has to move to pick up a cell at once, outside of scroll views. */
const MIN_PULL_DISTANCE = 10;

/** Cell whose content can be dragged to another cell. Empty cells accept drops, too. */
export class DragBase<Item = unknown> extends MyComponent<Item> implements TouchListener {
  dragGroup: DragGroup = DragGroup.Skill;
  /** The cell has content that can be dragged. */
  isDragAble = false;
  /** Picture that is shown under the finger. */
  dragSpriteFrame?: Picture;
  /** The cell has a round frame while something is held over it. */
  isRound = false;
  /** Seconds for which a finger has to stay still to pick up the content. */
  protected hold = 0.2;
  /** Moving the finger picks up the content, too. `false`: a finger that slides off the cell takes nothing along. */
  protected isPulled = true;
  private touch?: Touch;
  private isCarried = false;
  private stopWaiting?: () => void;

  /** Creates what is shown under the finger. Its middle has to lie at its own point 0, 0. */
  makeCarried(): Container | undefined {
    const { dragSpriteFrame: texture, node } = this;
    if (!texture) return undefined;
    const scale = Math.max(node.width, node.height) / Math.max(texture.width, texture.height);
    return new Sprite({ texture, anchor: 0.5, scale });
  }

  /** Called when the content of another cell was dropped onto this cell. The groups of the two decide what it means. */
  onItemDrop(_from: DragBase): void {}

  /** Called when the content of this cell was dropped outside of all cells. */
  onItemDelete(): void {}

  onTouchStart(touch: Touch): void {
    if (!this.isDragAble || this.touch) return;
    this.touch = touch;
    this.stopWaiting = this.scheduleOnce(() => this.pickUp(touch), this.hold);
  }

  onTouchMove(touch: Touch): void {
    if (touch !== this.touch) return;
    if (this.isCarried) DragDropManager.getInstance().moveTo(touch);
    else if (Math.hypot(touch.x - touch.startX, touch.y - touch.startY) < MIN_PULL_DISTANCE) return;
    else if (!this.isPulled || this.isInScroller) this.stopDragging();
    else this.pickUp(touch);
  }

  onTouchEnd(touch: Touch): void {
    if (touch !== this.touch) return;
    if (this.isCarried) DragDropManager.getInstance().dropContent(touch);
    this.isCarried = false;
    this.stopDragging();
  }

  onTouchCancel(touch: Touch): void {
    if (touch === this.touch) this.stopDragging();
  }

  onDisable(): void {
    this.stopDragging();
  }

  private pickUp(touch: Touch): void {
    this.stopWaiting?.();
    this.isCarried = DragDropManager.getInstance().pickUp(this, touch);
    if (this.isCarried) touch.claim(this);
    else this.stopDragging();
  }

  private stopDragging(): void {
    this.stopWaiting?.();
    if (this.isCarried) DragDropManager.getInstance().cancelDrag();
    this.isCarried = false;
    this.touch = undefined;
  }

  private get isInScroller(): boolean {
    for (let node = this.node.parentNode; node; node = node.parentNode) {
      const scroller = node.getComponent(Scroller);
      if (scroller?.across.followsFinger || scroller?.down.followsFinger) return true;
    }
    return false;
  }
}
