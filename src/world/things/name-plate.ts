import { PoolManager, type PoolType } from '../../core/content/pool-manager';
import { NET_ATT } from '../../core/record/net-att';
import { frameCounter } from '../../engine/frame';
import { hasUrgentTask } from '../../engine/game';
import type { Point } from '../geometry/thing-utils';
import { worldServices } from '../services';
import { type Head, isHead } from './head';
import { entityKinds } from './kinds';
import type { Thing } from './thing';

/** Draw order for name plates above all others. Greater than the height of any map. */
const TOP_DRAW_ORDER = 100_000;
/** Number of the frame in which a postponed plate was last created. */
let lastCreationFrame = 0;

/** Holds the name plate of an entity, which comes from a pool. */
export class EntityNamePlate {
  head?: Head;
  /** Height of the plate above the feet. */
  height = 0;
  /** Whether creating the plate was postponed. */
  private isPostponed = false;

  constructor(private readonly thing: Thing) {}

  getHeadType(): PoolType {
    const kind = entityKinds.get(this.thing.type);
    return (this.thing.isArena && kind?.arenaHead) || kind?.head || 'Default';
  }

  /** Height of the entity with its name plate, above the feet. */
  get top(): number {
    const { head } = this;
    return this.height + (head ? head.height * head.node.scale.y : 0);
  }

  initHead(isSelected: boolean): void {
    const { thing } = this;
    // While the ground is loading, only the player and his target have name plates. Those of others are created
    // afterwards, one in each frame, like their figures.
    this.isPostponed = hasUrgentTask() && !thing.isOwn && !thing.isArena && !isSelected;
    if (this.isPostponed) return;
    if (!this.head) {
      this.head = PoolManager.create(this.getHeadType())?.components.find(isHead);
      if (!this.head) return;
      this.head.name = thing.id;
      this.head.visible = thing.isShown;
      // The plate may still be hidden, because its previous owner has left the view.
      this.head.node.culled = thing.node.culled;
      thing.home.scene.headNode.addChild(this.head.node);
      this.measure();
    }
    this.head.dataSource = thing.getData();
    this.sort();
    if (isSelected) this.head.doSelected(true);
  }

  release(): void {
    if (this.head?.isValid) PoolManager.recycle(this.head.node, this.getHeadType());
    this.head = undefined;
  }

  /** Moves the plate to the entity's position. */
  follow({ x, y }: Point): void {
    this.head?.setPos(x, y, this.height);
  }

  /** Updates the height for another model, or a mount. */
  measure(): void {
    const { thing } = this;
    const mountHeight = worldServices.mountHeight(thing, thing.getData().getString(NET_ATT.net_mountId));
    this.height = thing.getModelHeight() * thing.scale + mountHeight;
    this.follow(thing.node);
  }

  /** Creates a postponed plate, if it is its turn. Called once a frame. */
  createIfPostponed(isSelected: boolean): void {
    if (!this.isPostponed || (hasUrgentTask() && !isSelected) || lastCreationFrame === frameCounter.count) return;
    lastCreationFrame = frameCounter.count;
    this.initHead(isSelected);
  }

  /**
   * Updates the draw order of the plate. Names that can't be hidden lie above the bars of others, and the player's own
   * above all.
   */
  sort(): void {
    const { head, thing } = this;
    if (!head) return;
    const level = thing.isOwn ? 2 : Number(head.isSelected || !head.canHideName);
    thing.home.scene.headNode.setOrder(head.node, level * TOP_DRAW_ORDER + Math.round(thing.node.y));
  }
}
