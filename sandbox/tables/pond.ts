/*
 * Builds the tables of the fishing event: the pools with their fish, and the shop that takes
 * scales as payment. Both start as compact lists, one line per entry, and are turned into rows
 * whose ids come from the position in the list. Bait links the two, since pools cost it and the
 * shop sells it.
 */
import type { FishShopRow, PoolRow } from '../../src/commerce/events/pond/tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { BAIT, SCALE } from './cycle.ts';
import { goods } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/**
 * Six shares that add up to 100, as many as the fish of a pool: five of its own plus RARE_FISH,
 * which is appended last, where the 3 stands. Every pool uses this same list.
 */
const rates = [35, 25, 18, 12, 7, 3];
/** Rare fish that lives in every pool. */
export const RARE_FISH = 'The One That Got Away';

// biome-ignore format: a table, one row to a line
export const pools: readonly PoolRow[] = ([
  ['Beginner Pool', 0, 1, 1, 'clay', 'Minnow in a Hurry', 'Mud Kisser', 'Sunday Carp', 'Somebody’s Boot', 'Left Eel'],
  ['Novice Pool', 100, 2, 2, 'moss', 'Minnow with an Excuse', 'Frog’s Landlord', 'Monday Carp', 'Somebody Else’s Boot', 'Right Eel'],
  ['Reed Pool', 500, 3, 4, 'reed', 'Half a Rumour', 'Reed Whisperer', 'Carp on Leave', 'Boot with a Tenant', 'Eel of Two Minds'],
  ['Moonlit Pool', 2000, 5, 7, 'moon', 'Dropped Star', 'Moon Nibbler', 'Carp in Evening Dress', 'Dancing Shoe', 'Eel with a Past'],
] as const).map(([name, need, bait, times, look, ...fish], i) => ({
  id: `${i + 1}`, name, need, price: [BAIT, `${bait}`], times, look, fish: [...fish, RARE_FISH], rates,
}));
addRows<PoolRow>(DataFileName.LbFishData, pools);

const SAILOR = 'I0053102';
/**
 * Smoked Salmon in potions-and-food.ts.
 */
const SALMON = 'I0010006';
const { luckyCoin, runeTicket, refineStone, lesson, healthPotion, boundGold } = goods;

/** Articles of the fishing shop: item, amount, price, and number of purchases. -1: unlimited. */
const articles = [
  [BAIT, 3, 30, 5],
  [SAILOR, 1, 400, 1],
  [luckyCoin, 1, 60, 3],
  [runeTicket, 1, 90, 5],
  [refineStone, 5, 45, 10],
  [lesson, 2, 25, 3],
  [SALMON, 5, 12, -1],
  [healthPotion, 10, 10, -1],
  [boundGold, 500, 4, -1],
] as const;
/**
 * Inserting an article in the middle shifts the ids after it. The fifth line becomes fish5: 5
 * refine stones for 45 scales, up to 10 times.
 */
export const fishShop: readonly FishShopRow[] = articles.map(([thing, count, price, buyNum], i) => ({
  id: `fish${i + 1}`,
  awards: [[thing, `${count}`]],
  currPrice: [SCALE, `${price}`],
  buyNum,
}));
addRows<FishShopRow>(DataFileName.LbFishShopData, fishShop);

// The seconds and throws are plain text, not taken from the tables above.
addHelpText('fishing', 'Fishing Master', [
  'One bait gives you 20 seconds and 5 throws of the net. The net drops straight down and catches the first fish it touches.',
  '',
  'You know each fish by its shadow. Deeper fish bring more points, but the net takes longer to reach them.',
  '',
  'Points unlock new pools, and the best players of each day get rewards by mail. Spend Shiny Scales in the Fishing Shop.',
]);
