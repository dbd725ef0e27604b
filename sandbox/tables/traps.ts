import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { TrapEffect, TrapRow } from '../../src/world/things/tables.ts';
import { addRows } from './tables.ts';

const loop = (id: string): TrapEffect => [id, '0', '0', '2', '1'];
const once = (id: string): TrapEffect => [id, '0', '0', '2', '0'];

const plain = { disPar1: 20, disPar2: 20, followOwner: 0, releaseRule: 1, topLoop: 0, bottomLoop: 0 };
const none = { addEffect: [], removeEffect: [], topEffect: [], bottomEffect: [], action: [] };

const frost = { ...plain, ...none, disType: 0, addEffect: [loop('circle_frost')], removeEffect: [once('burst_frost')] };

/** Areas that stay on the ground, and their effects. */
const areas = { puddle: 'pool_leaf', floe: 'pool_frost', soup: 'pool_fire', embers: 'pool_fire' };

addRows<TrapRow>(DataFileName.TrapData, [
  ...Object.entries(areas).map(([id, effect]) => ({ id, ...plain, ...none, disType: 0, addEffect: [loop(effect)] })),
  { id: 'frost', ...frost },
  { id: 'fire', ...plain, ...none, disType: 2, topEffect: [loop('spinner_fire')], bottomEffect: [loop('circle_fire')] },
  { id: 'hidden', ...plain, ...none, disType: 1 },
  { id: 'trap50004001', ...frost },
  {
    id: 'trap25041001',
    ...plain,
    ...none,
    disType: 0,
    addEffect: [loop('circle_dusk')],
    topEffect: [once('burst_dusk')],
    bottomEffect: [once('rise_dusk')],
    action: ['skill'],
  },
]);
