import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { GuildEventRow, QuarryRow } from '../../src/social/guild/bosses/tables.ts';
import { guildLairs, type Lair } from './dungeons/lairs.ts';
import { addGoods, BOX, goods } from './items.ts';
import { addRule } from './rules.ts';
import { addRows } from './tables.ts';

/** A piece of gear for the level of whoever opens it. */
export const SHARE = 'I0020037';
// biome-ignore format: a table, one row to a line
addGoods([
  [SHARE, 3, "Hunter's Share", 'chest2', { ...BOX, desc: 'Rare or Epic gear for your level. Somebody has wrapped it in a flag.' }],
]);

/** All members together, and how many of them have a chest of their own for it. */
const NEED = 3_000_000;
const CHESTS = 50;
/** Harm for each of his bars. Whoever does more goes on with bars like the last one, and their sum is a multiple of it. */
export const bars: readonly number[] = [4000, 6000, 9000, 12_000, 15_000, 17_000, 20_000, 23_000, 24_000, 26_000];

const LEVELS = [1, 3, 5, 7];

const rowOf = ({ id, den, figures }: Lair, i: number): QuarryRow => {
  const [name, model] = figures.get(den.boss)!;
  const level = LEVELS[i]!;
  return {
    id,
    name,
    level,
    model,
    url: `images/monsterhead/${model}.png`,
    needDamage: NEED,
    maxChest: CHESTS,
    cost1: 10_000 * level,
    cost2: 100 * level,
    awardsCondition: 2 + i,
    awards: [
      [goods.refineStone, `${4 + 2 * i}`],
      [SHARE, '1'],
    ],
    box: bars.map((harm) => `${harm},1`).join(';'),
    bossHp: bars.reduce((sum, harm) => sum + harm, 0),
  };
};

/** The bosses of guilds, by their maps, in the order in which they are unlocked. */
export const quarries: ReadonlyMap<string, QuarryRow> = new Map(
  [...guildLairs.values()].map(rowOf).map((row) => [row.id, row]),
);
addRows<QuarryRow>(DataFileName.GuildBossData, [...quarries.values()]);

addRows<GuildEventRow>(DataFileName.FamilyActiveCfg, [{ id: 'gonghui_boss', lv: 1 }]);

addRule('gonghui_boss', 'Guild Bosses', [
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
