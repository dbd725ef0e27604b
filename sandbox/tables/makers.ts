import { ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { GearRow } from '../../src/items/model/rows.ts';
import { rowOf } from './gear.ts';
import { kindOf, kinds } from './gear-kinds.ts';
import { addRows } from './tables.ts';

/** Their places are part of the ids of what they make: new ones come last. */
const makers = ['Ebb', 'Cider', 'Margin', 'Bridle', 'Watch', 'Orchard', 'Snowshoe', 'Copper', 'Lantern'] as const;

/** A piece that bears the name of its makers, such as an "Orchard Cloak", and is sold in one place alone. */
export function madeBy(maker: (typeof makers)[number], name: string, lv: number, quality: number): string {
  const kind = kindOf(name);
  const [place, number] = [makers.indexOf(maker), kinds.indexOf(kind)].map(String) as [string, string];
  const tempId = `E40${place.padStart(2, '0')}${number.padStart(3, '0')}`;
  const make = { set: ItemIndex.bodyEquip1, lv, quality, kind };
  addRows<GearRow>(DataFileName.Equip, [rowOf(make, { tempId, name: `${maker} ${name}` })]);
  return tempId;
}
