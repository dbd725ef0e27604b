import { Spine } from '@esotericsoftware/spine-pixi-v8';
import { BitmapFontManager, Container, Sprite } from 'pixi.js';
import { ThingType } from '../../src/core/constants/codes';
import { NET_ATT } from '../../src/core/record/net-att';
import { type AttValue, NetData } from '../../src/core/record/net-data';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { drawFrame, stage } from '../../src/engine/game';
import { Node } from '../../src/engine/node';
import { designSize } from '../../src/engine/screen';
import type { Model } from '../../src/engine/skeleton/model';
import { skinTexture } from '../../src/ui/kit/textures';
import { SpineDataManager } from '../../src/ui/model/spine-data-manager';
import { type Point, ThingUtils } from '../../src/world/geometry/thing-utils';
import { nameText } from '../../src/world/heads/name-text';
import { WorldScene } from '../../src/world/scene/world-scene';
import type { Thing } from '../../src/world/things/thing';
import { ThingManager } from '../../src/world/things/thing-manager';
import { repeatDrawing } from '../plain-copy';
import type { Scene, Show } from '../scene';
import { countRedrawing, drawCounts } from './idle';

export const PLAYERS = [
  'dwarf_mage',
  'human_paladin',
  'sylvan_hunter',
  'tinker_rogue',
  'stonehorn_priest',
  'fenfolk_warrior',
];
const MONSTERS = ['wolf', 'boar', 'ogre', 'sprout', 'bat', 'guard'];
const HEAVY_MONSTER = 'crawler';
const paths = [
  ...PLAYERS.map((name) => `player/${name}`),
  ...[...MONSTERS, HEAVY_MONSTER].map((name) => `monster/${name}`),
];
const models = new Map<string, Model>();

/** Returns the model of a walker. Of ten walkers four are players, five are monsters, and one is a heavy monster. */
function modelPath(index: number): string {
  const kind = index % 10;
  const round = Math.floor(index / 10);
  if (kind < 4) return `player/${PLAYERS[(round * 4 + kind) % PLAYERS.length]}`;
  return `monster/${kind < 9 ? MONSTERS[(round * 5 + kind) % MONSTERS.length] : HEAVY_MONSTER}`;
}

/** Costumes over the normal gear: on the head, the shoulders, the chest and the hands. */
const CLOTHES = ['crown', 'leaves', 'pearls', 'claws'] as const;
const [crown, leaves, pearls, claws] = CLOTHES;
const COSTUME_SLOTS = ['sword', 'shield', crown, leaves, '', pearls, '', '', claws];

/** Frames until all walkers turn back. */
const TURN_FRAMES = 60;
const WALKING_SPEED = 90;

/** Returns the start of a walker: in rows of ten on the screen, or far below it for those that aren't seen. */
export function startOf(index: number, seen: number): Point {
  const y = 170 + (Math.floor(index / 10) % 10) * 120 + (index % 7) * 9;
  return { x: 60 + (index % 10) * 70, y: index < seen ? y : y + 4000 };
}

const directionOf = (index: number): Point => ({
  x: Math.cos(index) * WALKING_SPEED,
  y: Math.sin(index) * WALKING_SPEED,
});

export function loadWalkers(): Promise<unknown> {
  setTable(DataFileName.Equip, [
    { tempId: 'sword', modelId: 'sword1', mainType: 2, subType: 0 },
    { tempId: 'shield', modelId: 'round1', mainType: 0, subType: 12 },
    ...CLOTHES.map((modelId) => ({ tempId: modelId, modelId, mainType: 0, subType: 0 })),
  ]);
  return loadModels(paths);
}

/** Loads models before the measurement, for both versions. */
export function loadModels(paths: readonly string[]): Promise<unknown> {
  return Promise.all(
    paths.map(
      (path) =>
        new Promise<void>((done, fail) => {
          const arrive = (model: Model) => {
            models.set(path, model);
            done();
          };
          SpineDataManager.loadSpine(path, arrive, fail);
        }),
    ),
  );
}

class Meadow extends WorldScene {
  override readonly isArena = false;
}

export function createAttributes(index: number, path: string): NetData {
  const isPlayer = path.startsWith('player');
  const values: Record<number, AttValue> = {
    [NET_ATT.net_id]: `walker${index}`,
    [NET_ATT.net_name]: `Walker ${index}`,
    [NET_ATT.net_type]: isPlayer ? ThingType.THING_USER : ThingType.THING_MONSTER,
    [NET_ATT.net_resData]: path,
    [NET_ATT.net_job]: (index % 6) + 1,
    [NET_ATT.net_skin_type]: 1,
    [NET_ATT.net_weapon]: { zhu: 'sword', fu: 'shield' },
    [NET_ATT.net_speed]: WALKING_SPEED,
    [NET_ATT.net_currHp]: 70,
    [NET_ATT.net_maxHp]: 100,
  };
  const bag = new NetData();
  for (const [key, value] of Object.entries(values)) bag.setValue(Number(key), value);
  return bag;
}

