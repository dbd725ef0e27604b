import type { Point } from '../../src/world/geometry/thing-utils';
import type { Scene } from '../scene';
import { type Field, openBareFight, openFight } from './fights';
import { redone } from './idle';
import { loadModels, PLAYERS } from './walkers';

const HUNTERS = 40;
const BEAST = 'monster/nian';
const MIDDLE: Point = { x: 400, y: 640 };

/** Rings of them round it, and all see what all do. */
const field: Field = {
  count: HUNTERS + 1,
  pathOf: (index) => (index === HUNTERS ? BEAST : `player/${PLAYERS[index % PLAYERS.length]}`),
  placeOf(index) {
    if (index === HUNTERS) return MIDDLE;
    const far = 190 + (index % 3) * 60;
    const angle = (index / HUNTERS) * 2 * Math.PI;
    return { x: MIDDLE.x + Math.cos(angle) * far, y: MIDDLE.y + Math.sin(angle) * far };
  },
  foeOf: (index) => (index === HUNTERS ? 1 : HUNTERS),
  isSeen: () => true,
};

export const loadBeast = (): Promise<unknown> => loadModels([BEAST]);

/** Forty round one that is as large as a house. */
export const beast: Scene = {
  name: 'beast',
  limit: 1.5,
  ours: () => openFight(field),
  bare: () => openBareFight(undefined, field),
  counts: redone,
};
