import { Spine } from '@esotericsoftware/spine-pixi-v8';
import { Container } from 'pixi.js';
import { Component } from '../../src/engine/component';
import { drawFrame, stage } from '../../src/engine/game';
import { make } from '../../src/engine/make';
import { type Model, models } from '../../src/engine/skeleton/model';
import { Skeleton } from '../../src/engine/skeleton/skeleton';
import type { Scene, Show } from '../scene';
import { bareShow } from '../twin';

const COUNT = 100;
const paths = ['player/dwarf_mage', 'player/human_paladin', 'player/sylvan_hunter', 'monster/wolf', 'monster/boar'].map(
  (path) => `/cdn/remote_res/spine/${path}`,
);
const place = (index: number) => ({ x: 60 + (index % 10) * 70, y: 180 + Math.floor(index / 10) * 120 });
const loaded: Model[] = [];

/** Fetches the models, so that both sides begin with the same. */
export const loadFigures = (): Promise<unknown> =>
  Promise.all(
    paths.map(
      (path, i) =>
        new Promise<void>((resolve, reject) => {
          const arrive = (model: Model) => {
            loaded[i] = model;
            resolve();
          };
          models.load(path, arrive, () => reject(new Error(`no model at ${path}`)));
        }),
    ),
  );

function ours(): Show {
  const world = new Component();
  for (let i = 0; i < COUNT; i++) {
    const figure = make(Skeleton, { src: paths[i % paths.length]!, animation: 'walk' });
    figure.node.position.copyFrom(place(i));
    world.children = figure;
  }
  stage.addChild(world.node);
  return { frame: () => drawFrame(1 / 60), end: () => world.destroy() };
}

function bare(): Show {
  const world = new Container();
  const figures = Array.from({ length: COUNT }, (_, i) => {
    const figure = new Spine({ skeletonData: loaded[i % paths.length]!.data, autoUpdate: false });
    figure.state.setAnimation(0, 'walk', true);
    figure.position.copyFrom(place(i));
    world.addChild(figure);
    return figure;
  });
  return bareShow(world, () => {
    for (const figure of figures) figure.update(1 / 60);
  });
}

/** A hundred heroes and beasts that walk. */
export const figures: Scene = { name: '100 figures', limit: 1.3, ours, bare };