/** Opens an empty world, with all of it in view. */
export function openEmptyWorld() {
  const around = new Node('world');
  around.setSize(designSize);
  const scene = new Meadow();
  around.addChild(scene.node);
  scene.camera.lookAt({ x: designSize.width / 2, y: designSize.height / 2 });
  stage.addChild(around);
  return { around, scene, set: ThingManager.instance.open(scene) };
}

/** Opens a world with walkers, of whom the first `seen` are in view. `prepare` can change each of them. */
export const openWalkers =
  (count: number, seen = count, pathOf = modelPath, prepare: (thing: Thing) => void = () => {}) =>
  (): Show & { heads: Node } => {
    const { around, scene, set } = openEmptyWorld();
    const walkers = Array.from({ length: count }, (_, i) => {
      const thing = set.add(createAttributes(i, pathOf(i))) as Thing;
      const { x, y } = startOf(i, seen);
      thing.setPositionByMove(x, y);
      thing.mHead?.doSelected(true);
      prepare(thing);
      return thing;
    });
    const turn = (isBack: boolean) => {
      for (const [i, thing] of walkers.entries()) {
        const [home, way] = [startOf(i, seen), directionOf(i)];
        // The goal is farther away than they get before they turn, as a walker who arrives would stand still for a
        // moment.
        const part = isBack ? -1 : 2;
        const [px, py] = [home.x + way.x * part, home.y + way.y * part];
        thing.walkTo({ ...ThingUtils.pixesPos2LogicPos(px, py), px, py });
      }
    };
    return {
      frame(index) {
        if (index % TURN_FRAMES === 0) turn(index % (TURN_FRAMES * 2) !== 0);
        drawFrame(1 / 60);
      },
      end: () => around.destroy(),
      heads: scene.headNode,
    };
  };

/** Opens a map with fifty walkers, lets them walk, and leaves it. */
export function changeMap(): void {
  const show = openWalkers(50)();
  for (let i = 0; i < TURN_FRAMES; i++) show.frame(i);
  ThingManager.instance.setOf()?.clear();
  show.frame(TURN_FRAMES + 1);
  show.end();
}

export function createSpine(path: string, animation = 'walk'): Spine {
  const figure = new Spine({ skeletonData: models.get(path)!.data, autoUpdate: false });
  figure.state.setAnimation(0, animation, true);
  return figure;
}

function createNamePlate(words: string): Container[] {
  const name = nameText();
  name.text = words;
  name.y = -150;
  return [name, new Sprite({ texture: skinTexture('tagFoe'), anchor: 0.5, y: -130 })];
}

/** Draws the walkers with plain PixiJS. `pathsOf` returns the models that a walker consists of. */
export const openBareWalkers =
  (count: number, pathsOf = (index: number) => [modelPath(index)], hasPlates = true) =>
  (): Show => {
    const world = new Container({ sortableChildren: true });
    const walkers = Array.from({ length: count }, (_, i) => {
      const figures = pathsOf(i).map((path) => createSpine(path));
      const plate = hasPlates ? createNamePlate(`Walker ${i}`) : [];
      const walker = world.addChild(new Container({ children: [...figures, ...plate] }));
      return { walker, figures, home: startOf(i, count), way: directionOf(i) };
    });
    return repeatDrawing(world, (index) => {
      const part = Math.abs(((index + TURN_FRAMES) % (TURN_FRAMES * 2)) - TURN_FRAMES) / TURN_FRAMES;
      for (const { walker, figures, home, way } of walkers) {
        const y = home.y + way.y * part;
        walker.position.set(home.x + way.x * part, y);
        walker.zIndex = y;
        for (const figure of figures) figure.update(1 / 60);
      }
    });
  };

let nameLayouts = 0;
const { getLayout } = BitmapFontManager;
BitmapFontManager.getLayout = (...how) => {
  nameLayouts++;
  return getLayout.apply(BitmapFontManager, how);
};

const wearCostumes = (thing: Thing): void => {
  thing.setAttValue(NET_ATT.net_weapon, { zhu: 'sword', fu: 'shield', looks: COSTUME_SLOTS });
};

/** Players in costumes, monsters and some heavy monsters, all in view and walking. */
export const walkerScene = (count: number): Scene => ({
  name: `${count} walkers`,
  limit: 1.3,
  ours: openWalkers(count, count, modelPath, wearCostumes),
  bare: openBareWalkers(count),
  counts: () => ({ ...countRedrawing(), texts: drawCounts.texts + nameLayouts }),
});

export const walkers = walkerScene(100);

/** Walkers out of view may cost next to nothing. Compared with the same walkers in view. */
export const unseen: Scene = {
  name: '80 of them unseen',
  limit: 0.5,
  ours: openWalkers(100, 20),
  bare: openWalkers(100),
};

const isFaded = ({ id }: Thing): boolean => Number(id.replace('walker', '')) % 5 === 0;

/**
 * Walkers behind something tall are half transparent, so each is first drawn into a picture of its own. Compared with
 * the same walkers without that.
 */
export const fading: Scene = {
  name: '20 walkers fade',
  limit: 2,
  ours: openWalkers(100, 100, modelPath, (thing) => {
    if (!isFaded(thing)) return;
    thing.getData().setValue(NET_ATT.net_opacity, 128);
    thing.setOpacity(128);
  }),
  bare: openWalkers(100),
};
