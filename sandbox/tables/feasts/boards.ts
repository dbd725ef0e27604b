import type { TabOf } from '../../../src/commerce/events/feast.ts';
import type { FeastChanceRow, FeastPrizeRow, FeastTileRow } from '../../../src/commerce/events/tables.ts';
import { goods } from '../items.ts';
import { addHelpText } from '../rules.ts';
import { addRows } from '../tables.ts';
import type { EventPlan } from './plan.ts';

type Pair = readonly [tempId: string, count: string];
const pair = (tempId: string, count: number): Pair => [tempId, `${count}`];

const { boundGold, healthPotion, enhancementStone, refineStone, runeTicket, soulEssence, breakthroughStone } = goods;
const LORE = 'I0020030';

/** Distance in the list between two prizes that follow each other, so that equal prizes aren't side by side. */
const STEP = 5;

/** Adds the tiles of a board, the prizes that can lie under the last tile, and the probabilities of all. */
export function addBoard({ feast, stars }: EventPlan, { tiles, prizes, chances, rule }: TabOf<'board'>): void {
  const things: readonly (readonly [thing: Pair, tiles: number])[] = [
    [pair(runeTicket, 1), 1],
    [pair(soulEssence, 2), 1],
    [pair(refineStone, 3), 2],
    [pair(LORE, 1), 2],
    [pair(feast.currency, 12), 2],
    [pair(enhancementStone, 5), 3],
    [pair(healthPotion, 10), 3],
    [pair(boundGold, 800), 3],
  ];
  const all = things.flatMap(([thing, count]) => Array.from({ length: count }, () => thing));
  const rows = all.map((_, i): FeastTileRow => {
    return { id: `${i + 1}`, pos: i + 1, type: 0, award: [all[(i * STEP) % all.length]!] };
  });
  const last = rows.length + 1;
  addRows<FeastTileRow>(tiles, [...rows, { id: `${last}`, pos: last, type: 1, award: [] }]);

  const percent = (count: number) => Math.round((count / last) * 10_000) / 100;
  if (chances)
    addRows<FeastChanceRow>(chances, [
      { id: '1', item: [], chance: percent(1) },
      ...things.map(([item, count], i) => ({ id: `${i + 2}`, item, chance: percent(count) })),
    ]);

  const grand: readonly (readonly [award: Pair, round: number, max: number])[] = [
    ...stars.map((star, i) => [star, 1 + 2 * i, 1] as const),
    [pair(runeTicket, 4), 1, 2],
    [pair(refineStone, 25), 1, 3],
    [pair(soulEssence, 12), 2, 3],
    [pair(LORE, 10), 2, 2],
    [pair(breakthroughStone, 2), 5, 2],
    [pair(boundGold, 6000), 1, -1],
  ];
  addRows<FeastPrizeRow>(
    prizes,
    grand.map(([award, round, max], i) => ({ id: `${i + 1}`, award: [award], round, max })),
  );

  if (rule)
    addHelpText(rule, 'Lucky Draw', [
      'Choose a grand prize. Then all cards turn over, and your prize lies under one of them.',
      '',
      'Each card costs a ticket. Every closed card has the same chance to hide the grand prize.',
      '',
      'Once you find the grand prize, keep drawing or start the next round with all cards. Some grand prizes only come in later rounds.',
      '',
      'All your characters on this server share the board.',
    ]);
}
