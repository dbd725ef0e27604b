import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type {
  DonationRow,
  GuildBankRow,
  GuildConstRow,
  GuildLevelRow,
  PurviewRow,
} from '../../src/social/guild/tables.ts';
import { addGoods } from './items.ts';
import { addRows } from './tables.ts';

// biome-ignore format: a table, one row to a line
addGoods([
  ['10017', 2, 'Guild Gear pt', 'guild', { desc: 'You get these for Gear that you donate to your guild. Spend them in its bank.' }],
  ['20001', 2, 'Guild Contribution', 'merit', { desc: 'You get these for helping your guild. Spend them in the store, under "Guild".' }],
]);

const LEVELS = 10;
const levels = Array.from({ length: LEVELS }, (_, i): GuildLevelRow => {
  const lv = i + 1;
  return { lv, maxCount: 28 + 7 * lv, hp: 50 * lv, skillLv: 5 * lv, cost: lv < LEVELS ? 10_000 * lv ** 2 : 0 };
});
/** What a guild is, by its level. */
export const guildLevels: ReadonlyMap<number, GuildLevelRow> = new Map(levels.map((row) => [row.lv, row]));
addRows<GuildLevelRow>(DataFileName.FamilyUpLv, levels);
/** So many pieces of gear its bank holds. */
export const bankCells = (lv: number): number => 20 + 5 * lv;
addRows<GuildBankRow>(
  DataFileName.GuildData,
  levels.map(({ lv }) => ({ lv, points: bankCells(lv) })),
);

/** Of gold, and of diamonds. */
export const donations: readonly DonationRow[] = [
  { id: 0, count: 2000, contribute: 10, money: 100, everyCount: 3 },
  { id: 1, count: 50, contribute: 60, money: 600, everyCount: 2 },
];
addRows<DonationRow>(DataFileName.Familydonateitem, donations);

const LEADS = ['237', '238', '241', '243', '249', '251', '256', '269', '271', '282'];
/** What each job may do, by its number: 1 leads, 4 is a plain member. */
export const purviews: ReadonlyMap<number, readonly string[]> = new Map([
  [1, [...LEADS, '245']],
  [2, [...LEADS, '247']],
  [3, ['247', '256']],
  [4, ['247']],
]);
addRows<PurviewRow>(
  DataFileName.GuildPurviewData,
  Array.from(purviews, ([job, list]) => ({ job, list })),
);

export const guildRules = {
  /** The levels that a guild can ask for. */
  joinLevel: '1,20,30,40,50,60',
  /** Hours in which whoever has left can't join another one: before and after a day since the server's opening. */
  exitApplyHours: '3#0,24',
  /** Diamonds, to take the place of a leader who has left his guild alone. */
  tanHeConsume: '500',
  bossCostBindGold: '20',
  createLevel: '20',
  /** A currency, and how much of it. */
  createCost: '10003,100',
} as const;
addRows<GuildConstRow>(
  DataFileName.GuildConstData,
  Object.entries(guildRules).map(([id, value]) => ({ id, value })),
);
