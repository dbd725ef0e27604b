/*
 * Fills the NPC and monster tables of the sandbox. It exports nothing: importing it runs both
 * calls of addRows, so it has to be loaded before the rows are looked up.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { MonsterRow, NpcRow } from '../../src/core/tables/rows.ts';
import { addRows } from './tables.ts';

// Each mapId is the id of a zone in zones.ts, so changing an id there means changing it here too.
addRows<NpcRow>(DataFileName.Npc, [
  { id: '10001', name: 'Captain Hale', mapId: 'm1001', initX: 24, initY: 18 },
  { id: '10002', name: 'Orla the Healer', mapId: 'm1001', initX: 28, initY: 16 },
  { id: '10003', name: 'Brannoch the Smith', mapId: 'm1001', initX: 20, initY: 22 },
  { id: '10004', name: 'Old Quillon', mapId: 'm1001', initX: 32, initY: 21 },
  { id: '10005', name: 'Tobin the Ferryman', mapId: 'm1002', initX: 18, initY: 20 },
  { id: '10006', name: 'Mirelle of the Mill', mapId: 'm1002', initX: 26, initY: 24 },
  { id: '10007', name: 'Warden Isolde', mapId: 'm1003', initX: 22, initY: 19 },
  { id: '10008', name: 'Sahir the Trader', mapId: 'm1004', initX: 25, initY: 17 },
]);

// A reward is a pair of strings, an id and a number in quotes. A monster may have several: 20006
// has three.
addRows<MonsterRow>(DataFileName.MonsterData, [
  { id: '20001', name: 'Thorn Sprout', rewards: [['I0030001', '2']] },
  {
    id: '20002',
    name: 'Moss Boar',
    rewards: [
      ['I0030002', '1'],
      ['I0010003', '1'],
    ],
  },
  { id: '20003', name: 'Dusk Moth', rewards: [['I0030003', '1']] },
  {
    id: '20004',
    name: 'Silver Wolf',
    rewards: [
      ['I0030002', '2'],
      ['E0010003', '1'],
    ],
  },
  { id: '20005', name: 'Hollow Guard', rewards: [['I0030004', '1']] },
  {
    id: '20006',
    name: 'The Barrow King',
    rewards: [
      ['I0030004', '3'],
      ['E0010006', '1'],
      ['I0020005', '2'],
    ],
  },
]);
