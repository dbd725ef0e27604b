import type { TabOf } from '../../../src/commerce/events/feast.ts';
import type { FeastConstantRow, HuntPlaceRow } from '../../../src/commerce/events/tables.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { GatherableRow } from '../gatherables.ts';
import { addGoods, expiryTimes, goods, itemSources, MATERIAL } from '../items.ts';
import { LORD, rowOf, type WildRow } from '../monsters.ts';
import { addHelpText } from '../rules.ts';
import { addRows } from '../tables.ts';
import { type EventPlan, endOf } from './plan.ts';
import { NIAN, village } from './village.ts';

const { refineStone, soulEssence, runeTicket, boundGold } = goods;

/** Id of the monster's food. */
export const DUMPLING = 'I0120005';
/** Dumplings for one meal, and visits a day. */
export const DUMPLINGS_PER_MEAL = 10;
export const VISITS_PER_DAY = 3;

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
    rushTip: 'The Nian is about to roll!',
    rewards: [],
    dongtaiLevel: [],
  },
]);

export function addBeast(plan: EventPlan, tab: TabOf<'beast'>): void {
  const { constants, currency, ticket } = plan.feast;
  addRows<FeastConstantRow>(constants, [
    { key: tab.meal, value: `${DUMPLING},1` },
    { key: tab.meals, value: `${DUMPLINGS_PER_MEAL}` },
    { key: tab.visits, value: `${VISITS_PER_DAY}` },
  ]);
  addGoods([
    [
      DUMPLING,
      3,
      'Sweet Dumpling',
      'dumpling_bao',
      {
        ...MATERIAL,
        desc: 'Donate it to feed the New Year Beast in the Spring event. The Beast can smell it from beyond the last village.',
        ways: [itemSources.monsters],
      },
    ],
  ]);
  expiryTimes.set(DUMPLING, () => endOf(plan));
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

addHelpText('nianshoumeeting', 'The Nian', [
  '<color=#F1FF57>Donation Guide:</color>',
  '\u200b\u200bAll players on this server share the donation progress. The Beast will only appear in its habitat once the progress bar is fully filled, and the habitat must be in its open hours to enter and defeat it. After killing the Beast, the donation progress resets to zero, requiring new contributions.\u200b',
  'Monsters drop Sweet Dumplings. Feed them to the Beast until it comes out.',
  '',
  '<color=#F1FF57>Fight the Beast</color>',
  'The Beast comes out twice a day, at the hours above the button, for up to 15 minutes. If it is fed late, it stays for less time.',
  'You can fight it three times a day, for 3 minutes each. You are rewarded for your damage at once. The reward for your rank is sent by mail after the fight.',
  '',
  '<color=#F1FF57>What helps</color>',
  'When it leaps, get out of its shadow. When it rolls, get out of its way.',
  'Light the crackers in the snow. The noise stuns the Beast for a moment, and everybody deals double damage.',
]);
