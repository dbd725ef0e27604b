/*
 * Sets up a small world in which entities can be run without real model files or a map. Model
 * files are made up in memory and served under the paths that a caller names, so `serveModels` has
 * to run before an entity loads its model. `openWorld` puts a scene on the stage and returns what
 * `ThingManager` opens for it, `createNetData` fills the attributes for an entity, and
 * `passSeconds` then moves time on frame by frame.
 */
import { ActionType } from '../../core/constants/action-type';
import { ThingType } from '../../core/constants/codes';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { NET_ATT } from '../../core/record/net-att';
import { type AttValue, NetData } from '../../core/record/net-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeManager } from '../../core/time/time-manager';
import { stage } from '../../engine/game';
import { Node } from '../../engine/node';
import { createPng, serveFiles } from '../../engine/testing/files';
import { FRAME_SECONDS, runSeconds } from '../../engine/testing/finger';
import { WorldScene } from '../scene/world-scene';
import { ThingManager } from './thing-manager';
import './register';

/** Seconds that each animation of a served model takes. */
export const ANIMATION_SECONDS = 0.5;

/** Serves models that have all animations, but show nothing. */
export function serveModels(...paths: readonly string[]): void {
  // The last key sets how long a Spine animation lasts, so this small turn gives each one its 0.5
  // seconds.
  const turn = { bones: { body: { rotate: [{ time: 0 }, { time: ANIMATION_SECONDS, value: 9 }] } } };
  const model = {
    skeleton: { spine: '4.3.13', x: -20, y: 0, width: 40, height: 100 },
    bones: [
      { name: 'root' },
      { name: 'body', parent: 'root', y: 70 },
      { name: 'seat', parent: 'body' },
      { name: 'kongzhidian' },
    ],
    slots: [],
    skins: [{ name: 'default' }],
    animations: Object.fromEntries([...Object.values(ActionType), 'attack', 'animation'].map((name) => [name, turn])),
  };
  // A path needs a folder and a name: `player/figure` gives `/spine/player/figure.json?v=1`, and
  // its atlas names the page `figure.png`.
  const files = paths.flatMap((path) => [
    [`/spine/${path}.json?v=1`, JSON.stringify(model)],
    [`/spine/${path}.atlas?v=1`, `${path.split('/')[1]}.png\nsize: 4, 4\nfilter: Linear, Linear\n`],
    [`/spine/${path}.png?v=1`, createPng()],
  ]);
  DownLoadManager.mapUrl = '/';
  serveFiles(Object.fromEntries(files));
}

class World extends WorldScene {
  override readonly isArena = false;
}

/** Creates a world without a map, for entities. */
export function openWorld() {
  const around = new Node('scene');
  around.setSize(750, 1334);
  stage.addChild(around);
  const scene = new World();
  around.addChild(scene.node);
  scene.camera.lookAt({ x: 500, y: 500 });
  return ThingManager.instance.open(scene);
}

/** Creates attributes of an entity. `values` replaces or adds to those that every entity has. */
export function createNetData(id: string, values: Readonly<Record<number, AttValue>> = {}): NetData {
  const bag = new NetData();
  // `values` comes last, so passing 0 for `net_currHp` replaces the 100 while `net_maxHp` stays
  // 100.
  const all = {
    [NET_ATT.net_id]: id,
    [NET_ATT.net_type]: ThingType.THING_USER,
    [NET_ATT.net_speed]: 200,
    [NET_ATT.net_resData]: 'player/figure',
    [NET_ATT.net_currHp]: 100,
    [NET_ATT.net_maxHp]: 100,
    ...values,
  };
  // Object keys come back as strings, but attributes are set by number.
  for (const [key, value] of Object.entries(all)) bag.setValue(Number(key), value);
  return bag;
}

/** Lets time pass in the game, and calls `look` in each frame. */
export function passSeconds(seconds: number, look: () => void = () => {}): void {
  // Half a frame of tolerance keeps rounding errors from adding a frame: 3.4 frames run as 3, and
  // 3.6 as 4.
  for (let left = seconds; left > FRAME_SECONDS / 2; left -= FRAME_SECONDS) {
    SvrTimeUtils.onFrame(FRAME_SECONDS);
    TimeManager.getInstance().onFrame(FRAME_SECONDS);
    runSeconds(FRAME_SECONDS);
    // Comes last, so that it sees the state after the whole frame.
    look();
  }
}
