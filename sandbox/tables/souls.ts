import { COST_MONEY_TYPE } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { soulStepKey } from '../../src/growth/souls/soul-rules.ts';
import type { BadgeRow, MilestoneRow, SoulRow, SoulStepRow } from '../../src/growth/souls/soul-tables.ts';
import { addGoods, goods } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/** Ids of the items that raise levels, and stars. */
export const EMBER = 'I0030110';
export const SPARK = 'I0030111';
/** Level from which players can raise souls. */
export const UNLOCK_LEVEL = 20;
const MAX_STEPS = { level: 50, star: 5 };

const forSouls = {
  mainType: 21,
  mainTypeName: 'Material',
  ways: [['The Silent Barrow', 'mainbottom', '0', '0', 'f1001']],
};
addGoods([
  [
    EMBER,
    3,
    'War Ember',
    'fire_gem',
    { ...forSouls, desc: 'Raises the level of war souls. Still warm from a fight that nobody won.' },
  ],
  [
    SPARK,
    4,
    'Soul Spark',
    'gold_gem',
    { ...forSouls, desc: 'Adds a star to a war soul, up to five. It wants to be a star.' },
  ],
]);

/** Souls: name, condition, and attributes for the soul's levels and for its stars. */
// biome-ignore format: a table, one row to a line
const rows = [
  ['Awakening', 100, 'hpVal', 30, 'quanNengVal'],
  ['Wildfire', 200, 'attackStrenVal', 1, 'baoJiVal'],
  ['Morning Star', 300, 'defenseVal', 6, 'mingZhongVal'],
  ['Starburn', 500, 'attackStrenVal', 1, 'jiSuVal'],
  ['Daybreak', 800, 'hpVal', 40, 'zhaoJiaVal'],
  ['Ruin', 1200, 'attackStrenVal', 1.5, 'baoJiVal'],
  ["Ember's Return", 1800, 'defenseVal', 8, 'shanDuoVal'],
  ['Last Shade', 2500, 'attackStrenVal', 2, 'jiSuVal'],
] as const;

export const souls: readonly SoulRow[] = rows.map(([name, finishConditionPars], i) => ({
  id: `${i + 1}`,
  name,
  finishConditionPars,
}));
addRows<SoulRow>(DataFileName.shengZhuAllType, souls);

const steps = (most: number) => Array.from({ length: most }, (_, i) => i + 1);
const gold = (amount: number) => [`${COST_MONEY_TYPE.MONEY_B}`, `${amount}`];

const levels: readonly SoulStepRow[] = rows.flatMap(([, , magic, worth], i) =>
  steps(MAX_STEPS.level).map((lv) => ({
    key: soulStepKey(`${i + 1}`, lv),
    magics: [magic],
    magicsPars: [Math.ceil(worth * lv)],
    playerLv: Math.max(UNLOCK_LEVEL, lv + 10),
    costItem: [EMBER, `${1 + Math.floor(lv / 3)}`],
    costCurrency: gold(60 * lv),
  })),
);
const stars: readonly SoulStepRow[] = rows.flatMap(([, , , , magic], i) =>
  steps(MAX_STEPS.star).map((star) => ({
    key: soulStepKey(`${i + 1}`, star),
    magics: [magic],
    magicsPars: [6 * star],
    playerLv: UNLOCK_LEVEL,
    costItem: [SPARK, `${star}`],
    costCurrency: gold(500 * star),
  })),
);
export const soulLevels: ReadonlyMap<string, SoulStepRow> = new Map(levels.map((row) => [row.key, row]));
export const soulStars: ReadonlyMap<string, SoulStepRow> = new Map(stars.map((row) => [row.key, row]));
addRows<SoulStepRow>(DataFileName.shengZhuUpLv, levels);
addRows<SoulStepRow>(DataFileName.shengZhuUpStar, stars);

export const badgeLevels: readonly BadgeRow[] = steps(MAX_STEPS.level).map((lv) => ({
  lv,
  average: lv,
  magics: ['hpVal', 'defenseVal'],
  magicsPars: [50 * lv, 8 * lv],
  playerLv: UNLOCK_LEVEL,
  costItem: [EMBER, `${4 + lv}`],
  costCurrency: gold(200 * lv),
}));
addRows<BadgeRow>(DataFileName.shengZhuSQUpLv, badgeLevels);

const goals = [
  { name: 'War soul levels: %', counts: [5, 20, 50, 100, 200, 300, 400] },
  { name: 'War soul stars: %', counts: [1, 4, 8, 16, 24, 32, 40] },
];
export const milestones: readonly MilestoneRow[] = goals.flatMap(({ name, counts }, type) =>
  counts.map((count, i) => ({
    id: `${100 * (type + 1) + i + 1}`,
    type,
    name: name.replace('%', `${count}`),
    count,
    rewards: [
      [type ? SPARK : EMBER, `${3 * (i + 1)}`],
      [goods.boundDiamonds, `${20 * (i + 1)}`],
    ],
  })),
);
addRows<MilestoneRow>(DataFileName.shengZhuJiNian, milestones);

addHelpText('shengzhu', 'War Souls', [
  '<color=#F1FF57>Souls</color>',
  'Each war soul unlocks when you have earned enough battleground points. You can spend the points and keep the soul.',
  '<color=#2EEF15>War Embers</color> raise the level of a soul, <color=#2EEF15>Soul Sparks</color> add stars. Respec resets a soul and returns both.',
  '',
  '<color=#F1FF57>Badge</color>',
  'The badge of your faction unlocks with your first war soul. The level of the badge can’t be higher than the average of your eight souls.',
  '',
  '<color=#F1FF57>Shared</color>',
  'All your characters on this server share the same souls.',
]);
