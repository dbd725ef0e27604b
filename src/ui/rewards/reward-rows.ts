const MAX_PER_ROW = 5;

/** Splits rewards into rows. Up to ten stand in two rows of about the same length, more in rows of five. */
export function dealData<Entry>(list: readonly Entry[]): Entry[][] {
  const half = Math.floor(list.length / 2);
  if (list.length > MAX_PER_ROW && list.length <= MAX_PER_ROW * 2) return [list.slice(0, half), list.slice(half)];
  return Array.from({ length: Math.ceil(list.length / MAX_PER_ROW) }, (_, row) =>
    list.slice(row * MAX_PER_ROW, (row + 1) * MAX_PER_ROW),
  );
}
