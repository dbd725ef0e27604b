import { expect, test } from 'vitest';
import { MountSource } from '../../../src/growth/mounts/mount-tables.ts';
import { mounts } from '../mounts.ts';
import { ownDropsOf } from './own-drops.ts';
import { places } from './places.ts';

test('each mount that comes from dungeons can be found where it says', () => {
  const bosses = [...places.values()].flatMap(({ rooms }) => rooms.flatMap(({ boss }) => boss ?? []));
  const found = new Set(bosses.flatMap(ownDropsOf));
  const missing = [...mounts.values()].filter(
    ({ source, tempId }) => source === MountSource.dungeon && !found.has(tempId),
  );
  expect(missing).toEqual([]);
});
