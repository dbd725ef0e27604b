import type { TestSpecification } from 'vitest/node';

/** Minutes of work, in the order of their length. All roads come next. */
const LONGEST = [
  'companions/expeditions',
  'fights/seen',
  'combat/balance',
  'hosting/pace',
  'content/maps',
  'realm/balance',
  'fights/fights',
  'valley/battle',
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
