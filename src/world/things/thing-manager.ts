import { ActionType } from '../../core/constants/action-type';
import { PK_RELATION, ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { EffectSpineComponent } from '../../ui/model/effect-spine-component';
import type { Point } from '../geometry/thing-utils';
import type { WorldScene } from '../scene/world-scene';
import { circle, rectangle, sector } from './shapes';
import { gearTable } from './tables';
import { Thing } from './thing';
import type { ThingBase } from './thing-base';
import { ThingSet, type Trail } from './thing-set';

interface Disposable {
  dispose(): void;
}

/** Weapons that are swung with one hand, by their `mainType`. */
const ONE_HANDED: readonly number[] = [2, 3];
const { ENEMY } = PK_RELATION;
export const PLAYERS: readonly number[] = [ThingType.THING_USER, ThingType.THING_CLONE];
/** Who stands there to be talked to, or opened. */
const SERVING: readonly number[] = [ThingType.THING_NPC, ThingType.THING_COLLECT];

/** Knows every entity, in the world and in the arena that is shown. */
export class ThingManager {
  static readonly instance = new ThingManager();
  private world?: ThingSet;
  private arena?: ThingSet;

  /** With which action somebody strikes who holds these items. */
  static getActionByWeapon(main: string, _off: string): string {
    return ONE_HANDED.includes(gearTable.get(main)?.mainType ?? 0) ? ActionType.ONE_HANDED : 'attack';
  }

  /** From now on entities live in this scene. */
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

  /** Also traps and what lies on the ground. */
  getThingBase(id: string): ThingBase | undefined {
    return this.setOf()?.get(id);
  }

  /** 0 is any kind. */
  getThingByType(kind: number, _flag = false, isArena = false): Thing[] {
    const all = [...(this.setOf(isArena)?.all() ?? [])];
    return all.filter((thing): thing is Thing => thing instanceof Thing && (!kind || thing.type === kind));
  }

  getThingAtPos(x: number, y: number, kind: number): Thing[] {
    return this.getThingByType(kind).filter(({ logicX, logicY }) => logicX === x && logicY === y);
  }

  // Whom a skill hits. Points are pixels of the map, sizes count in units of range. The player himself and the dead
  // are never among them.

  getAroundThings(kind: number, x?: number, y?: number, radius?: number): Thing[] {
    if (x === undefined || y === undefined || radius === undefined) return this.getThingByType(kind);
    return this.find(kind, circle({ x, y }, radius));
  }

  getRectangeThings(kind: number, x: number, y: number, length: number, width: number, dir: number): Thing[] {
    return this.find(kind, rectangle({ x, y }, length, width, dir));
  }

  getSectorThings(kind: number, x: number, y: number, radius: number, angle: number, dir: number): Thing[] {
    return this.find(kind, sector({ x, y }, radius, angle, dir));
  }

  /** Who stands at a point of the stage: of several, whoever is in front. No passer-by hides a chest, or who has a quest. */
  getTouchThing(point: Point): Thing | undefined {
    const touched = this.getThingByType(0)
      .filter((thing) => thing.isTouched(point))
      .sort((a, b) => b.node.y - a.node.y);
    const [first] = touched;
    const isInTheWay = first && PLAYERS.includes(first.type) && first.getAttValue(NET_ATT.net_pk_relation) !== ENEMY;
    return (isInTheWay && touched.find(({ type }) => SERVING.includes(type))) || first;
  }

  removeThing(id: string): void {
    this.setOf()?.remove(id);
  }

  // What skills show

  /** An effect without a place of its own lies on the ground. */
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

  /** The player has another group: who is friend, and who is foe? */
  refreshPkRelation(): void {
    this.setOf()?.refreshRelations();
  }

  private find(kind: number, isWithin: (point: Point) => boolean): Thing[] {
    return this.getThingByType(kind).filter(
      (thing) => thing.type !== ThingType.THING_SELF && !thing.isDead() && isWithin(thing.node),
    );
  }
}
