import { ActionType } from '../../core/constants/action-type';
import { ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { Component } from '../../engine/component';
import { report } from '../../engine/report';
import type { WorldScene } from '../scene/world-scene';
import { kinds } from './kinds';
import { Names } from './names';
import { relationOf } from './relations';
import { Thing } from './thing';
import type { ThingBase } from './thing-base';

interface Disposable {
  dispose(): void;
}

/** Follows an entity as a row of pale copies. */
export interface Trail extends Disposable {
  notifyUseSkill(action: string, dir: number): void;
}

/** Seconds between two looks at which name covers which: each change means that all are drawn anew. */
const SORTING = 0.25;

/** All who live in one scene, the world's or an arena's, and what skills show there. */
export class ThingSet extends Component {
  scene!: WorldScene;
  /** On the map, from their beginning to their end. */
  readonly effects = new Set<Disposable>();
  readonly skillEffects = new Set<Disposable>();
  private readonly things = new Map<string, ThingBase>();
  /** The same for every frame, made anew when somebody has come or gone. */
  private list: readonly ThingBase[] = [];
  private isListed = true;
  private readonly trails = new Map<string, Trail>();
  private readonly names = new Names();
  private untilSorted = 0;
  private age = 0;

  /** A fight is shown there, and not the world in which the player is. */
  get isArena(): boolean {
    return this.scene.isArena;
  }

  /** The player's own character. */
  get own(): Thing | undefined {
    return this.getThing(GlobalData.selfId);
  }

  get(id: string): ThingBase | undefined {
    return this.things.get(id);
  }

  /** Only who has a model and acts. */
  getThing(id: string): Thing | undefined {
    const thing = this.things.get(id);
    return thing instanceof Thing ? thing : undefined;
  }

  all(): Iterable<ThingBase> {
    return this.things.values();
  }

  /**
   * Makes the entity that the bag describes. One that is there already is brought up to date, and stays. `prepare` runs
   * before anything of it is seen.
   */
  add(bag: NetData, prepare?: (thing: ThingBase) => void): ThingBase | undefined {
    const id = bag.getString(NET_ATT.net_id);
    const known = this.things.get(id);
    if (known) {
      known.refresh(bag);
      return known;
    }
    const thing = kinds.get(bag.getNumber(NET_ATT.net_type))?.create(this.isArena);
    if (!thing) return undefined;
    thing.home = this;
    thing.name = id;
    thing.init(bag, this.isArena);
    this.things.set(id, thing);
    this.isListed = false;
    prepare?.(thing);
    bag.setValue(NET_ATT.net_pk_relation, relationOf(thing));
    const { itemNode, thingNode } = this.scene;
    (thing.type === ThingType.THING_ITEM ? itemNode : thingNode).addChild(thing.node);
    return thing;
  }

  remove(id: string): void {
    const thing = this.things.get(id);
    this.isListed = !this.things.delete(id) && this.isListed;
    this.removeTrail(id);
    if (thing?.isValid) thing.dispose();
  }

  /** Everybody leaves, but for the player's own character. */
  clear(): void {
    for (const { id, type } of [...this.things.values()]) if (type !== ThingType.THING_SELF) this.remove(id);
    for (const list of [this.effects, this.skillEffects]) {
      for (const effect of [...list]) effect.dispose();
      list.clear();
    }
  }

  /** The map is known by now, or another one. */
  refreshCells(): void {
    for (const thing of this.things.values()) {
      if (thing instanceof Thing) thing.updateCellState(thing.logicX, thing.logicY);
    }
    this.refreshRelations();
  }

  // Trails

  getTrail(id: string): Trail | undefined {
    return this.trails.get(id);
  }

  setTrail(id: string, trail: Trail): void {
    this.removeTrail(id);
    this.trails.set(id, trail);
  }

  removeTrail(id: string): void {
    this.trails.get(id)?.dispose();
    this.trails.delete(id);
  }

  /** The copies do what the entity does. */
  tellTrail(id: string, action: string, dir: number): void {
    if (action === ActionType.DIE) this.removeTrail(id);
    else this.trails.get(id)?.notifyUseSkill(action, dir);
  }

  // Friends and foes

  refreshRelations(): void {
    for (const thing of this.things.values()) {
      const relation = relationOf(thing);
      if (thing.getAttValue(NET_ATT.net_pk_relation) !== relation) thing.setAttValue(NET_ATT.net_pk_relation, relation);
    }
  }

  /** Whether players fight each other where it stands. */
  mayFight({ logicX, logicY }: ThingBase): boolean {
    return this.scene.map.isFightingArea(logicX, logicY);
  }

  // Frames

  override update(seconds: number): void {
    if (!this.isListed) this.listAnew();
    const { list } = this;
    for (let i = 0; i < list.length; i++) {
      const thing = list[i]!;
      if (!thing.isValid) continue;
      try {
        thing.onFrame(seconds);
      } catch (error) {
        report(`entity ${thing.id}`, error);
      }
    }
  }

  /** The camera has moved by now. */
  override lateUpdate(seconds: number): void {
    const { list } = this;
    const { view } = this.scene.camera;
    this.age += seconds;
    this.untilSorted -= seconds;
    const isSorted = this.untilSorted > 0;
    if (!isSorted) this.untilSorted = SORTING;
    for (let i = 0; i < list.length; i++) {
      const thing = list[i]!;
      if (!thing.isValid) continue;
      thing.hideBeyond(view);
      if (!isSorted) thing.sortHead();
    }
    if (!isSorted) this.names.share(list, this.own, this.age);
  }

  override onDestroy(): void {
    this.things.clear();
    this.trails.clear();
  }

  /** Somebody has come or gone. Those who belong to him may have come first. */
  private listAnew(): void {
    this.list = [...this.things.values()];
    this.isListed = true;
    this.untilSorted = 0;
    this.refreshRelations();
  }
}
