import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { BossRow, GuildEventRow } from '../../src/social/guild/bosses/tables.ts';
import { guildLairs, type Lair } from './dungeons/lairs.ts';
import { addGoods, BOX, goods } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

/** Box with a piece of gear for the level of its owner. */
export const GEAR_BOX = 'I0020037';
// biome-ignore format: a table, one row to a line
addGoods([
  [GEAR_BOX, 3, "Hunter's Share", 'chest2', { ...BOX, desc: 'Rare or Epic gear for your level. Somebody has wrapped it in a flag.' }],
]);

/** Damage that all members must deal together, and how many of them get a chest for it. */
const NEEDED_DAMAGE = 3_000_000;
const CHEST_COUNT = 50;
/**
 * Damage for each of a boss's health bars. Players who deal more continue with bars like the last one. The sum of all
 * bars is a multiple of the last.
 */
export const healthBars: readonly number[] = [4000, 6000, 9000, 12_000, 15_000, 17_000, 20_000, 23_000, 24_000, 26_000];

const UNLOCK_LEVELS = [1, 3, 5, 7];

const rowOf = ({ id, den, figures }: Lair, i: number): BossRow => {
  const [name, model] = figures.get(den.boss)!;
  const level = UNLOCK_LEVELS[i]!;
  return {
    id,
    name,
    level,
    model,
    url: `images/monsterhead/${model}.png`,
    needDamage: NEEDED_DAMAGE,
    maxChest: CHEST_COUNT,
    cost1: 10_000 * level,
    cost2: 100 * level,
    awardsCondition: 2 + i,
    awards: [
      [goods.refineStone, `${4 + 2 * i}`],
      [GEAR_BOX, '1'],
    ],
    box: healthBars.map((harm) => `${harm},1`).join(';'),
    bossHp: healthBars.reduce((sum, harm) => sum + harm, 0),
  };
};

/** Bosses of guilds by map id, in the order in which they are unlocked. */
export const quarries: ReadonlyMap<string, BossRow> = new Map(
  [...guildLairs.values()].map(rowOf).map((row) => [row.id, row]),
);
addRows<BossRow>(DataFileName.GuildBossData, [...quarries.values()]);

addRows<GuildEventRow>(DataFileName.FamilyActiveCfg, [{ id: 'gonghui_boss', lv: 1 }]);

addHelpText('gonghui_boss', 'Guild Bosses', [
  '<color=#F1FF57>Challenge</color>',
  'You fight the boss alone for three minutes, or until you fall. The first challenge of the day is free. The damage of all members adds up until the boss falls.',
  '',
  '<color=#F1FF57>Health bars</color>',
  'For each health bar that you break for the first time in a week, you get a small chest at once.',
  '',
  '<color=#F1FF57>Your chest</color>',
  'When the boss has fallen, each member can open one chest, as long as there are any left. To open yours, you must have <color=#2EEF15>donated</color> often enough this week.',
  '',
  '<color=#F1FF57>The next boss</color>',
  'When a boss is defeated, the leader or an officer can unlock the next one. Every week all bosses start again.',
  '',
  '<color=#F1FF57>Tips</color>',
  'If you stand in the Toll Keeper’s ring, you lose five seconds.',
  'The children of the Queen of Crumbs heal her: strike them first.',
  'The Third Echo repeats each attack two seconds later: don’t step back too soon.',
  'Grandfather Moor comes up where the bubbles are: step away from them.',
]);
