/*
 * Generates the level rows of the battle pass and of the supply passes from formulas and registers
 * them on load. Each battle pass period gets the same 50 levels, and each supply pass 20 steps. A
 * row holds the total needed to reach it, free rewards, and super rewards. Reward counts are
 * stored as strings, which pair takes care of.
 */
import { type PassLevelRow, type PassPeriodRow, SupplyPass } from '../../src/commerce/passes/tables.ts';
import type { FundRow } from '../../src/commerce/welfare/tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { goods } from './items.ts';
import { DIAMONDS } from './packs.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

type Pair = readonly [tempId: string, count: string];

const { boundGold, boundDiamonds, enhancementStone, refineStone, runeTicket, luckyCoin, soulEssence, lesson } = goods;
/** Item that the merchant accepts. */
const PROVE = 'I0020013';
const LORE = 'I0020030';
const BOX = 'I0020034';
const pair = (tempId: string, count: number): Pair => [tempId, `${count}`];

// The battle pass

const LEVEL_COUNT = 50;
/** Points for a level: those of one good day, or of two quiet ones. */
const POINTS_PER_LEVEL = 50;
/**
 * A multiple of the five entries in hypers, so milestones always replace the same one, the rune
 * tickets. Those remain at levels 5, 15, 25, 35 and 45.
 */
const LEVELS_PER_MILESTONE = 10;

export const periods: readonly PassPeriodRow[] = [
  { type: 1, name: 'The Long Road', rechargeId: '2101', model: 'pifu/human_lantern' },
  { type: 2, name: 'Harvest Home', rechargeId: '2101', model: 'pifu/sylvan_harvest' },
  { type: 3, name: 'A Fair Wind', rechargeId: '2101', model: 'pifu/dwarf_sailor' },
];

/** Free rewards, which take turns. */
const basics = [
  (lv: number) => pair(boundGold, 200 + 20 * lv),
  (lv: number) => pair(enhancementStone, 3 + Math.floor(lv / 10)),
  (lv: number) => pair(PROVE, 20 + lv),
  () => pair(LORE, 1),
  (lv: number) => pair(refineStone, 2 + Math.floor(lv / 10)),
] as const;
/**
 * Rewards of the bought pass, which take turns like the free ones. Each entry returns a list,
 * since some levels give two things.
 */
const hypers = [
  (lv: number) => [pair(refineStone, 5 + Math.floor(lv / 5))],
  () => [pair(LORE, 3), pair(boundDiamonds, 30)],
  (lv: number) => [pair(PROVE, 60 + 2 * lv)],
  (lv: number) => [pair(enhancementStone, 10 + Math.floor(lv / 2)), pair(DIAMONDS, 40)],
  () => [pair(runeTicket, 2)],
] as const;

/**
 * Ids stay unique while a period has fewer than 100 levels. Type 2, level 10 gives id 210, 500
 * points, box 1, 3 refine stones for free, and as super rewards 1 BOX and 100 diamonds.
 */
export const passLevels: readonly PassLevelRow[] = periods.flatMap(({ type }) =>
  Array.from({ length: LEVEL_COUNT }, (_, i) => {
    const lv = i + 1;
    // 1 or 0, not a boolean: it is stored in the row and also decides between milestone and
    // ordinary rewards.
    const box = Number(lv % LEVELS_PER_MILESTONE === 0);
    return {
      id: type * 100 + lv,
      type,
      conditionPara: lv * POINTS_PER_LEVEL,
      box,
      rewards: [basics[i % basics.length]!(lv)],
      superRewards: box
        ? [pair(BOX, lv / LEVELS_PER_MILESTONE), pair(DIAMONDS, 10 * lv)]
        : hypers[i % hypers.length]!(lv),
    };
  }),
);
addRows<PassLevelRow>(DataFileName.ZhanLingData, passLevels);
addRows<PassPeriodRow>(DataFileName.ZhanLingInfoData, periods);
// The points per level follow the constant, but "four weeks" is plain text.
addHelpText('zhanling', 'Battle Pass', [
  `Claim the rewards of daily tasks to earn points. Every ${POINTS_PER_LEVEL} points raise the pass by one level. A pass lasts four weeks.`,
  '',
  'Everybody gets the Basic rewards. Buy the pass to get the Hyper rewards too, even for levels you have already reached.',
  '',
  'All your characters on this server share the pass.',
]);

// The supply passes

/** Number of levels in each supply pass. */
const SUPPLY_LEVELS = 20;
const supplies = [
  // Monsters that all characters of the account have defeated together.
  { type: SupplyPass.hunters, need: (step: number) => step * 200, thing: soulEssence },
  // Levels of all characters of the account together.
  { type: SupplyPass.career, need: (step: number) => step * 10, thing: lesson },
];

/**
 * At most two super rewards remain, because slice keeps the last two. Step 5 lists three, so the
 * pass's own thing drops out and 1 lucky coin and 100 diamonds stay. Step 4 has only the thing, 6
 * of it.
 */
export const supplyRows: readonly FundRow[] = supplies.flatMap(({ type, need, thing }) =>
  Array.from({ length: SUPPLY_LEVELS }, (_, i) => {
    const step = i + 1;
    return {
      id: `${type * 100 + step}`,
      type,
      conditionPara: need(step),
      rewards: [step % 2 ? pair(boundGold, 300 * step) : pair(enhancementStone, 2 * step)],
      superRewards: [
        pair(thing, 2 + step),
        ...(step % 5 ? [] : [pair(luckyCoin, step / 5), pair(DIAMONDS, 20 * step)]),
      ].slice(-2),
    };
  }),
);
addRows<FundRow>(DataFileName.fundData, supplyRows);
