import { ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { GoodsRow } from '../../src/items/model/rows.ts';
import { attributeNames } from './attributes.ts';
import { addRows } from './tables.ts';

const { pBag } = ItemIndex;

type Thing = readonly [tempId: string, quality: number, name: string, iconId: string, more?: Partial<GoodsRow>];

/** The ids of what many features give. */
export const goods = {
  gold: '10001',
  boundGold: '10002',
  boundDiamonds: '10004',
  healthPotion: 'I0010001',
  manaPotion: 'I0010002',
  refineStone: 'I0020005',
  luckyCoin: 'I0020006',
  horn: 'I0020011',
  wayHome: 'I0020012',
  starDust: 'I0030060',
  enhancementStone: 'I0030040',
  soulEssence: 'I0030030',
  breakthroughStone: 'I0030070',
  abyssShard: 'I0030071',
  runeTicket: 'I0020040',
  runeFragment: 'I0030090',
  lesson: 'I0030091',
} as const;

/** With which stone an attribute of adventure gear is tempered. */
export const temperStones = {
  baoJiVal: 'I0030080',
  jiSuVal: 'I0030081',
  quanNengVal: 'I0030082',
  shanDuoVal: 'I0030083',
  mingZhongVal: 'I0030084',
  zhaoJiaVal: 'I0030085',
} as const;
const colours = ['fire', 'wind', 'shadow', 'leaf', 'gold', 'steel'];

const plain = {
  name1: '',
  namebuluo: '',
  iconbuluo: '',
  mainType: 0,
  subType: 0,
  packageType: pBag,
  needLv: 1,
  mainTypeName: 'Currency',
  desc: '',
  canUse: 0,
  canBatch: 1,
  useCD: '',
  useCDPars: 0,
  xitongId: '',
  basicMP1Par: [],
  choice: [],
  useCost: [],
  ways: [],
  ableGuild: 0,
} satisfies Omit<GoodsRow, 'tempId' | 'quality' | 'name' | 'iconId'>;

const POTION = {
  mainType: 1,
  mainTypeName: 'Potion',
  canUse: 1,
  canBatch: 0,
  useCD: 'potion',
  useCDPars: 15_000,
} as const;
const FOOD = { mainType: 2, mainTypeName: 'Food', canUse: 1, canBatch: 0, useCD: 'food', useCDPars: 30_000 } as const;
const MATERIAL = { mainType: 3, mainTypeName: 'Material' } as const;
const BOX = { mainType: 4, mainTypeName: 'Box', canUse: 1 } as const;
const TICKET = { mainType: 5, mainTypeName: 'Ticket', ableGuild: 1 } as const;
const SCROLL = { mainType: 6, mainTypeName: 'Scroll', canUse: 1 } as const;

/** Health from a potion, and from food, in percent. */
export const healing: Readonly<Record<string, number>> = {
  I0010001: 20,
  I0010011: 30,
  I0010012: 40,
  I0010013: 50,
  I0010003: 60,
  I0010004: 40,
  I0010005: 25,
};
/** Bound Gold in a purse. */
export const PURSE = 500;
/** What ends by itself, and after how many milliseconds. */
export const lasting: Readonly<Record<string, number>> = { I0020036: 3_600_000 };
const heals = (id: string, needLv = 1) => ({ needLv, desc: `Gives back ${healing[id]}% of your health.` });

const monsters = ['Monsters of Cogwell', 'monster', 'M100004'] as const;
const vault = ['Treasure Vault', 'open', 'BaoKuDlg'] as const;
const workshop = ['Crafting', 'open', 'HeChengDlg'] as const;
const gathered = (who: string) => ({ ...MATERIAL, desc: `${who} always need it.`, ways: [monsters] });

const refinementStones = Object.entries(temperStones).map(([id, tempId], i): Thing => {
  const name = attributeNames[id]!;
  const desc = `Tempers ${name} on adventure gear.`;
  const ways = [['Dissolve gear', 'open', 'DecomposeDlg']];
  return [tempId, 3, `${name} Refinement Stone`, `stone_sphere_${colours[i]}`, { ...MATERIAL, desc, ways }];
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
  ['I0020020', 3, 'Bullion Bar', 'gold_bar', { desc: 'Pays for a recharge.' }],
  ['I0020021', 3, 'Bullion', 'gold_bar1'],

  // Appearances
  ['10023', 2, 'Transmog coin', 'moon_coin'],

  // Guild
  ['10017', 2, 'Guild Gear pt', 'guild'],
  ['20001', 2, 'Guild Contribution', 'merit'],

  // Friends and teams
  ['10034', 2, 'Brave Medal', 'medal2'],
  ['10035', 2, 'Friendship Tokens', 'friends'],
  ['I0020013', 2, 'Brave Prove', 'medal1'],
  ['I0020014', 2, 'Pass Points', 'medal3'],

  // Dungeons
  ['10009', 2, 'Goblin coin', 'fire_coin0'],
  ['10036', 3, 'Black Dragon coin', 'shadow_coin1'],
  ['10037', 2, 'Realm coin', 'ice_coin1'],
  ['10039', 4, "Ancient Temple Lord's Insignia", 'badge3'],
  ['I0020002', 2, 'Raid Ticket', 'raid_ticket', TICKET],
  ['I0020003', 1, 'Dungeon Ticket', 'ticket1', { ...TICKET, desc: 'Opens the door for one.', ways: [['Daily Quests', 'open', 'MeiRiRenWuDlg'], workshop] }],
  ['I0020004', 2, 'Group Ticket', 'ticket2', { ...TICKET, desc: 'Opens the door for a whole group.', ways: [['Daily Quests', 'open', 'MeiRiRenWuDlg'], workshop] }],
  ['I0020008', 3, 'Abyss Ticket', 'abyss_ticket2', { ...TICKET, ways: [workshop] }],

  // Arena and battlegrounds
  ['11001', 2, 'Honor coin', 'honour'],
  ['11004', 2, 'Conquer pt', 'medal0'],
  ['11005', 2, 'BG Honor', 'arena'],

  // Food and potions
  ['I0010001', 1, 'Health Potion', 'health_potion', { ...POTION, ...heals('I0010001') }],
  ['I0010011', 1, 'Strong Health Potion', 'health_potion1', { ...POTION, ...heals('I0010011', 20) }],
  ['I0010012', 2, 'Great Health Potion', 'health_potion2', { ...POTION, ...heals('I0010012', 35) }],
  ['I0010013', 3, 'Grand Health Potion', 'health_potion3', { ...POTION, ...heals('I0010013', 50) }],
  ['I0010002', 1, 'Mana Potion', 'mana_potion', { ...POTION, useCD: 'mana', desc: 'Gives back half of what your skills need.' }],
  ['I0010003', 0, 'Roast Ham', 'ham_meat', { ...FOOD, ...heals('I0010003') }],
  ['I0010004', 0, 'Fernhollow Bread', 'bread', { ...FOOD, ...heals('I0010004'), namebuluo: 'Hearth Cake', iconbuluo: 'cake3' }],
  ['I0010005', 0, 'Orchard Apple', 'fruit0', { ...FOOD, ...heals('I0010005') }],

  // Forge
  ['11003', 4, 'Origin Crystal', 'crystal0'],
  ['I0020005', 3, 'Refine Stone', 'rune_stone', { ...MATERIAL, desc: 'The smith sets it into gear.', ways: [monsters, vault] }],
  ['I0020006', 3, 'Lucky Coin', 'leaf_coin1', { ...MATERIAL, desc: 'Smiths like to be asked twice, for a coin. It resets what was refined.', ways: [vault] }],
  ['I0030030', 3, 'Soul Essence', 'soul_jade', { ...MATERIAL, desc: 'All that you still learn when there is nothing left to learn. Raises the rank of adventure gear.', ways: [['Star Moths', 'monster', 'M100034']] }],
  ['I0030070', 4, 'Breakthrough Stone', 'flint_spark_fire', { ...MATERIAL, desc: 'Lifts the best dungeon gear above its level.', ways: [vault] }],
  ['I0030071', 4, 'Abyss Shard', 'shadow_shard', { ...MATERIAL, desc: 'It fell upwards. Turns dungeon gear into gear from the abyss.', ways: [vault] }],
  ...refinementStones,
  ['I0030040', 1, 'Enhancement Stone', 'stone1', { ...MATERIAL, desc: 'Makes a place on your body stronger.', ways: [monsters] }],
  ['I0030041', 2, 'Bound Enhancement Stone', 'stone2', { ...MATERIAL, desc: 'The same, for you alone.' }],
  ['I0030050', 2, 'Blue Crystal', 'ice_crystal', { ...MATERIAL, desc: 'Pays for a grade in the training camp.', ways: [monsters, workshop] }],
  ['I0030051', 3, 'Red Crystal', 'fire_crystal', { ...MATERIAL, desc: 'Pays for a class in the training camp. Lords have some.', ways: [workshop] }],

  // Travel
  ['I0020011', 4, 'Hunting Horn', 'hunting_horn'],
  ['I0020012', 1, 'Scroll of the Way Home', 'scroll', { ...SCROLL, canBatch: 0, desc: 'Brings you back to the camp where you set out.' }],

  // Scrolls, keys and boxes
  ['I0020030', 2, 'Scroll of Lore', 'scroll2', { ...SCROLL, desc: 'Each one tells a little: a twentieth of the way to your next level.' }],
  ['I0020031', 1, 'Purse of Gold', 'pouch', { ...BOX, desc: `Somebody has lost it: ${PURSE} Bound Gold.` }],
  ['I0020032', 2, 'Iron Key', 'key1', { ...MATERIAL, desc: 'Fits the iron chests of the barrows.', ways: [workshop] }],
  ['I0020033', 2, 'Iron Chest', 'chest1', { ...BOX, desc: 'Locked. Something rattles in it.', useCost: [['I0020032', '1']] }],
  ['I0020034', 3, "Traveller's Box", 'chest2', { ...BOX, desc: 'Take one thing, and leave the rest for the next.', choice: [['I0010001', '10'], ['I0020005', '5'], ['I0020030', '3'], ['I0030040', '20']] }],
  ['I0020035', 4, 'Armoury of the Long Night', 'chest3', { ...BOX, desc: 'One piece for whoever opens it.', choice: [['E2103001', '1'], ['E2103008', '1'], ['E2103009', '1'], ['E2103005', '1'], ['E2103012', '1'], ['E2103048', '1']] }],
  ['I0020036', 2, 'Warm Lantern', 'lantern', { ...MATERIAL, desc: 'Somebody has lit it for you. It burns for an hour.' }],

  // Gathered, and left by monsters
  ['I0030001', 0, 'Silverleaf', 'leaf', gathered('Healers')],
  ['I0030002', 0, 'Thick Hide', 'leather_hide', gathered('Tanners')],
  ['I0030003', 1, 'Dusk Silk', 'silk_thread', gathered('Tailors')],
  ['I0030004', 2, 'Moon Shard', 'moon_crystal1', { ...MATERIAL, desc: 'Holds the light of one night.', name1: 'Moonshard', ways: [['Treasure Vault', 'open', 'BaoKuDlg']] }],
  ['I0030005', 0, 'Copper Ore', 'ore', gathered('Smiths')],
  ['I0030006', 0, 'Redcap', 'mushroom', { ...gathered('Cooks'), ways: [] }],

  // Skills
  ['I0030091', 1, 'Loose Page', 'scroll_quill', { ...MATERIAL, desc: 'From the lessons of somebody who was better at it. Your skills grow on them.', ways: [workshop, ['Daily Quests', 'open', 'MeiRiRenWuDlg']] }],

  // Dissolving
  ['I0030060', 1, 'Star Dust', 'star_dust', { ...MATERIAL, desc: 'All that was wrought ends as this, and begins with it.', ways: [['Dissolve gear', 'open', 'DecomposeDlg'], monsters] }],

  // Runes
  ['I0020040', 2, 'Summon Ticket', 'rune_ticket', { ...TICKET, desc: 'Brings you a rune for one of your skills, or for those of others.', ways: [workshop] }],
  ['I0030090', 2, 'Rune Fragment', 'crystal_shard', { ...MATERIAL, desc: 'What is left of a rune that nobody needs. Others rise with it.', ways: [['Rune Summon', 'open', 'FuwenCallDlg']] }],
];

export const addGoods = (list: readonly Thing[]): void =>
  addRows<GoodsRow>(
    DataFileName.Item,
    list.map(([tempId, quality, name, iconId, more]) => ({ tempId, ...plain, quality, name, iconId, ...more })),
  );
addGoods(things);
