import { ActionType } from '../../core/constants/action-type';
import { ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { Component } from '../../engine/component';
import { report } from '../../engine/report';
import type { WorldScene } from '../scene/world-scene';
import { entityKinds } from './kinds';
import { NamePlateUpdater } from './names';
import { relationOf } from './relations';
import { Thing } from './thing';
import type { ThingBase } from './thing-base';

interface Disposable {
  dispose(): void;
}

/** Pale copies that follow an entity. */
export interface Trail extends Disposable {
  notifyUseSkill(action: string, dir: number): void;
}

/** Seconds between two updates of the name plates. Each change of their order redraws all of them. */
const PLATE_UPDATE_SECONDS = 0.25;

/** All entities in a scene, which is the player's world or an arena, and the effects of their skills. */
export class ThingSet extends Component {
  scene!: WorldScene;
  /** Effects on the map that are shown at the moment. */
  readonly effects = new Set<Disposable>();
  readonly skillEffects = new Set<Disposable>();
  private readonly things = new Map<string, ThingBase>();
  /** List of all entities for the loop in each frame. Replaced when an entity has come or gone. */
  private frameList: readonly ThingBase[] = [];
  private isListCurrent = true;
  private readonly trails = new Map<string, Trail>();
  private readonly names = new NamePlateUpdater();
  private untilUpdate = 0;
  private seconds = 0;

  /** Whether the scene is an arena, where a fight is shown, and not the player's world. */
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

  /** Finds an entity with a model. Items and traps have none. */
  getThing(id: string): Thing | undefined {
    const thing = this.things.get(id);
    return thing instanceof Thing ? thing : undefined;
  }

  all(): Iterable<ThingBase> {
    return this.things.values();
  }

  /**
   * Creates the entity with these attributes. If it exists, it is updated instead. `prepare` is called before the
   * entity is visible.
   */
  add(bag: NetData, prepare?: (thing: ThingBase) => void): ThingBase | undefined {
    const id = bag.getString(NET_ATT.net_id);
    const known = this.things.get(id);
    if (known) {
      known.refresh(bag);
      return known;
    }
    const thing = entityKinds.get(bag.getNumber(NET_ATT.net_type))?.create(this.isArena);
    if (!thing) return undefined;
    thing.home = this;
    thing.name = id;
    thing.init(bag, this.isArena);
    this.things.set(id, thing);
    this.isListCurrent = false;
    prepare?.(thing);
    bag.setValue(NET_ATT.net_pk_relation, relationOf(thing));
    const { itemNode, thingNode } = this.scene;
    (thing.type === ThingType.THING_ITEM ? itemNode : thingNode).addChild(thing.node);
    return thing;
  }

  remove(id: string): void {
    const thing = this.things.get(id);
    this.isListCurrent = !this.things.delete(id) && this.isListCurrent;
    this.removeTrail(id);
    if (thing?.isValid) thing.dispose();
  }

  /** Removes all entities except for the player's own character. */
  clear(): void {
    for (const { id, type } of [...this.things.values()]) if (type !== ThingType.THING_SELF) this.remove(id);
    for (const list of [this.effects, this.skillEffects]) {
      for (const effect of [...list]) effect.dispose();
      list.clear();
    }
  }

  /** Called when the cells of the map are known, or have changed. */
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

  /** Lets the copies of an entity do the same as the entity. */
  notifyTrail(id: string, action: string, dir: number): void {
    if (action === ActionType.DIE) this.removeTrail(id);
    else this.trails.get(id)?.notifyUseSkill(action, dir);
  }

  // Friends and enemies

  refreshRelations(): void {
    for (const thing of this.things.values()) {
      const relation = relationOf(thing);
      if (thing.getAttValue(NET_ATT.net_pk_relation) !== relation) thing.setAttValue(NET_ATT.net_pk_relation, relation);
    }
  }

  /** Whether players may fight each other where the entity is. */
  isInFightingArea({ logicX, logicY }: ThingBase): boolean {
    return this.scene.map.isFightingArea(logicX, logicY);
  }

  // Frame loop

  override update(seconds: number): void {
    if (!this.isListCurrent) this.updateList();
    const { frameList: list } = this;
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

  /** Called after the camera has moved. */
  override lateUpdate(seconds: number): void {
    const { frameList: list } = this;
    const { view } = this.scene.camera;
    this.seconds += seconds;
    this.untilUpdate -= seconds;
    const isSorted = this.untilUpdate > 0;
    if (!isSorted) this.untilUpdate = PLATE_UPDATE_SECONDS;
    for (let i = 0; i < list.length; i++) {
      const thing = list[i]!;
      if (!thing.isValid) continue;
      thing.cullOutside(view);
      if (!isSorted) thing.sortHead();
    }
    if (!isSorted) this.names.updatePlates(list, this.own, this.seconds);
  }

  override onDestroy(): void {
    this.things.clear();
    this.trails.clear();
  }

  /**
   * Updates the list after an entity has come or gone. A pet may arrive before its owner, so all relations are updated
   * too.
   */
  private updateList(): void {
    this.frameList = [...this.things.values()];
    this.isListCurrent = true;
    this.untilUpdate = 0;
    this.refreshRelations();
  }
}
