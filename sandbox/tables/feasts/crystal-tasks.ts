import type { TaskShelf } from '../../../src/commerce/events/packs/tab.ts';
import type { FeastTaskRow } from '../../../src/commerce/events/tables.ts';
import { goods } from '../items.ts';
import { addRows } from '../tables.ts';
import type { EventPlan } from './plan.ts';

const { runeTicket, soulEssence } = goods;

/** Adds the rewards for a number of crystals. Players can repeat the last task. */
export function addTasks({ feast: { currency, ticket } }: EventPlan, { table }: TaskShelf): void {
  const tasks: readonly (readonly [need: number, awards: FeastTaskRow['awards']])[] = [
    [
      1,
      [
        [currency, '20'],
        [ticket, '1'],
      ],
    ],
    [
      5,
      [
        [currency, '50'],
        [ticket, '3'],
      ],
    ],
    [
      20,
      [
        [ticket, '8'],
        [runeTicket, '3'],
      ],
    ],
    [
      50,
      [
        [ticket, '20'],
        [soulEssence, '20'],
      ],
    ],
    [
      20,
      [
        [currency, '60'],
        [ticket, '6'],
      ],
    ],
  ];
  addRows<FeastTaskRow>(
    table,
    tasks.map(([need, awards], i) => {
      const whetherCirculate = Number(i === tasks.length - 1);
      const what = whetherCirculate ? `Every ${need} more Origin Crystals` : `Origin Crystals bought`;
      return { id: `${i + 1}`, awards, need, whetherCirculate, describe: `${what}: <color=%s>%s</color>` };
    }),
  );
}
