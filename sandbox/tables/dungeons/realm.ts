import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { RealmChestRow, RealmConstRow, RealmGearRow } from '../../../src/dungeon/realm/tables.ts';
import { goods } from '../items.ts';
import { addRule } from '../rules.ts';
import { addRows } from '../tables.ts';
import { places } from './places.ts';

/** Floors of each place. */
export const FLOORS = 20;

/** How far ahead somebody may begin, and how many coins a week brings. */
export const realm = { rangeFloor1: 3, rangeFloor2: 10, addFloor1: 1, addFloor2: 2, mijingbiMax: 300 } as const;

addRows<RealmConstRow>(
  DataFileName.damiJingConstData,
  Object.entries(realm).map(([id, value]) => ({ id, value: `${value}` })),
);

const ids = [...places.values()].filter(({ isRealm }) => isRealm).map(({ id }) => id);
/** The floor that somebody must have cleared anywhere before a place opens. */
const keys = [0, 0, 0, 5, 10];
export const realmPlaces: ReadonlyMap<string, number> = new Map(ids.map((id, i) => [id, keys[i]!]));

/** So many times as hard as a heroic place of that level. */
export const hardnessOn = (floor = 1): number => 1 + (floor - 1) / 12;

/** Levels of the gear on the first floor and the last one. */
const GEAR = { from: 60, to: 72 };

export const gearLevelOn = (floor: number): number =>
  GEAR.from + Math.round(((GEAR.to - GEAR.from) * (floor - 1)) / (FLOORS - 1));

addRows<RealmGearRow>(
  DataFileName.damiJingData,
  Array.from({ length: FLOORS }, (_, i) => ({ id: `${i + 1}`, itemLevel: gearLevelOn(i + 1), condition: 0, attr: '' })),
);

/** By floor. */
const chests: readonly (readonly [floor: number, ...rewards: (readonly [item: string, count: number])[]])[] = [
  [2, [goods.boundGold, 6000], [goods.refineStone, 5]],
  [4, [goods.groupTicket, 2], [goods.enhancementStone, 10]],
  [7, [goods.boundDiamonds, 50], [goods.luckyCoin, 3]],
  [10, [goods.runeTicket, 2], [goods.abyssShard, 10]],
  [13, [goods.boundDiamonds, 80], [goods.breakthroughStone, 5]],
  [16, [goods.luckyCoin, 6], [goods.abyssShard, 20]],
  [20, [goods.boundDiamonds, 200], [goods.runeTicket, 5], [goods.abyssShard, 30]],
];

export const realmChests: readonly RealmChestRow[] = chests.map(([conditionPara, ...rewards], i) => ({
  id: `${i + 1}`,
  conditionPara,
  rewards: rewards.map(([item, count]) => [item, `${count}`] as const),
}));
addRows<RealmChestRow>(DataFileName.damiJingChengJiuData, realmChests);

addRule('mijing', 'The Secret Realm', [
  'The places that you know, twenty floors deep. Each floor is harder than the one before, and its gear is better.',
  ...ids.flatMap((id, i) =>
    keys[i] ? `${places.get(id)!.name}: once you have cleared floor <color=#2EEF15>${keys[i]}</color> elsewhere.` : [],
  ),
  '',
  '<color=#F1FF57>Entry</color>',
  'Each of you pays with a <color=#2EEF15>Group Ticket</color>, but in each place the first time of the day is free.',
  '',
  '<color=#F1FF57>Time</color>',
  'You have 20 minutes to bring down all bosses. Whoever falls costs the party <color=#FF5A75>10 seconds</color>.',
  '',
  '<color=#F1FF57>Rewards</color>',
  'When a boss has fallen, everybody chooses one piece for himself. A cleared floor also brings Realm coins for the shop: more the higher it is, and twice as many in one place each day.',
  `A week brings up to ${realm.mijingbiMax} coins, and twice that with the privilege.`,
  '',
  '<color=#F1FF57>Challenges</color>',
  'From floor 8 on the leader can let in the rules of the season. How far you come with them is on record.',
  '',
  '<color=#F1FF57>Seasons</color>',
  'The chests go by your best floor of the season. With a new one all of that begins anew.',
]);
