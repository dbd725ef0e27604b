import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ItemRow } from '../../src/core/tables/rows.ts';
import type { WeaponRow } from '../../src/ui/model/weapons.ts';
import { type Thing, toRow } from './items.ts';
import { addRows } from './tables.ts';

/** A `mainType`, and a `subType`. */
const RANGED = 5;
const SHIELD = 12;

// biome-ignore format: a table, one row to a line
const worn: readonly Thing[] = [
  ['E0010002', 1, 'Fernhollow Cloak', 'cloak'],
  ['E0010004', 2, 'Boots of the Long Road', 'boots'],
  ['E0010005', 3, 'Moonwatch Helm', 'helm2'],
  ['E0010006', 4, "Barrow King's Crown", 'crown'],
  ['F0010001', 1, "Wanderer's Vest", 'leather_armor3'],
  ['F0010002', 3, 'Sunfold Ring', 'ring'],
];

/** What can be seen in a hand. The last word is its picture there. */
// biome-ignore format: a table, one row to a line
const held: readonly (readonly [thing: Thing, modelId: string, kind?: Partial<Pick<WeaponRow, 'mainType' | 'subType'>>])[] = [
  [['E0010001', 0, "Ranger's Bow", 'bow'], 'bow2', { mainType: RANGED }],
  [['E0010003', 2, 'Silverbrook Blade', 'sword'], 'sword2'],
  [['E0010007', 5, 'The Spiral Horn', 'gold_staff2'], 'staff2'],

  [['E0030001', 0, 'Recruit Sword', 'sword1'], 'sword1'],
  [['E0030002', 0, 'Recruit Shield', 'shield'], 'round1', { subType: SHIELD }],
  [['E0030003', 0, "Pupil's Staff", 'staff'], 'staff1'],
  [['E0030004', 0, "Novice's Mace", 'mace'], 'mace1'],
  [['E0030005', 0, 'Plain Dagger', 'dagger'], 'dagger1'],
  [['E0030006', 0, 'Hunting Bow', 'bow1'], 'bow1', { mainType: RANGED }],
  [['E0030007', 0, "Squire's Hammer", 'hammer'], 'hammer1'],
  [['E0030008', 0, "Squire's Shield", 'shield1'], 'kite1', { subType: SHIELD }],
];

const plain = { modelId: '', mainType: 0, subType: 0 };

addRows<ItemRow & WeaponRow>(DataFileName.Equip, [
  ...worn.map((thing) => ({ ...toRow(thing), ...plain })),
  ...held.map(([thing, modelId, kind]) => ({ ...toRow(thing), ...plain, modelId, ...kind })),
]);
