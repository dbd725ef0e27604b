/*
 * Compares a hundred walking skeletons drawn through the game's SpineComponent with the same
 * figures as plain Spine objects. loadFigures has to finish before the bare version opens, as that
 * one reads its skeleton data from loadedModels. Both versions give figure i the model i %
 * paths.length and the place positionOf(i), so they show the same crowd, with each of the ten
 * models ten times.
 */
import { Spine } from '@esotericsoftware/spine-pixi-v8';
import { Container } from 'pixi.js';
import { DownLoadManager } from '../../src/core/content/down-load-manager';
import { drawFrame, stage } from '../../src/engine/game';
import { Node } from '../../src/engine/node';
import type { Model } from '../../src/engine/skeleton/model';
import { SpineComponent } from '../../src/ui/model/spine-component';
import { SpineDataManager } from '../../src/ui/model/spine-data-manager';
import { repeatDrawing } from '../plain-copy';
import type { Scene, Show } from '../scene';

const COUNT = 100;
/** The first model is a heavy one, with 60 bones and 40 slots. */
const paths = [
  'monster/crawler',
  ...['dwarf_mage', 'human_paladin', 'sylvan_hunter', 'tinker_rogue', 'stonehorn_priest'].map(
    (name) => `player/${name}`,
  ),
  ...['wolf', 'boar', 'ogre', 'sprout'].map((name) => `monster/${name}`),
];
/**
 * Ten figures stand in a row: index 23 gives x = 60 + 3 * 70 = 270 and y = 180 + 2 * 120 = 420.
 */
const positionOf = (index: number) => ({ x: 60 + (index % 10) * 70, y: 180 + Math.floor(index / 10) * 120 });
const loadedModels: Model[] = [];

/** Loads the models before the measurement, for both versions. */
export function loadFigures(): Promise<unknown> {
  DownLoadManager.init();
  const load = (path: string, index: number) =>
    new Promise<void>((resolve, reject) => {
      const arrive = (model: Model) => {
        // Stored by index, as loads can finish in any order and loadedModels[i] has to belong to
        // paths[i].
        loadedModels[index] = model;
        resolve();
      };
      SpineDataManager.loadSpine(path, arrive, reject);
    });
  // A single model that fails to load rejects the whole promise.
  return Promise.all(paths.map(load));
}

function openGameVersion(): Show {
  const world = new Node();
  for (let i = 0; i < COUNT; i++) {
    const figure = SpineComponent.create(world);
    figure.updateModel(paths[i % paths.length]!, 'default', undefined, 'walk');
    figure.node.position.copyFrom(positionOf(i));
  }
  stage.addChild(world);
  return { frame: () => drawFrame(1 / 60), end: () => world.destroy() };
}

function openBareVersion(): Show {
  const world = new Container();
  const figures = Array.from({ length: COUNT }, (_, i) => {
    // Without autoUpdate, a figure advances only through the update call below, by 1/60 of a
    // second in each frame.
    const figure = new Spine({ skeletonData: loadedModels[i % paths.length]!.data, autoUpdate: false });
    figure.state.setAnimation(0, 'walk', true);
    figure.position.copyFrom(positionOf(i));
    world.addChild(figure);
    return figure;
  });
  return repeatDrawing(world, () => {
    for (const figure of figures) figure.update(1 / 60);
  });
}

/** A hundred characters and monsters that walk. */
export const figures: Scene = { name: '100 models', limit: 1.3, ours: openGameVersion, bare: openBareVersion };
