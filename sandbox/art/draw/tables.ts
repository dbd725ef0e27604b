import type { Random } from './random.ts';

type Table<Key extends string> = Readonly<Record<Key, unknown>>;

/** The first key of a table that stands as a word in a name: `wolf` in `old_wolf3`. */
export function wordIn<Key extends string>(name: string, table: Table<Key>): Key | undefined {
  const words = name.toLowerCase().split(/[^a-z]+/);
  return (Object.keys(table) as Key[]).find((key) => words.includes(key));
}

/** The key that stands in the name, else one by chance. */
export function named<Key extends string>(name: string, table: Table<Key>, random: Random): Key {
  const chance = random.pick(Object.keys(table) as Key[]); // taken in any case, so that later choices don't hang on the words
  return wordIn(name, table) ?? chance;
}

export function mapValues<Key extends string, From, To>(
  table: Readonly<Record<Key, From>>,
  change: (value: From) => To,
): Record<Key, To> {
  return Object.fromEntries(Object.entries<From>(table).map(([key, value]) => [key, change(value)])) as Record<Key, To>;
}
