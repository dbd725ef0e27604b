import type { FubenRow } from '../../dungeon/tables';

type RaidGroups = readonly [cards: readonly FubenRow[], groups: ReadonlyMap<number, readonly FubenRow[]>];

/** Sorts raids as lists show them. */
export const sortRaids = (raids: readonly FubenRow[]): readonly FubenRow[] =>
  raids.toSorted((one, other) => (one.sortIndex ?? 0) - (other.sortIndex ?? 0));

/** Groups raids by their `mainType`. The first raid of each group is its card. */
export function groupRaids(rows: readonly FubenRow[], isInAbyss: boolean): RaidGroups {
  const groups = new Map<number, FubenRow[]>();
  for (const row of rows) {
    if (row.ignore === 1 || !row.mainType || !!row.isTuanBenSy !== isInAbyss) continue;
    groups.set(row.mainType, [...(groups.get(row.mainType) ?? []), row]);
  }
  const cards = Array.from(groups.values(), ([first]) => first!);
  return [cards.sort((a, b) => a.mainType! - b.mainType!), groups];
}
