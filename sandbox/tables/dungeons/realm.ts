import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { RealmChestRow, RealmConstRow, RealmGearRow } from '../../../src/dungeon/realm/tables.ts';
import { goods } from '../items.ts';
import { addHelpText } from '../rules.ts';
import { addRows } from '../tables.ts';
import { allDungeons } from './all-dungeons.ts';

/** Floors of each realm dungeon. */
export const FLOOR_COUNT = 20;

/** Limits for the floor on which a team can begin, and for the coins of a week. */
export const realmRules = { rangeFloor1: 3, rangeFloor2: 10, addFloor1: 1, addFloor2: 2, mijingbiMax: 300 } as const;

addRows<RealmConstRow>(
  DataFileName.damiJingConstData,
  Object.entries(realmRules).map(([id, value]) => ({ id, value: `${value}` })),
);

const ids = [...allDungeons.values()].filter(({ isRealm }) => isRealm).map(({ id }) => id);
/** Floor that a player must have cleared in any dungeon before each dungeon unlocks. */
const unlockFloors = [0, 0, 0, 5, 10];
export const realmPlaces: ReadonlyMap<string, number> = new Map(ids.map((id, i) => [id, unlockFloors[i]!]));

/** Factor for the strength of monsters on a floor, compared with a heroic dungeon of that level. */
export const floorStrength = (floor = 1): number => 1 + (floor - 1) / 12;

/** Levels of the gear on the first floor and the last one. */
const GEAR_LEVELS = { from: 60, to: 72 };

export const gearLevelOn = (floor: number): number =>
  GEAR_LEVELS.from + Math.round(((GEAR_LEVELS.to - GEAR_LEVELS.from) * (floor - 1)) / (FLOOR_COUNT - 1));

addRows<RealmGearRow>(
  DataFileName.damiJingData,
  Array.from({ length: FLOOR_COUNT }, (_, i) => ({
    id: `${i + 1}`,
    itemLevel: gearLevelOn(i + 1),
    condition: 0,
    attr: '',
  })),
);

/** Chests that players can open once a season, as soon as they have cleared this floor. */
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

addHelpText('mijing', 'The Secret Realm', [
  'The dungeons you know, with twenty floors each. Each floor is harder than the one before, and has better Gear.',
  ...ids.flatMap((id, i) =>
    unlockFloors[i]
      ? `${allDungeons.get(id)!.name}: unlocks when you have cleared floor <color=#2EEF15>${unlockFloors[i]}</color> of another dungeon.`
      : [],
  ),
  '',
  '<color=#F1FF57>Entry</color>',
  'Each of you pays a <color=#2EEF15>Group Ticket</color>, but the first run of the day in each dungeon is free.',
  '',
  '<color=#F1FF57>Time</color>',
  'You have 20 minutes to defeat all bosses. Each death costs the team <color=#FF5A75>10 seconds</color>.',
  '',
  '<color=#F1FF57>Rewards</color>',
  'When a boss is defeated, everybody chooses one piece of Gear. A cleared floor also gives Realm coins for the shop: higher floors give more, and one dungeon each day gives twice as many.',
  `You can earn up to ${realmRules.mijingbiMax} Realm coins a week, or twice that with the privilege “Heart of the Raid”.`,
  '',
  '<color=#F1FF57>Challenges</color>',
  'From floor 8 on the leader can turn on the season’s challenges. They have a ranking of their own.',
  '',
  '<color=#F1FF57>Seasons</color>',
  'The higher your best floor of the season, the more chests you get. In a new season you start again from floor 1.',
]);
