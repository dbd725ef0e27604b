const MOST = 5;

/** Up to ten stand in two rows that are about as long; more stand in rows of five. */
export function dealData<Entry>(list: readonly Entry[]): Entry[][] {
  const half = Math.floor(list.length / 2);
  if (list.length > MOST && list.length <= MOST * 2) return [list.slice(0, half), list.slice(half)];
  return Array.from({ length: Math.ceil(list.length / MOST) }, (_, row) => list.slice(row * MOST, (row + 1) * MOST));
}
