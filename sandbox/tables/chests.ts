import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ChestRow, MilestoneRow } from '../../src/items/vault/chest-tables.ts';
import { addRows } from './tables.ts';

/** Kinds of chests by their numbers, with the levels of the gear in them. */
export const chestKinds = [
  { name: 'Wooden Chest', word: 'mu', lv: 1 },
  { name: 'Bronze Lockbox', word: 'tong', lv: 20 },
  { name: 'Steel Chest', word: 'tie', lv: 40 },
] as const;

const best = ['Uncommon', 'Rare', 'Epic', 'Legend'];
/** Score that opening a chest adds to its kind. */
export const SCORE_PER_CHEST = 2;

addRows<ChestRow>(
  DataFileName.baoXiangData,
  chestKinds.flatMap(({ name, word, lv }, grade) =>
    best.map((quality, i) => ({
      id: `${grade * best.length + i + 1}`,
      grade,
      index: i + 1,
      name,
      resId: `baoxiang_${word}_0${i + 1}`,
      common: `Gear of Lv ${lv} or higher, ${quality} at best, and forging materials`,
    })),
  ),
);

/** Scores of a chest kind, and their rewards. */
const milestones = [
  [40, 'I0020034'],
  [100, 'I0020005'],
  [200, 'I0020035'],
] as const;

addRows<MilestoneRow>(
  DataFileName.baoXiangLvData,
  chestKinds.flatMap((_, grade) =>
    milestones.map(([score, lootId], i) => ({
      index: grade * milestones.length + i + 1,
      grade,
      score,
      resId: `baoku_small_${i + 1}`,
      lootId,
    })),
  ),
);

/** Next milestone of each kind for players who haven't opened any chest. */
export const firstScores = chestKinds.map((_, grade) => ({
  uuid: `${grade}`,
  index: grade * milestones.length + 1,
  num: 0,
  status: 0,
}));
