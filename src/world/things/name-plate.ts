import { PoolManager, type PoolType } from '../../core/content/pool-manager';
import { NET_ATT } from '../../core/record/net-att';
import { frames } from '../../engine/frame';
import { isHurried } from '../../engine/game';
import type { Point } from '../geometry/thing-utils';
import { worldServices } from '../services';
import { type Head, isHead } from './head';
import { kinds } from './kinds';
import type { Thing } from './thing';

/** Higher than any map. */
const ABOVE = 100_000;
/** In which one of those that were left for later was made. */
let lastFrame = 0;

/** The place over an entity where its head hangs: that comes from a pool, and serves one after another. */
export class NamePlate {
  head?: Head;
  /** How high it stands over the feet. */
  height = 0;
  /** It has been left for later. */
  private isDue = false;

  constructor(private readonly thing: Thing) {}

  getHeadType(): PoolType {
    const kind = kinds.get(this.thing.type);
    return (this.thing.isArena && kind?.arenaHead) || kind?.head || 'Default';
  }

  /** How far it all reaches up from the feet. */
  get top(): number {
    const { head } = this;
    return this.height + (head ? head.height * head.node.scale.y : 0);
  }

  initHead(isSelected: boolean): void {
    const { thing } = this;
    // While the ground comes only he is seen, with the name of his target: those of all others come one by one, and so do
    // their figures.
    this.isDue = isHurried() && !thing.isOwn && !thing.isArena && !isSelected;
    if (this.isDue) return;
    if (!this.head) {
      this.head = PoolManager.create(this.getHeadType())?.components.find(isHead);
      if (!this.head) return;
      this.head.name = thing.id;
      this.head.visible = thing.isShown;
      // Whoever had it before may have left the view with it.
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

  /** The feet of the entity. */
  follow({ x, y }: Point): void {
    this.head?.setPos(x, y, this.height);
  }

  /** It has another model, or sits on a mount. */
  measure(): void {
    const { thing } = this;
    const mountHeight = worldServices.mountHeight(thing, thing.getData().getString(NET_ATT.net_mountId));
    this.height = thing.getModelHeight() * thing.scale + mountHeight;
    this.follow(thing.node);
  }

  /** Once a frame. */
  catchUp(isSelected: boolean): void {
    if (!this.isDue || (isHurried() && !isSelected) || lastFrame === frames.count) return;
    lastFrame = frames.count;
    this.initHead(isSelected);
  }

  /** Now and then: its place among the others. Names that always show lie over the bars of others, the own one over all. */
  sort(): void {
    const { head, thing } = this;
    if (!head) return;
    const level = thing.isOwn ? 2 : Number(head.isSelected || !head.givesWay);
    thing.home.scene.headNode.setOrder(head.node, level * ABOVE + Math.round(thing.node.y));
  }
}
