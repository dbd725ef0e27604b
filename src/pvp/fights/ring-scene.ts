import { ThingType } from '../../core/constants/codes';
import type { AssetHold } from '../../engine/pictures/assets';
import type { Body } from '../../net/bodies';
import { SpineDataManager } from '../../ui/model/spine-data-manager';
import type { Point } from '../../world/geometry/thing-utils';
import { zoneTable } from '../../world/maps/map-tables';
import { WorldScene } from '../../world/scene/world-scene';
import { Thing } from '../../world/things/thing';
import type { ThingBase } from '../../world/things/thing-base';
import { ThingManager } from '../../world/things/thing-manager';
import { effectPathsIn } from './effects-of';
import { Playback } from './playback';

/** Pixels of the map by which fighters stand below the middle of the screen: panels cover its upper part. */
const CAMERA_OFFSET = 34;
/** Speed at which the camera follows the fighters: share of the remaining distance for each second. */
const CAMERA_SPEED = 2.5;

const { THING_SELF, THING_USER } = ThingType;
/** Traps and summoned beasts don't count: they can be anywhere. */
const isFighter = ({ type }: ThingBase): boolean => type === THING_SELF || type === THING_USER;

/** Point in the middle between the outermost fighters. */
function centerOfFighters(all: readonly ThingBase[]): Point {
  const middle = (side: 'x' | 'y') => {
    const places = all.map(({ node }) => node[side]);
    return (Math.min(...places) + Math.max(...places)) / 2;
  };
  return { x: middle('x'), y: middle('y') - CAMERA_OFFSET };
}

/** Scene of the ring in which a fight is replayed. Its time is that of the fight. */
export class RingScene extends WorldScene {
  readonly home = ThingManager.instance.open(this);
  private playback?: Playback;
  private readonly holds: AssetHold[] = [];
  private loadingCount = 0;
  private cameraTarget: Point = { x: 0, y: 0 };

  /** Loads the ring and places the fighters, who wait for the start. */
  open(log: Body<'CombatLogList'>): void {
    this.playback = new Playback(log, this.home);
    this.map.open(zoneTable.get(log.mapId)?.resId ?? log.mapId);
    this.moveCamera(1);
    const arrive = () => {
      this.loadingCount--;
    };
    for (const path of effectPathsIn(this.playback)) {
      this.loadingCount++;
      this.holds.push(SpineDataManager.loadSpine(path, arrive, arrive));
    }
  }

  get isOpen(): boolean {
    return !!this.playback;
  }

  /** Whether the fighters, their effects and the map have loaded. */
  get isReady(): boolean {
    const isDrawn = [...this.home.all()].every((one) => !(one instanceof Thing) || one.spineComp.skeleton.isReady);
    return isDrawn && !this.loadingCount && this.map.isSharp;
  }

  /** Milliseconds since the fight began. */
  get time(): number {
    return this.playback?.time ?? 0;
  }

  get isOver(): boolean {
    return !!this.playback?.isOver;
  }

  advance(seconds: number): void {
    this.playback?.advance(seconds * 1000);
    this.moveCamera(1 - Math.exp(-CAMERA_SPEED * seconds));
  }

  /** Extends all buffs by the time in which the fight stood still. */
  extendBuffs(seconds: number): void {
    for (const { buffData } of this.home.all()) {
      for (const buff of buffData.values()) {
        buff.addTime += seconds * 1000;
        buff.buffEnd += seconds * 1000;
      }
    }
  }

  /** Moves the camera by a share of the way to the middle of all living fighters. */
  private moveCamera(part: number): void {
    const fighters = [...this.home.all()].filter((one) => isFighter(one) && !one.isDead());
    if (!fighters.length) return;
    const { x, y } = centerOfFighters(fighters);
    const { cameraTarget } = this;
    this.cameraTarget = {
      x: cameraTarget.x + (x - cameraTarget.x) * part,
      y: cameraTarget.y + (y - cameraTarget.y) * part,
    };
    this.camera.lookAt(this.cameraTarget);
  }

  override onDestroy(): void {
    this.home.clear();
    for (const hold of this.holds) hold.release();
  }
}
