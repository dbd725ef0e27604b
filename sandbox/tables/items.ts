import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ItemRow } from '../../src/core/tables/rows.ts';
import { addRows } from './tables.ts';

export type Thing = readonly [
  tempId: string,
  quality: number,
  name: string,
  iconId: string,
  more?: Partial<Pick<ItemRow, 'name1' | 'namebuluo' | 'iconbuluo'>>,
];

/** The ids of what many features give. */
export const goods = {
  boundGold: '10002',
  boundDiamonds: '10004',
  healthPotion: 'I0010001',
  manaPotion: 'I0010002',
  refineStone: 'I0020005',
  luckyCoin: 'I0020006',
  horn: 'I0020011',
  wayHome: 'I0020012',
} as const;

export const toRow = ([tempId, quality, name, iconId, more]: Thing): ItemRow => ({
  tempId,
  name,
  name1: '',
  namebuluo: '',
  iconId,
  iconbuluo: '',
  quality,
  ...more,
});

/** In groups by feature: a new one gets its own at the end. */
// biome-ignore format: a table, one row to a line
const things: readonly Thing[] = [
  // Money
  ['10001', 0, 'Gold', 'gold_coin'],
  ['10002', 0, 'Bound Gold', 'gold_coin2'],
  ['10003', 3, 'Diamonds', 'diamond'],
  ['10004', 2, 'Bound Diamonds', 'gem'],
  ['20006', 0, 'Experience', 'experience'],

  // Appearances
  ['10023', 2, 'Transmog coin', 'moon_coin'],

  // Guild
  ['10017', 2, 'Guild Gear pt', 'guild'],
  ['20001', 2, 'Guild Contribution', 'merit'],

  // Friends and teams
  ['10034', 2, 'Brave Medal', 'medal2'],
  ['10035', 2, 'Friendship Tokens', 'friends'],
  ['I0020013', 2, 'Brave Prove', 'medal1'],

  // Dungeons
  ['10009', 2, 'Goblin coin', 'fire_coin0'],
  ['10036', 3, 'Black Dragon coin', 'shadow_coin1'],
  ['10037', 2, 'Realm coin', 'ice_coin1'],
  ['10039', 4, "Ancient Temple Lord's Insignia", 'badge3'],
  ['I0020002', 2, 'Raid Ticket', 'raid_ticket'],
  ['I0020008', 3, 'Abyss Ticket', 'abyss_ticket2'],

  // Arena and battlegrounds
  ['11001', 2, 'Honor coin', 'honour'],
  ['11004', 2, 'Conquer pt', 'medal0'],
  ['11005', 2, 'BG Honor', 'arena'],

  // Food and potions
  ['I0010001', 1, 'Health Potion', 'health_potion'],
  ['I0010002', 1, 'Mana Potion', 'mana_potion'],
  ['I0010003', 0, 'Roast Ham', 'ham_meat'],
  ['I0010004', 0, 'Fernhollow Bread', 'bread', { namebuluo: 'Hearth Cake', iconbuluo: 'cake3' }],
  ['I0010005', 0, 'Orchard Apple', 'fruit0'],

  // Forge
  ['11003', 4, 'Origin Crystal', 'crystal0'],
  ['I0020005', 3, 'Refine Stone', 'rune_stone'],
  ['I0020006', 3, 'Lucky Coin', 'leaf_coin1'],

  // Travel
  ['I0020011', 4, 'Hunting Horn', 'hunting_horn'],
  ['I0020012', 1, 'Scroll of the Way Home', 'scroll'],

  // Gathered, and left by monsters
  ['I0030001', 0, 'Silverleaf', 'leaf'],
  ['I0030002', 0, 'Thick Hide', 'leather_hide'],
  ['I0030003', 1, 'Dusk Silk', 'silk_thread'],
  ['I0030004', 2, 'Moon Shard', 'moon_crystal1', { name1: 'Moonshard' }],
  ['I0030005', 0, 'Copper Ore', 'ore'],
  ['I0030006', 0, 'Redcap', 'mushroom'],
  ['I0030030', 3, 'Soul Essence', 'shadow_crystal2'],
];

addRows<ItemRow>(DataFileName.Item, things.map(toRow));
