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
  'You are alone with him for three minutes, or until you fall. The first challenge of the day is free. All damage counts for your guild until he falls.',
  '',
  '<color=#F1FF57>His bars</color>',
  'Each bar that you break for the first time in a week is a small chest, at once.',
  '',
  '<color=#F1FF57>Your chest</color>',
  'When he has fallen, each of you has a chest of his own, as long as there are some. It opens for whoever has <color=#2EEF15>donated</color> often enough this week.',
  '',
  '<color=#F1FF57>The next one</color>',
  'Leader and officers unlock him, once the one before has fallen. When a new week begins, all of them get up again.',
  '',
  '<color=#F1FF57>What helps</color>',
  'The Toll Keeper takes five seconds from whoever stands in his ring.',
  'The children of the Queen feed her: strike them first.',
  'The Third Echo does everything twice. Never stand where it was quiet.',
  'Grandfather Moor comes up where the bubbles are.',
]);
