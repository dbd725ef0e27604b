import type { Picture } from '../../core/content/texture-cache';
import { MyComponent } from '../../core/start/my-component';
import { type Container, Sprite } from '../../engine/pictures/sprite';
import { Scroller } from '../../engine/scroll/scroller';
import type { Touch, TouchListener } from '../../engine/touch/touch';
import { DragDropManager } from './drag-drop-manager';

/** Kinds of cells that can be dragged onto each other. */
export const DragGroup = {
  /** The skill book. */
  Skill: 0,
  /** Bags and storages. */
  EquipsBag: 1,
  /** Slots of a prepared set of skills. */
  SkillSet1: 2,
  /** The quick bar. */
  SkillSet2: 3,
} as const;
export type DragGroup = (typeof DragGroup)[keyof typeof DragGroup];

/** The way that picks a cell up at once where nothing scrolls. */
const PULL = 10;

/** A cell whose content can be dragged to another one. Any such cell takes drops, also an empty one. */
export class DragBase<Item = unknown> extends MyComponent<Item> implements TouchListener {
  dragGroup: DragGroup = DragGroup.Skill;
  /** Set it when the cell gets or loses its content. */
  isDragAble = false;
  /** What is shown under the finger. */
  dragSpriteFrame?: Picture;
  /** Its frame, while something is held over it. */
  isRound = false;
  /** Seconds of holding still that pick the cell up. */
  protected hold = 0.2;
  /** A pull does it too. Without it, a finger that slides off the cell takes nothing along. */
  protected isPulled = true;
  private touch?: Touch;
  private isCarried = false;
  private stopWaiting?: () => void;

  /** What the finger carries, round its own point 0, 0. */
  makeCarried(): Container | undefined {
    const { dragSpriteFrame: texture, node } = this;
    if (!texture) return undefined;
    const scale = Math.max(node.width, node.height) / Math.max(texture.width, texture.height);
    return new Sprite({ texture, anchor: 0.5, scale });
  }

  /** Something was dropped onto this cell. What that means is up to the kinds of the two. */
  onItemDrop(_from: DragBase): void {}

  /** This cell's content was dropped where no cell is. */
  onItemDelete(): void {}

  onTouchStart(touch: Touch): void {
    if (!this.isDragAble || this.touch) return;
    this.touch = touch;
    this.stopWaiting = this.scheduleOnce(() => this.pickUp(touch), this.hold);
  }

  onTouchMove(touch: Touch): void {
    if (touch !== this.touch) return;
    if (this.isCarried) DragDropManager.getInstance().moveTo(touch);
    else if (Math.hypot(touch.x - touch.startX, touch.y - touch.startY) < PULL) return;
    else if (!this.isPulled || this.isInScroller) this.letGo();
    else this.pickUp(touch);
  }

  onTouchEnd(touch: Touch): void {
    if (touch !== this.touch) return;
    if (this.isCarried) DragDropManager.getInstance().drop(touch);
    this.isCarried = false;
    this.letGo();
  }

  onTouchCancel(touch: Touch): void {
    if (touch === this.touch) this.letGo();
  }

  onDisable(): void {
    this.letGo();
  }

  private pickUp(touch: Touch): void {
    this.stopWaiting?.();
    this.isCarried = DragDropManager.getInstance().pickUp(this, touch);
    if (this.isCarried) touch.claim(this);
    else this.letGo();
  }

  private letGo(): void {
    this.stopWaiting?.();
    if (this.isCarried) DragDropManager.getInstance().putBack();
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
