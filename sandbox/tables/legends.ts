import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { type LegendRow, PackList } from '../../src/core/tables/packs.ts';
import type { SpecialRow } from '../../src/growth/legends/legend-tables.ts';
import { goods } from './items.ts';
import { addPacks } from './packs.ts';
import { addRows } from './tables.ts';

const magics = ['attackStrenVal', 'hpVal', 'defenseVal', 'baoJiVal'];
const common = { job: 0, magics, price: '14.99', limit: 1 };

export const legends: readonly LegendRow[] = [
  {
    id: '1',
    giftId: 60001,
    piFuId: '381_5',
    name: 'Ember Knight',
    quality: 6,
    ...common,
    magicsPars: [24, 480, 48, 36],
    special: ['1', ''],
    boxName: 'Chest of Embers',
    box: [
      [goods.refineStone, '50'],
      [goods.runeTicket, '20'],
      [goods.luckyCoin, '10'],
      [goods.boundDiamonds, '600'],
    ],
  },
  {
    id: '2',
    giftId: 60002,
    piFuId: '361_5',
    name: 'Winter Queen',
    quality: 3,
    ...common,
    magicsPars: [20, 400, 40, 30],
    special: ['2', ''],
    boxName: 'Chest of Frost',
    box: [
      [goods.refineStone, '50'],
      [goods.soulEssence, '40'],
      [goods.luckyCoin, '5'],
      [goods.boundDiamonds, '600'],
    ],
  },
  {
    id: '3',
    giftId: 60003,
    piFuId: '371_5',
    name: 'Crown of Stars',
    quality: 5,
    ...common,
    magicsPars: [20, 400, 40, 30],
    special: ['3', ''],
    boxName: 'Chest of Stars',
    box: [
      ['I0071009', '1'],
      [goods.starDust, '200'],
      [goods.runeTicket, '10'],
      [goods.boundDiamonds, '600'],
    ],
  },
];
addRows<LegendRow>(DataFileName.ChuanShuoPFData, legends);
addPacks(
  legends.map(({ giftId, name, box }) => ({
    id: `${giftId}`,
    type: PackList.LEGENDS,
    name,
    price: 15,
    goods: box,
    limit: '1' as const,
  })),
);

addRows<SpecialRow>(DataFileName.ChuanShuoPFAttr, [
  { id: '1', specialAttrDesc: 'Leaves burning footprints' },
  { id: '2', specialAttrDesc: 'Snow falls round you' },
  { id: '3', specialAttrDesc: 'Shines at night' },
]);
