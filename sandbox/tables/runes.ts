import { COST_MONEY_TYPE, ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { SkillChangeKey } from '../../src/growth/changes.ts';
import { HIGHEST_RANK } from '../../src/growth/runes/rune-strength.ts';
import type { RuneLevelRow, RuneRankRow, RuneRow } from '../../src/growth/runes/rune-table.ts';
import {
  PayWay,
  type RunePoolChoiceRow,
  type RunePoolRow,
  type SummonPriceRow,
  type SummonRuleRow,
} from '../../src/growth/runes/summon-tables.ts';
import { vocations } from './characters.ts';
import { addGoods, goods, itemSources, MATERIAL, TICKET } from './items.ts';
import { addHelpText } from './rules.ts';
import { levelId, skillRow, skills } from './skills.ts';
import { addRows } from './tables.ts';

type RuneKind = readonly [skill: number, name: string, icon: string, key: SkillChangeKey, value: number, text: string];

// Descriptions of what a rune changes.
const HARD = '%s more damage.';
const HEALS = '%s more healing.';
const SOON = '%s shorter cooldown.';
const FAST = '%s shorter cast time.';
const WIDE = '%s wider area.';
const THIRSTY = '%s of its damage heals you.';

/**
 * Runes for each skill: one that changes the skill, and one that makes it stronger. The icon shows the changed skill.
 */
// biome-ignore format: a table, one row to a line
const kinds: readonly RuneKind[] = [
  // Warrior
  [10001, 'Old Iron', 'sword_clash', 'drain', 0.03, THIRSTY],
  [10001, 'Cold Iron', 'hammer_break', 'damage', 0.06, HARD],
  [10002, 'Long Arm', 'crossed_slashes', 'range', 0.08, WIDE],
  [10002, 'Far Kitchen', 'axe_swing', 'damage', 0.06, HARD],
  [10004, 'Short Breath', 'grim_reaper', 'cd', 0.06, SOON],
  [10004, 'Full Stop', 'deadly_strike', 'damage', 0.06, HARD],
  [10019, 'Deep Roots', 'groundbreaker', 'range', 0.08, WIDE],
  [10019, 'Loud Door', 'quake_stomp', 'damage', 0.06, HARD],

  // Mage
  [20001, 'Dry Tinder', 'fire_ray', 'cast', 0.08, FAST],
  [20001, 'Hot Kettle', 'evil_comet', 'damage', 0.06, HARD],
  [20002, 'Long Draught', 'frozen_ring', 'range', 0.08, WIDE],
  [20002, 'Hard Winter', 'ice_spear', 'damage', 0.06, HARD],
  [20016, 'Quick Flint', 'circle_sparks', 'cd', 0.06, SOON],
  [20016, 'Stray Stars', 'laser_sparks', 'damage', 0.06, HARD],
  [20004, 'Good Bellows', 'burning_embers', 'cast', 0.08, FAST],
  [20004, 'Red Evening', 'burning_forest', 'damage', 0.06, HARD],

  // Priest
  [30001, 'Early Riser', 'forward_sun', 'cast', 0.08, FAST],
  [30001, 'Noon Bell', 'barbed_sun', 'damage', 0.06, HARD],
  [30002, 'Quick Needle', 'shining_heart', 'cast', 0.08, FAST],
  [30002, 'Strong Thread', 'crowned_heart', 'damage', 0.06, HEALS],
  [30003, 'Hungry Shade', 'candle_skull', 'drain', 0.03, THIRSTY],
  [30003, 'Long Shadow', 'dread_skull', 'damage', 0.06, HARD],
  [30004, 'Wide Table', 'nested_hearts', 'range', 0.08, WIDE],
  [30004, 'Warm Bread', 'wrapped_heart', 'damage', 0.06, HEALS],

  // Rogue
  [40001, 'Red Thimble', 'dripping_knife', 'drain', 0.03, THIRSTY],
  [40001, 'Keen Pin', 'serrated_slash', 'damage', 0.06, HARD],
  [40002, 'Light Purse', 'pierced_heart', 'cd', 0.06, SOON],
  [40002, 'Heavy Thumb', 'shattered_heart', 'damage', 0.06, HARD],
  [40003, 'Green Spoon', 'dripping_sword', 'cd', 0.06, SOON],
  [40003, 'Strong Tea', 'poison_bottle', 'damage', 0.06, HARD],
  [40005, 'Long Skirts', 'thrown_daggers', 'range', 0.08, WIDE],
  [40005, 'Whole Drawer', 'star_shuriken', 'damage', 0.06, HARD],

  // Hunter
  [50001, 'Ready Hand', 'winged_arrow', 'cd', 0.06, SOON],
  [50001, 'Straight Ash', 'charged_arrow', 'damage', 0.06, HARD],
  [50002, 'Wide Meadow', 'arrow_flights', 'range', 0.08, WIDE],
  [50002, 'Three Brothers', 'arrow_cluster', 'damage', 0.06, HARD],
  [50003, 'Warm String', 'supersonic_arrow', 'cd', 0.06, SOON],
  [50003, 'Sharp Hail', 'energy_arrow', 'damage', 0.06, HARD],
  [50006, 'Broad Cloud', 'target_arrows', 'range', 0.08, WIDE],
  [50006, 'Thick Weather', 'flaming_arrow', 'damage', 0.06, HARD],

  // Paladin
  [60001, 'Kind Anvil', 'anvil_impact', 'drain', 0.03, THIRSTY],
  [60001, 'Bright Morning', 'warhammer', 'damage', 0.06, HARD],
  [60002, 'Tall Candle', 'explosion_rays', 'range', 0.08, WIDE],
  [60002, 'White Noon', 'sunbeams', 'damage', 0.06, HARD],
  [60003, 'Rested Arm', 'magic_palm', 'cd', 0.06, SOON],
  [60003, 'Broad Palm', 'glowing_hands', 'damage', 0.06, HEALS],
  [60021, 'Whole Street', 'meteor_impact', 'range', 0.08, WIDE],
  [60021, 'Nine Smiths', 'flat_hammer', 'damage', 0.06, HARD],
];

/** Qualities of runes from 1 on: strength, probability in percent, and fragments from dissolving. */
const qualities = [
  { quality: 1, strength: 1, chance: 62, fragments: 10 },
  { quality: 2, strength: 1.5, chance: 30, fragments: 20 },
  { quality: 3, strength: 2, chance: 7, fragments: 50 },
  { quality: 4, strength: 3, chance: 1, fragments: 150 },
] as const;

export const fragmentsOf = ({ quality }: RuneRow): number => qualities[quality - 1]!.fragments;

/**
 * Attributes that runes raise: those that change a skill give health, the others critical hits. Players must notice
 * each level.
 */
const attributes = { hard: ['hpVal', 8], sharp: ['baoJiVal', 4] } as const;

const rows: readonly RuneRow[] = kinds.flatMap(([skill, name, skillImg, key, value, text], i) => {
  const kind = (i % 2) + 1;
  const [magic, amount] = attributes[key === 'damage' ? 'sharp' : 'hard'];
  return qualities.map(({ quality, strength }) => ({
    // Class, skill, kind and quality of the rune.
    id: `I004${Math.floor(i / 8) + 1}${(Math.floor(i / 2) % 4) + 1}${kind}${quality}`,
    name,
    skill,
    type: skill * 10 + kind,
    quality,
    isLaunch: 0,
    desc: `${skillRow(levelId(skill, 1))!.name}: ${text}`,
    change: [[`${skill}`, key, `${Math.round(value * strength * 1000) / 1000}`]],
    skillImg,
    magics: [magic],
    magicsPars: [amount * strength],
  }));
});

/** Runes by their ids, which are also the ids of their items. */
export const runes: ReadonlyMap<string, RuneRow> = new Map(rows.map((row) => [row.id, row]));
export const vocationOf = ({ skill }: RuneRow): number => skills.get(skill)!.vocation;

const titles = vocations.map((word) => word[0]!.toUpperCase() + word.slice(1));

addRows<RuneRow>(DataFileName.FuWenData, rows);
addGoods(
  rows.map((row) => [
    row.id,
    row.quality,
    row.name,
    row.skillImg,
    {
      mainType: 20,
      subType: 15,
      packageType: ItemIndex.runePackage,
      mainTypeName: 'Rune',
      canUse: 1,
      basicMP1Par: [`${goods.runeFragment},${fragmentsOf(row)}`],
      ways: [['Rune Summon', 'open', 'FuwenCallDlg']],
      desc: `Changes a skill of the ${titles[vocationOf(row) - 1]}.`,
    },
  ]),
);

// Levels and ranks

/** Levels from one rank to the next. */
const LEVELS_PER_RANK = 10;

const levels = qualities.flatMap(({ quality, strength }) =>
  Array.from({ length: LEVELS_PER_RANK * (HIGHEST_RANK + 1) - 1 }, (_, i) => ({
    key: `${quality}_${i + 2}`,
    cost: [goods.runeFragment, `${Math.round((i + 6) * strength)}`],
  })),
);
/** Prices of the levels. */
export const runeLevels: ReadonlyMap<string, RuneLevelRow> = new Map(levels.map((row) => [row.key, row]));
addRows<RuneLevelRow>(DataFileName.FuWenUpgradeData, levels);

const ranks = qualities.flatMap(({ quality }) =>
  Array.from({ length: HIGHEST_RANK + 1 }, (_, rank) => ({
    key: `${quality}_${rank}`,
    cost: ['', `${Math.ceil(rank / 2)}`],
    upper: LEVELS_PER_RANK * (rank + 1),
    rate: 1 + rank / 10,
  })),
);
export const runeRanks: ReadonlyMap<string, RuneRankRow> = new Map(ranks.map((row) => [row.key, row]));
addRows<RuneRankRow>(DataFileName.FuWenRankUpData, ranks);

// Summons

/**
 * Summons a day: free ones, those for video ads, and the maximum. `epic` and `legend`: number of summons within which
 * such a rune is guaranteed.
 */
export const summonRules = { free: 1, film: 5, most: 9999, epic: 10, legend: 50 };
addRows<SummonRuleRow>(
  DataFileName.FuWenConstData,
  Object.entries(summonRules).map(([key, value]) => ({ key, value: `${value}` })),
);

const diamonds = `${COST_MONEY_TYPE.GOLD}`;
export const prices: readonly SummonPriceRow[] = [
  { way: PayWay.free, one: [], ten: [] },
  { way: PayWay.videoAd, one: [], ten: [] },
  { way: PayWay.ticket, one: [goods.runeTicket, '1'], ten: [goods.runeTicket, '10'] },
  { way: PayWay.diamonds, one: [diamonds, '60'], ten: [diamonds, '540'] },
];
addRows<SummonPriceRow>(DataFileName.FuWenChouQuData, prices);

const choices: readonly RunePoolChoiceRow[] = [
  { vocation: 0, name: 'All Classes', desc: 'Universal skill runes of all classes' },
  ...titles.map((name, i) => ({ vocation: i + 1, name, desc: `Skill runes of the ${name}` })),
];
addRows<RunePoolChoiceRow>(DataFileName.FuWenChooseData, choices);

export const pools: readonly RunePoolRow[] = choices.flatMap(({ vocation }) =>
  qualities.map(({ quality, chance }) => {
    const isIn = (row: RuneRow) =>
      row.quality === quality && row.isLaunch !== 1 && (!vocation || vocation === vocationOf(row));
    return { key: `${vocation}_${quality}`, vocation, quality, chance, runes: rows.filter(isIn).map(({ id }) => id) };
  }),
);
addRows<RunePoolRow>(DataFileName.FuWenAwardData, pools);

addHelpText('fuwen', 'Skill Runes', [
  '<color=#F1FF57>Summon</color>',
  'You get runes by summoning. At least one in ten is <color=#EE94FE>epic</color> or better, and at least one in fifty <color=#FFA64C>legendary</color>.',
  'The runes are for the skills of your class. Once a week you can choose another class, or all of them. Weeks begin on Sunday.',
  '',
  '<color=#F1FF57>Activate and enable</color>',
  'Activating a rune uses it up. A skill can have several runes, but only one is enabled: it changes the skill and makes you stronger.',
  'A better rune of the same kind replaces the old one and takes over its level.',
  '',
  '<color=#F1FF57>Level and rank</color>',
  'Fragments raise the level of a rune. At its highest level, spend runes of the same kind to raise its rank.',
  'You can dissolve spare runes in your rune bag. Runes that you can’t use any more turn into fragments by themselves.',
]);

// biome-ignore format: a table, one row to a line
addGoods([
  ['I0020040', 2, 'Summon Ticket', 'rune_ticket', { ...TICKET, desc: 'Summons a rune for a skill.', ways: [itemSources.workshop] }],
  ['I0030090', 2, 'Rune Fragment', 'crystal_shard', { ...MATERIAL, desc: 'Raises the level of runes. You get fragments by dissolving spare runes.', ways: [['Rune Summon', 'open', 'FuwenCallDlg']] }],
]);
