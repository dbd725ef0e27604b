import type { Random } from './random.ts';

type Table<Key extends string> = Readonly<Record<Key, unknown>>;

/** Returns the first key of a table that is a word in a name: `wolf` in `old_wolf3`. */
export function wordIn<Key extends string>(name: string, table: Table<Key>): Key | undefined {
  const words = name.toLowerCase().split(/[^a-z]+/);
  return (Object.keys(table) as Key[]).find((key) => words.includes(key));
}

/** Returns the table's key that is a word in the name, or else a random one. */
export function keyInNameOrRandom<Key extends string>(name: string, table: Table<Key>, random: Random): Key {
  const chance = random.pick(Object.keys(table) as Key[]); // always drawn, so that later random numbers are the same for all names
  return wordIn(name, table) ?? chance;
}

export function mapValues<Key extends string, From, To>(
  table: Readonly<Record<Key, From>>,
  change: (value: From) => To,
): Record<Key, To> {
  return Object.fromEntries(Object.entries<From>(table).map(([key, value]) => [key, change(value)])) as Record<Key, To>;
}
