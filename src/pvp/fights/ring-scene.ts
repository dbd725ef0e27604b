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

/** Both sides stand as far from it. */
function middleOf(all: readonly ThingBase[]): Point {
  const mean = (side: 'x' | 'y') => all.reduce((sum, { node }) => sum + node[side], 0) / (all.length || 1);
  return { x: mean('x'), y: mean('y') };
}

/** The ring with all who fight in it. Its time is that of the fight. */
export class RingScene extends WorldScene {
  readonly home = ThingManager.instance.open(this);
  private playback?: Playback;
  private readonly holds: Hold[] = [];
  private missing = 0;

  /** Who fights comes into the ring, and waits. */
  open(log: Body<'CombatLogList'>): void {
    this.playback = new Playback(log, this.home);
    this.map.open(zoneTable.get(log.mapId)?.resId ?? log.mapId);
    const { x, y } = middleOf([...this.home.all()]);
    this.camera.lookAt({ x, y: y - LOWER });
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

  override onDestroy(): void {
    this.home.clear();
    for (const hold of this.holds) hold.release();
  }
}
