import { Spine } from '@esotericsoftware/spine-pixi-v8';
import { BitmapFontManager, Container, Sprite } from 'pixi.js';
import { ThingType } from '../../src/core/constants/codes';
import { NET_ATT } from '../../src/core/record/net-att';
import { type AttValue, NetData } from '../../src/core/record/net-data';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { drawFrame, stage } from '../../src/engine/game';
import { Node } from '../../src/engine/node';
import { design } from '../../src/engine/screen';
import type { Model } from '../../src/engine/skeleton/model';
import { skinTexture } from '../../src/ui/kit/textures';
import { SpineDataManager } from '../../src/ui/model/spine-data-manager';
import { type Point, ThingUtils } from '../../src/world/geometry/thing-utils';
import { nameText } from '../../src/world/heads/name-text';
import { WorldScene } from '../../src/world/scene/world-scene';
import type { Thing } from '../../src/world/things/thing';
import { ThingManager } from '../../src/world/things/thing-manager';
import type { Scene, Show } from '../scene';
import { bareShow } from '../twin';
import { drawn, redone } from './idle';

export const PLAYERS = [
  'dwarf_mage',
  'human_paladin',
  'sylvan_hunter',
  'tinker_rogue',
  'stonehorn_priest',
  'fenfolk_warrior',
];
const MONSTERS = ['wolf', 'boar', 'ogre', 'sprout', 'bat', 'guard'];
const HEAVY = 'crawler';
const paths = [...PLAYERS.map((name) => `player/${name}`), ...[...MONSTERS, HEAVY].map((name) => `monster/${name}`)];
const models = new Map<string, Model>();

/** Of ten walkers four are players, five monsters, and one is heavy. */
function anyPath(index: number): string {
  const kind = index % 10;
  const round = Math.floor(index / 10);
  if (kind < 4) return `player/${PLAYERS[(round * 4 + kind) % PLAYERS.length]}`;
  return `monster/${kind < 9 ? MONSTERS[(round * 5 + kind) % MONSTERS.length] : HEAVY}`;
}

/** Other clothes over their own: on the head, the shoulders, the chest and the hands. */
const CLOTHES = ['crown', 'leaves', 'pearls', 'claws'] as const;
const [crown, leaves, pearls, claws] = CLOTHES;
const LOOKS = ['sword', 'shield', crown, leaves, '', pearls, '', '', claws];

/** Frames until everybody turns back. */
const LEG = 60;
const SPEED = 90;

/** Rows of ten on the screen, or far below it. */
export function homeOf(index: number, seen: number): Point {
  const y = 170 + (Math.floor(index / 10) % 10) * 120 + (index % 7) * 9;
  return { x: 60 + (index % 10) * 70, y: index < seen ? y : y + 4000 };
}

const wayOf = (index: number): Point => ({ x: Math.cos(index) * SPEED, y: Math.sin(index) * SPEED });

export function loadWalkers(): Promise<unknown> {
  setTable(DataFileName.Equip, [
    { tempId: 'sword', modelId: 'sword1', mainType: 2, subType: 0 },
    { tempId: 'shield', modelId: 'round1', mainType: 0, subType: 12 },
    ...CLOTHES.map((modelId) => ({ tempId: modelId, modelId, mainType: 0, subType: 0 })),
  ]);
  return loadModels(paths);
}

/** Fetches them, so that both sides begin with the same. */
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

export function bagOf(index: number, path: string): NetData {
  const isPlayer = path.startsWith('player');
  const values: Record<number, AttValue> = {
    [NET_ATT.net_id]: `walker${index}`,
    [NET_ATT.net_name]: `Walker ${index}`,
    [NET_ATT.net_type]: isPlayer ? ThingType.THING_USER : ThingType.THING_MONSTER,
    [NET_ATT.net_resData]: path,
    [NET_ATT.net_job]: (index % 6) + 1,
    [NET_ATT.net_skin_type]: 1,
    [NET_ATT.net_weapon]: { zhu: 'sword', fu: 'shield' },
    [NET_ATT.net_speed]: SPEED,
    [NET_ATT.net_currHp]: 70,
    [NET_ATT.net_maxHp]: 100,
  };
  const bag = new NetData();
  for (const [key, value] of Object.entries(values)) bag.setValue(Number(key), value);
  return bag;
}

/** An empty world on the stage, seen as a whole. */
export function openMeadow() {
  const around = new Node('world');
  around.setSize(design);
  const scene = new Meadow();
  around.addChild(scene.node);
  scene.camera.lookAt({ x: design.width / 2, y: design.height / 2 });
  stage.addChild(around);
  return { around, scene, set: ThingManager.instance.open(scene) };
}

