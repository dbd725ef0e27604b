import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { type LegendRow, PackList } from '../../src/core/tables/packs.ts';
import type { OutfitEffectRow } from '../../src/growth/legends/legend-tables.ts';
import { goods } from './items.ts';
import { TALENT_POINTS } from './looks.ts';
import { addPacks } from './packs.ts';
import { addRows } from './tables.ts';

const magics = ['attackStrenVal', 'hpVal', 'defenseVal', 'baoJiVal'];
/** Talent, and its value with the last star of these costumes. */
const talents = ['2', `${TALENT_POINTS}`] as const;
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
    special: talents,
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
    special: ['1', ''],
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
    special: talents,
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

addRows<OutfitEffectRow>(DataFileName.ChuanShuoPFAttr, [
  { id: '1', specialAttrDesc: 'Comes with all 5 stars' },
  { id: '2', specialAttrDesc: 'Comes with all 5 stars and +%s talent points' },
]);
