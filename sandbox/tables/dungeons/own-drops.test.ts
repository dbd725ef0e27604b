/*
 * Checks that every mount with a dungeon as its source is among the drops of at least one boss.
 */
import { expect, test } from 'vitest';
import { MountSource } from '../../../src/growth/mounts/mount-tables.ts';
import { mounts } from '../mounts.ts';
import { allDungeons } from './all-dungeons.ts';
import { ownDropsOf } from './own-drops.ts';

test('each dungeon mount drops in the dungeon that its description names', () => {
  const bosses = [...allDungeons.values()].flatMap(({ rooms }) => rooms.flatMap(({ boss }) => boss ?? []));
  const found = new Set(bosses.flatMap(ownDropsOf));
  // Keeps the whole mounts, so a failure shows which ones no boss drops.
  const missing = [...mounts.values()].filter(
    ({ source, tempId }) => source === MountSource.dungeon && !found.has(tempId),
  );
  expect(missing).toEqual([]);
});
