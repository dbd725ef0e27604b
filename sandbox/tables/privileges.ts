/*
 * Derives two tables from one list of privileges: the rows that describe what each gives, and the
 * purchases with their prices. A third table holds the lines that advertise the perks.
 */
import type { PerkRow } from '../../src/commerce/welfare/tables.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { PremiumRow } from '../../src/core/tables/packs.ts';
import { addPurchases } from './packs.ts';
import { addRows } from './tables.ts';

/** Privileges for real money. `rmb` is the price. The diamonds that come at once belong to the purchase. */
const privileges: readonly (PremiumRow & { rmb: number })[] = [
  { id: '1', name: 'Elf Supply', gold: 300, rechargeId: '4001', days: 30, daily: 60, equipLv: 0, rmb: 5 },
  { id: '2', name: 'Lost Ruins', gold: 500, rechargeId: '4002', days: 0, daily: 30, equipLv: 3, rmb: 10 },
  { id: '3', name: 'Dawnbreaker', gold: 500, rechargeId: '4003', days: 0, daily: 0, equipLv: 0, rmb: 10 },
  { id: '4', name: 'Heart of the Raid', gold: 500, rechargeId: '4115', days: 0, daily: 0, equipLv: 0, rmb: 5 },
];
/**
 * Drops the price and keeps every other column, so a column added to the list reaches this table
 * by itself.
 */
export const premium: readonly PremiumRow[] = privileges.map(({ rmb, ...row }) => row);
addRows<PremiumRow>(DataFileName.zunXiangData, premium);
// Purchases go by rechargeId, not by the privilege's own id: Elf Supply is 1 in the table above
// but 4001 here.
addPurchases(privileges.map(({ rechargeId: id, name, gold, rmb }) => ({ id, name, gold, rmb })));

// biome-ignore format: a table, one row to a line
const perks = [
  [1, 'manaPotion', 'Two more free alchemies', 'Every day'],
  [2, 'trials', 'Enter heroic dungeons alone', 'Four partners help you, for two tickets'],
  [2, 'forge', 'Wear Gear three levels earlier', 'Wear Gear for Lv 51 at Lv 48'],
  [3, 'gate', 'Free teleports', 'As often as you like'],
  [3, 'film', 'No video ads', 'Get the rewards without watching'],
] as const;
// The type is the privilege's id as a number. The line about Gear restates equipLv 3: 51 - 3 = 48.
addRows<PerkRow>(
  DataFileName.zunXiangDescData,
  perks.map(([type, icon, desc, note], i) => ({ id: `${i + 1}`, type, icon, desc, note })),
);
