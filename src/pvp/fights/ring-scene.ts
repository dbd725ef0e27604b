import { ThingType } from '../../core/constants/codes';
import type { Hold } from '../../engine/pictures/assets';
import type { Body } from '../../net/bodies';
import { SpineDataManager } from '../../ui/model/spine-data-manager';
import type { Point } from '../../world/geometry/thing-utils';
import { zoneTable } from '../../world/maps/map-tables';
import { WorldScene } from '../../world/scene/world-scene';
import { Thing } from '../../world/things/thing';
import type { ThingBase } from '../../world/things/thing-base';
import { ThingManager } from '../../world/things/thing-manager';
import { effectsOf } from './effects-of';
import { Playback } from './playback';

/** In pixels of the map: plates cover what is above. */
const LOWER = 34;
/** Of the way to where the fight has gone, the camera makes so much in a second, ever slower. */
const PURSUIT = 2.5;

const { THING_SELF, THING_USER } = ThingType;
/** Their traps and beasts may lie or come from anywhere. */
const isFighter = ({ type }: ThingBase): boolean => type === THING_SELF || type === THING_USER;

/** As far from the outermost of them on each side. */
function middleOf(all: readonly ThingBase[]): Point {
  const middle = (side: 'x' | 'y') => {
    const places = all.map(({ node }) => node[side]);
    return (Math.min(...places) + Math.max(...places)) / 2;
  };
  return { x: middle('x'), y: middle('y') - LOWER };
}

/** The ring with all who fight in it. Its time is that of the fight. */
export class RingScene extends WorldScene {
  readonly home = ThingManager.instance.open(this);
  private playback?: Playback;
  private readonly holds: Hold[] = [];
  private missing = 0;
  private seen: Point = { x: 0, y: 0 };

  /** Who fights comes into the ring, and waits. */
  open(log: Body<'CombatLogList'>): void {
    this.playback = new Playback(log, this.home);
    this.map.open(zoneTable.get(log.mapId)?.resId ?? log.mapId);
    this.watch(1);
    const arrive = () => {
      this.missing--;
    };
    for (const path of effectsOf(this.playback)) {
      this.missing++;
      this.holds.push(SpineDataManager.loadSpine(path, arrive, arrive));
    }
  }

  get isOpen(): boolean {
    return !!this.playback;
  }

  /** Everything is there that will be seen. */
  get isReady(): boolean {
    const isDrawn = [...this.home.all()].every((one) => !(one instanceof Thing) || one.spineComp.skeleton.isReady);
    return isDrawn && !this.missing && this.map.isSharp;
  }

  /** Milliseconds. */
  get time(): number {
    return this.playback?.time ?? 0;
  }

  get isOver(): boolean {
    return !!this.playback?.isOver;
  }

  goOn(seconds: number): void {
    this.playback?.goOn(seconds * 1000);
    this.watch(1 - Math.exp(-PURSUIT * seconds));
  }

  /** Nobody looks: what lasts on somebody lasts as much longer. */
  rest(seconds: number): void {
    for (const { buffData } of this.home.all()) {
      for (const buff of buffData.values()) {
        buff.addTime += seconds * 1000;
        buff.buffEnd += seconds * 1000;
      }
    }
  }

  /** The camera goes a part of the way to the middle of all who still fight. */
  private watch(part: number): void {
    const fighters = [...this.home.all()].filter((one) => isFighter(one) && !one.isDead());
    if (!fighters.length) return;
    const { x, y } = middleOf(fighters);
    const { seen } = this;
    this.seen = { x: seen.x + (x - seen.x) * part, y: seen.y + (y - seen.y) * part };
    this.camera.lookAt(this.seen);
  }

  override onDestroy(): void {
    this.home.clear();
    for (const hold of this.holds) hold.release();
  }
}
