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
/** Properties of a guild by its level. */
export const guildLevels: ReadonlyMap<number, GuildLevelRow> = new Map(levels.map((row) => [row.lv, row]));
addRows<GuildLevelRow>(DataFileName.FamilyUpLv, levels);
/** Number of gear pieces that a guild's bank can hold. */
export const bankCells = (lv: number): number => 20 + 5 * lv;
addRows<GuildBankRow>(
  DataFileName.GuildData,
  levels.map(({ lv }) => ({ lv, points: bankCells(lv) })),
);

/** Donations in gold, and in diamonds. */
export const donations: readonly DonationRow[] = [
  { id: 0, count: 2000, contribute: 10, money: 100, everyCount: 3 },
  { id: 1, count: 50, contribute: 60, money: 600, everyCount: 2 },
];
addRows<DonationRow>(DataFileName.Familydonateitem, donations);

const LEADER_PERMISSIONS = ['237', '238', '241', '243', '249', '251', '256', '269', '271', '282'];
/** Permissions of each guild job by its number: 1 is the leader, 4 a plain member. */
export const purviews: ReadonlyMap<number, readonly string[]> = new Map([
  [1, [...LEADER_PERMISSIONS, '245']],
  [2, [...LEADER_PERMISSIONS, '247']],
  [3, ['247', '256']],
  [4, ['247']],
]);
addRows<PurviewRow>(
  DataFileName.GuildPurviewData,
  Array.from(purviews, ([job, list]) => ({ job, list })),
);

export const guildRules = {
  /** Minimum levels that a guild can ask of new members. */
  joinLevel: '1,20,30,40,50,60',
  /** Hours until a player who has left a guild can join another one: during the first days of the server, and later. */
  exitApplyHours: '3#0,24',
  /** Diamonds for replacing a leader who hasn't been online for long. */
  tanHeConsume: '500',
  bossCostBindGold: '20',
  createLevel: '20',
  /** Price for founding a guild: the currency and the amount. */
  createCost: '10003,100',
} as const;
addRows<GuildConstRow>(
  DataFileName.GuildConstData,
  Object.entries(guildRules).map(([id, value]) => ({ id, value })),
);
