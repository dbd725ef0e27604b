import { expect, test } from 'vitest';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { announcementsOf } from './announcements';

test('gifts that can be claimed come first, then future functions in the order of the table', () => {
  const sorts = { friends: 1, smith: 2, bank: 3, guild: 4, arena: 5 };
  setTable(
    DataFileName.SystemOpenData,
    Object.entries(sorts).map(([id, foretellSort]) => ({ id, foretellSort })),
  );
  const statuses = { arena: 1, guild: 2, friends: 3, bank: 1, smith: 2, unknown: 2 };
  const entries = Object.entries(statuses).map(([id, status]) => ({ id, status }));
  expect(announcementsOf(entries).map(({ row }) => row.id)).toEqual(['smith', 'guild', 'bank', 'arena', 'friends']);
});
