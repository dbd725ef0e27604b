import { ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { GearRow } from '../../src/items/model/rows.ts';
import { rowOf } from './gear.ts';
import { gearKindByName, gearKinds } from './gear-kinds.ts';
import { addRows } from './tables.ts';

/** Words for makers in the names of gear. Ids of gear contain the position in this list, so new makers come last. */
const makers = ['Ebb', 'Cider', 'Margin', 'Bridle', 'Watch', 'Orchard', 'Snowshoe', 'Copper', 'Lantern'] as const;

/**
 * Adds a piece of gear that is named after its makers, such as an "Orchard Cloak", and that only one shop sells.
 * Returns its id.
 */
export function addGearOfMaker(maker: (typeof makers)[number], name: string, lv: number, quality: number): string {
  const kind = gearKindByName(name);
  const [place, number] = [makers.indexOf(maker), gearKinds.indexOf(kind)].map(String) as [string, string];
  const tempId = `E40${place.padStart(2, '0')}${number.padStart(3, '0')}`;
  const make = { set: ItemIndex.bodyEquip1, lv, quality, kind };
  addRows<GearRow>(DataFileName.Equip, [rowOf(make, { tempId, name: `${maker} ${name}` })]);
  return tempId;
}
