import { ActionType } from '../../core/constants/action-type';
import { PK_RELATION, ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import type { Point } from '../geometry/thing-utils';
import type { WorldScene } from '../scene/world-scene';
import { circleArea, rectangleArea, sectorArea } from './shapes';
import { gearTable } from './tables';
import { Thing } from './thing';
import type { ThingBase } from './thing-base';
import { ThingSet, type Trail } from './thing-set';

interface Disposable {
  dispose(): void;
}

/** `mainType` of weapons for one hand. */
const ONE_HANDED: readonly number[] = [2, 3];
const { ENEMY } = PK_RELATION;
export const PLAYER_KINDS: readonly number[] = [ThingType.THING_USER, ThingType.THING_CLONE];
/** Entities that the player can talk to or open. */
const INTERACTIVE_KINDS: readonly number[] = [ThingType.THING_NPC, ThingType.THING_COLLECT];

/** Gives access to all entities, in the player's world and in the arena that is shown. */
export class ThingManager {
  static readonly instance = new ThingManager();
  private world?: ThingSet;
  private arena?: ThingSet;

  /** Animation with which a character attacks who holds these items. */
  static getActionByWeapon(main: string, _off: string): string {
    return ONE_HANDED.includes(gearTable.get(main)?.mainType ?? 0) ? ActionType.ONE_HANDED : 'attack';
  }

  /** Creates the list of entities for a scene, which replaces the one of the previous world or arena. */
  open(scene: WorldScene): ThingSet {
    const set = this.setOf(scene.isArena);
    if (set?.scene === scene) return set;
    const opened = Object.assign(scene.thingNode.addComponent(ThingSet), { scene });
    if (scene.isArena) this.arena = opened;
    else this.world = opened;
    return opened;
  }

  setOf(isArena = false): ThingSet | undefined {
    const set = isArena ? this.arena : this.world;
    return set?.isValid ? set : undefined;
  }

  getThing(id: string, isArena = false): Thing | undefined {
    return this.setOf(isArena)?.getThing(id);
  }

  /** Finds an entity of any kind, traps and items on the ground included. */
  getThingBase(id: string): ThingBase | undefined {
    return this.setOf()?.get(id);
  }

  /** Finds entities that have a model, by `ThingType`. 0: all. */
  getThingByType(kind: number, _flag = false, isArena = false): Thing[] {
    const all = [...(this.setOf(isArena)?.all() ?? [])];
    return all.filter((thing): thing is Thing => thing instanceof Thing && (!kind || thing.type === kind));
  }

  getThingAtPos(x: number, y: number, kind: number): Thing[] {
    return this.getThingByType(kind).filter(({ logicX, logicY }) => logicX === x && logicY === y);
  }

  // Targets of skills. Points are in pixels of the map, sizes in the units of skills. The player himself and the dead
  // aren't included.

  getAroundThings(kind: number, x?: number, y?: number, radius?: number): Thing[] {
    if (x === undefined || y === undefined || radius === undefined) return this.getThingByType(kind);
    return this.findTargets(kind, circleArea({ x, y }, radius));
  }

  getRectangeThings(kind: number, x: number, y: number, length: number, width: number, dir: number): Thing[] {
    return this.findTargets(kind, rectangleArea({ x, y }, length, width, dir));
  }

  getSectorThings(kind: number, x: number, y: number, radius: number, angle: number, dir: number): Thing[] {
    return this.findTargets(kind, sectorArea({ x, y }, radius, angle, dir));
  }

  /**
   * Finds the entity at a point of the stage, and the front one of several. Other players don't hide NPCs and objects
   * behind them, unless they are enemies.
   */
  getTouchThing(point: Point): Thing | undefined {
    const touched = this.getThingByType(0)
      .filter((thing) => thing.isTouched(point))
      .sort((a, b) => b.node.y - a.node.y);
    const [first] = touched;
    const isInTheWay =
      first && PLAYER_KINDS.includes(first.type) && first.getAttValue(NET_ATT.net_pk_relation) !== ENEMY;
    return (isInTheWay && touched.find(({ type }) => INTERACTIVE_KINDS.includes(type))) || first;
  }

  removeThing(id: string): void {
    this.setOf()?.remove(id);
  }

  // Effects of skills

  /** Adds an effect. Without a parent, it is placed on the ground. */
  addEffect(effect: EffectSpineComponent, isArena = false): void {
    const set = this.setOf(isArena);
    if (!effect.node.parent) set?.scene.mapEffectNode.addChild(effect.node);
    set?.effects.add(effect);
  }

  removeEffect(effect: EffectSpineComponent, _disposes = true, isArena = false): void {
    this.setOf(isArena)?.effects.delete(effect);
    if (effect.isValid) effect.dispose();
  }

  addSkillEffect(effect: Disposable, isArena = false): void {
    this.setOf(isArena)?.skillEffects.add(effect);
  }

  removeSkillEffect(effect: Disposable, isArena = false): void {
    this.setOf(isArena)?.skillEffects.delete(effect);
  }

  getTrailEff(id: string, isArena = false): Trail | undefined {
    return this.setOf(isArena)?.getTrail(id);
  }

  removeTrailEff(id: string, isArena = false): void {
    this.setOf(isArena)?.removeTrail(id);
  }

  /** Updates who is friend or enemy, after the player's group has changed. */
  refreshPkRelation(): void {
    this.setOf()?.refreshRelations();
  }

  private findTargets(kind: number, isWithin: (point: Point) => boolean): Thing[] {
    return this.getThingByType(kind).filter(
      (thing) => thing.type !== ThingType.THING_SELF && !thing.isDead() && isWithin(thing.node),
    );
  }
}