export const crowd =
  (count: number, seen = count, pathOf = anyPath, prepare: (thing: Thing) => void = () => {}) =>
  (): Show & { heads: Node } => {
    const { around, scene, set } = openMeadow();
    const walkers = Array.from({ length: count }, (_, i) => {
      const thing = set.add(bagOf(i, pathOf(i))) as Thing;
      const { x, y } = homeOf(i, seen);
      thing.setPositionByMove(x, y);
      thing.mHead?.doSelected(true);
      prepare(thing);
      return thing;
    });
    const turn = (isBack: boolean) => {
      for (const [i, thing] of walkers.entries()) {
        const [home, way] = [homeOf(i, seen), wayOf(i)];
        // Farther than they come: whoever arrives would stand for a moment.
        const part = isBack ? -1 : 2;
        const [px, py] = [home.x + way.x * part, home.y + way.y * part];
        thing.walkTo({ ...ThingUtils.pixesPos2LogicPos(px, py), px, py });
      }
    };
    return {
      frame(index) {
        if (index % LEG === 0) turn(index % (LEG * 2) !== 0);
        drawFrame(1 / 60);
      },
      end: () => around.destroy(),
      heads: scene.headNode,
    };
  };

/** Fifty come with a map, walk about and leave with it. */
export function changeMap(): void {
  const show = crowd(50)();
  for (let i = 0; i < LEG; i++) show.frame(i);
  ThingManager.instance.setOf()?.clear();
  show.frame(LEG + 1);
  show.end();
}

export function bareFigure(path: string, animation = 'walk'): Spine {
  const figure = new Spine({ skeletonData: models.get(path)!.data, autoUpdate: false });
  figure.state.setAnimation(0, animation, true);
  return figure;
}

function barePlate(words: string): Container[] {
  const name = nameText();
  name.text = words;
  name.y = -150;
  return [name, new Sprite({ texture: skinTexture('tagFoe'), anchor: 0.5, y: -130 })];
}

/** `pathsOf`: the models that one of them consists of. */
export const bareCrowd =
  (count: number, pathsOf = (index: number) => [anyPath(index)], hasPlates = true) =>
  (): Show => {
    const world = new Container({ sortableChildren: true });
    const walkers = Array.from({ length: count }, (_, i) => {
      const figures = pathsOf(i).map((path) => bareFigure(path));
      const plate = hasPlates ? barePlate(`Walker ${i}`) : [];
      const walker = world.addChild(new Container({ children: [...figures, ...plate] }));
      return { walker, figures, home: homeOf(i, count), way: wayOf(i) };
    });
    return bareShow(world, (index) => {
      const part = Math.abs(((index + LEG) % (LEG * 2)) - LEG) / LEG;
      for (const { walker, figures, home, way } of walkers) {
        const y = home.y + way.y * part;
        walker.position.set(home.x + way.x * part, y);
        walker.zIndex = y;
        for (const figure of figures) figure.update(1 / 60);
      }
    });
  };

let names = 0;
const { getLayout } = BitmapFontManager;
BitmapFontManager.getLayout = (...how) => {
  names++;
  return getLayout.apply(BitmapFontManager, how);
};

const dressUp = (thing: Thing): void => {
  thing.setAttValue(NET_ATT.net_weapon, { zhu: 'sword', fu: 'shield', looks: LOOKS });
};

/** Players in other clothes, monsters and some heavy ones, all in sight and on their way. */
export const sceneOf = (count: number): Scene => ({
  name: `${count} walkers`,
  limit: 1.3,
  ours: crowd(count, count, anyPath, dressUp),
  bare: bareCrowd(count),
  counts: () => ({ ...redone(), texts: drawn.texts + names }),
});

export const walkers = sceneOf(100);

/** Whoever can't be seen costs next to nothing: here the crowd itself is what ours is measured by. */
export const unseen: Scene = { name: '80 of them unseen', limit: 0.5, ours: crowd(100, 20), bare: crowd(100) };

const isFaded = ({ id }: Thing): boolean => Number(id.replace('walker', '')) % 5 === 0;

/** Whoever stands behind something tall is drawn apart, as one picture. The crowd itself is what that is measured by. */
export const fading: Scene = {
  name: '20 walkers fade',
  limit: 2,
  ours: crowd(100, 100, anyPath, (thing) => {
    if (!isFaded(thing)) return;
    thing.getData().setValue(NET_ATT.net_opacity, 128);
    thing.setOpacity(128);
  }),
  bare: crowd(100),
};
