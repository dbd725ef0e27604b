import type { HeirloomGiftRow } from '../../src/commerce/heirloom-gifts/tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { PackList } from '../../src/core/tables/packs.ts';
import { heirlooms, SILVER } from './heirlooms.ts';
import { addPacks, DIAMONDS } from './packs.ts';
import { addRows } from './tables.ts';

const LORE = 'I0020030';

/** Price of an heirloom, and the diamonds that come with it, by quality. The plainest one is free. */
const termsByQuality: Readonly<Record<number, readonly [price: number, gold: number]>> = {
  2: [0, 0],
  3: [1, 60],
  4: [5, 300],
  5: [5, 300],
  6: [10, 680],
};

/** Gear part of each heirloom, and the chest that is sold beside it. The content of the chest polishes heirlooms. */
const sketches: Readonly<Record<string, readonly [part: number, chest: string]>> = {
  'Mantle of the First': [10, "Thief's Chest"],
  "Grandmother's Ring": [16, "Grandmother's Chest"],
  'Oath Pendant': [8, "Liar's Chest"],
  'Old Boots': [15, "Wanderer's Chest"],
  'Crown of Fernhollow': [6, "Regent's Chest"],
  'Hunting Bow': [5, "Poacher's Chest"],
  'Winter Gloves': [12, "Snowman's Chest"],
  'Star Staff': [1, "Stargazer's Chest"],
  'Moon Blade': [2, "Sleepwalker's Chest"],
  "Captain's Belt": [13, "Cook's Chest"],
};

const gems = (gold: number) => (gold ? [[DIAMONDS, `${gold}`] as const] : []);

const gifts = heirlooms.map(({ id: heirloom, name, quality }, i) => {
  const [id, box] = [`${50_001 + i}`, `${50_101 + i}`];
  const [price, gold] = termsByQuality[quality]!;
  const [part, chest] = sketches[name]!;
  const type = PackList.HEIRLOOMS;
  addPacks([
    { id, type, name, price, limit: '1', goods: gems(gold) },
    { id: box, type, name: chest, price: 1, limit: '1 a week', goods: [[SILVER, `${3 * quality}`], ...gems(60)] },
  ]);
  return { id, heirloom, part, gold, box };
}) satisfies HeirloomGiftRow[];

/** Id of the offer with the first heirloom, which holds more and lasts for a day. */
export const HEIRLOOM_OFFER = '50000';
const [first] = gifts;
addPacks([
  {
    id: HEIRLOOM_OFFER,
    name: heirlooms[0]!.name,
    price: termsByQuality[heirlooms[0]!.quality]![0],
    limit: '1',
    goods: [...gems(first!.gold), [LORE, '10'], [SILVER, '6']],
  },
]);

export const heirloomGifts: readonly HeirloomGiftRow[] = [{ ...first!, id: HEIRLOOM_OFFER, box: '' }, ...gifts];
addRows<HeirloomGiftRow>(DataFileName.ChuanJiaBaoGiftData, heirloomGifts);
