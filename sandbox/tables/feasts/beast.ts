import type { TabOf } from '../../../src/commerce/events/feast.ts';
import type { FeastConstantRow, HuntPlaceRow } from '../../../src/commerce/events/tables.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { GatherableRow } from '../gatherables.ts';
import { addGoods, endings, from, goods, MATERIAL } from '../items.ts';
import { LORD, rowOf, type WildRow } from '../monsters.ts';
import { addRule } from '../rules.ts';
import { addRows } from '../tables.ts';
import { endOf, type FeastPlan } from './plan.ts';
import { NIAN, village } from './village.ts';

const { refineStone, soulEssence, runeTicket, boundGold } = goods;

/** What it eats. */
export const DUMPLING = 'I0120005';
/** So many go together, and so often a day one may visit it. */
export const MEALS = 10;
export const VISITS = 3;

export const cracker: GatherableRow = {
  id: 'Cj300001',
  name: 'Crackers',
  resId: 'cracker_red',
  mainType: 501,
  itemId: '',
};
addRows<GatherableRow>(DataFileName.CollectData, [cracker]);

addRows<WildRow>(DataFileName.MonsterData, [
  {
    ...rowOf(NIAN, village.lv, 'The Nian', 'nian'),
    mainType: LORD,
    rushTip: 'The Nian pulls in its feet...',
    rewards: [],
    dongtaiLevel: [],
  },
]);

export function addBeast(plan: FeastPlan, tab: TabOf<'beast'>): void {
  const { constants, currency, ticket } = plan.feast;
  addRows<FeastConstantRow>(constants, [
    { key: tab.meal, value: `${DUMPLING},1` },
    { key: tab.meals, value: `${MEALS}` },
    { key: tab.visits, value: `${VISITS}` },
  ]);
  addGoods([
    [
      DUMPLING,
      3,
      'Sweet Dumpling',
      'dumpling_bao',
      {
        ...MATERIAL,
        desc: 'Round and sweet. Something beyond the last village can smell it from here.',
        ways: [from.monsters],
      },
    ],
  ]);
  endings.set(DUMPLING, () => endOf(plan));
  const places: readonly (readonly [from: number, to: number, rewards: HuntPlaceRow['rewards']])[] = [
    [
      1,
      1,
      [
        [currency, '60'],
        [ticket, '5'],
        [runeTicket, '3'],
      ],
    ],
    [
      2,
      2,
      [
        [currency, '45'],
        [ticket, '4'],
        [runeTicket, '2'],
      ],
    ],
    [
      3,
      3,
      [
        [currency, '35'],
        [ticket, '3'],
        [runeTicket, '1'],
      ],
    ],
    [
      4,
      10,
      [
        [currency, '25'],
        [ticket, '2'],
        [soulEssence, '4'],
      ],
    ],
    [
      11,
      30,
      [
        [currency, '15'],
        [ticket, '1'],
        [refineStone, '5'],
      ],
    ],
    [
      31,
      9999,
      [
        [currency, '10'],
        [boundGold, '1000'],
      ],
    ],
  ];
  addRows<HuntPlaceRow>(
    tab.places,
    places.map(([first, last, rewards], i) => ({ id: `${i + 1}`, rank: [first, last], rewards })),
  );
}

addRule('nianshoumeeting', 'The Nian', [
  '<color=#F1FF57>Donation Guide:</color>',
  '\u200b\u200bAll players on this server share the donation progress. The Beast will only appear in its habitat once the progress bar is fully filled, and the habitat must be in its open hours to enter and defeat it. After killing the Beast, the donation progress resets to zero, requiring new contributions.\u200b',
  'It eats Sweet Dumplings until it comes out. Monsters leave them.',
  '',
  '<color=#F1FF57>Chase it off</color>',
  'It comes out twice a day, at the hours that stand above the button, and stays for fifteen minutes at most. Whoever is late with the food has less of them.',
  'You may go there three times a day, for three minutes each. Your harm is worth something at once, and your place is when it is over: that comes by letter.',
  '',
  '<color=#F1FF57>What helps</color>',
  'It leaps: keep out of its shadow. It rolls: keep out of its way.',
  'It hates noise. Crackers lie in the snow; whoever lights one stuns it for a moment, and everybody strikes twice as hard.',
]);
