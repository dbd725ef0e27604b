import type { TestSpecification } from 'vitest/node';

/**
 * The tests that take longest, in that order: a tenth of the files, but half of the time. All other tests of whole
 * games come next.
 */
const LONGEST_TESTS = [
  'app/every-dialog',
  'e2e/duel',
  'e2e/staying',
  'e2e/feasts',
  'e2e/raid',
  'companions/expeditions',
  'e2e/party',
  'e2e/arena',
  'e2e/bad-line',
  'combat/balance',
  'e2e/dungeon',
  'e2e/beast',
  'e2e/night',
  'e2e/mirrors',
  'e2e/again',
  'e2e/society',
  'hosting/afk-session',
  'fights/seen',
  'e2e/loot',
  'e2e/newcomer',
  'e2e/valley',
  'dungeon/rooms/rooms',
];
const ORDER = [...LONGEST_TESTS, 'e2e/', 'sandbox/game/', 'sandbox/', 'src/app/', 'gallery/'];

const sortRankOf = ({ moduleId }: TestSpecification): number => {
  const place = ORDER.findIndex((part) => moduleId.includes(`/${part}`));
  return place < 0 ? ORDER.length : place;
};

/**
 * Sorts test files so that the longest ones start first. At the end, no worker is busy with a long one while the others
 * wait.
 */
export class LongestFirst {
  shard = (files: TestSpecification[]) => files;
  sort = (files: TestSpecification[]) => files.toSorted((a, b) => sortRankOf(a) - sortRankOf(b));
}
