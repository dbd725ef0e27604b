import type { TestSpecification } from 'vitest/node';

/** A tenth of the files, and half of the work, in the order of their length. All other roads come next. */
const LONGEST = [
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
  'hosting/hosting',
  'fights/seen',
  'e2e/loot',
  'e2e/newcomer',
  'e2e/valley',
  'dungeon/rooms/rooms',
];
const FOLDERS = [...LONGEST, 'e2e/', 'sandbox/game/', 'sandbox/', 'src/app/', 'gallery/'];

const placeOf = ({ moduleId }: TestSpecification): number => {
  const place = FOLDERS.findIndex((part) => moduleId.includes(`/${part}`));
  return place < 0 ? FOLDERS.length : place;
};

/** The order of test files: whoever works last must not have much to do, since all others wait for him. */
export class LongestFirst {
  shard = (files: TestSpecification[]) => files;
  sort = (files: TestSpecification[]) => files.toSorted((a, b) => placeOf(a) - placeOf(b));
}
