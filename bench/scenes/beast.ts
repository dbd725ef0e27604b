/*
 * Describes a crowded fight as a field of positions and opponents, from which the shared fight
 * code builds both the game's version and the bare one. Players take indexes 0 to 39, the monster
 * 40.
 */
import type { Point } from '../../src/world/geometry/thing-utils';
import type { Scene } from '../scene';
import { type Field, openBareFight, openFight } from './fights';
import { countRedrawing } from './idle';
import { loadModels, PLAYERS } from './walkers';

const HUNTER_COUNT = 40;
const BEAST = 'monster/nian';
const MIDDLE: Point = { x: 400, y: 640 };

/** Rings of players round the beast. Everybody sees everybody's attacks. */
const field: Field = {
  count: HUNTER_COUNT + 1,
  pathOf: (index) => (index === HUNTER_COUNT ? BEAST : `player/${PLAYERS[index % PLAYERS.length]}`),
  placeOf(index) {
    if (index === HUNTER_COUNT) return MIDDLE;
    // Three distances take turns: player 4 stands 250 pixels from the middle, at 36 degrees.
    const far = 190 + (index % 3) * 60;
    const angle = (index / HUNTER_COUNT) * 2 * Math.PI;
    return { x: MIDDLE.x + Math.cos(angle) * far, y: MIDDLE.y + Math.sin(angle) * far };
  },
  // The monster strikes player 1, since index 0 is the player's own character.
  foeOf: (index) => (index === HUNTER_COUNT ? 1 : HUNTER_COUNT),
  isSeen: () => true,
};

export const loadBeast = (): Promise<unknown> => loadModels([BEAST]);

/** Forty players who fight against a very large monster. */
export const beast: Scene = {
  name: 'beast',
  limit: 1.5,
  ours: () => openFight(field),
  bare: () => openBareFight(undefined, field),
  counts: countRedrawing,
};
