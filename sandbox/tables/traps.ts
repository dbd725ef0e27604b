/*
 * Builds the rows for traps and for areas on the ground. Each row starts from the shared defaults
 * and empty effect lists, then replaces the columns in which it differs, so the order of the
 * spreads matters.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { TrapEffect, TrapRow } from '../../src/world/things/tables.ts';
import { addRows } from './tables.ts';

/**
 * Differs from singleEffect only in the last value, which makes the effect repeat.
 */
const loopingEffect = (id: string): TrapEffect => [id, '0', '0', '2', '1'];
const singleEffect = (id: string): TrapEffect => [id, '0', '0', '2', '0'];

const defaultColumns = { disPar1: 20, disPar2: 20, followOwner: 0, releaseRule: 1, topLoop: 0, bottomLoop: 0 };
/**
 * Rows share these arrays, so changing one in place would change it for all of them.
 */
const noEffects = { addEffect: [], removeEffect: [], topEffect: [], bottomEffect: [], action: [] };

/**
 * Two rows use this under different ids, so a change here reaches both.
 */
const frost = {
  ...defaultColumns,
  ...noEffects,
  disType: 0,
  addEffect: [loopingEffect('circle_frost')],
  removeEffect: [singleEffect('burst_frost')],
};

/** Areas that stay on the ground, and their effects. */
const areas = { puddle: 'pool_leaf', floe: 'pool_frost', soup: 'pool_fire', embers: 'pool_fire' };

// Areas come first, one row for each key; soup and embers differ only in their id.
addRows<TrapRow>(DataFileName.TrapData, [
  ...Object.entries(areas).map(([id, effect]) => ({
    id,
    ...defaultColumns,
    ...noEffects,
    disType: 0,
    addEffect: [loopingEffect(effect)],
  })),
  { id: 'frost', ...frost },
  {
    id: 'fire',
    ...defaultColumns,
    ...noEffects,
    disType: 2,
    topEffect: [loopingEffect('spinner_fire')],
    bottomEffect: [loopingEffect('circle_fire')],
  },
  { id: 'hidden', ...defaultColumns, ...noEffects, disType: 1 },
  { id: 'trap50004001', ...frost },
  {
    id: 'trap25041001',
    ...defaultColumns,
    ...noEffects,
    disType: 0,
    addEffect: [loopingEffect('circle_dusk')],
    topEffect: [singleEffect('burst_dusk')],
    bottomEffect: [singleEffect('rise_dusk')],
    action: ['skill'],
  },
]);
