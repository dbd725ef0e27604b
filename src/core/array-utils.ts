export class ArrayUtils {
  static stringArr2Number(list: readonly (string | number)[] | null | undefined): number[] | null {
    return list ? list.map(Number) : null;
  }

  /** Removes the first element that equals `value` and returns it. Returns `null` if the list doesn't have it. */
  static removeByValue<T>(list: T[], value: T): T | null {
    const index = list.indexOf(value);
    if (index < 0) return null;
    list.splice(index, 1);
    return value;
  }

  /** Shuffles the list in place. No element stays where it was. */
  static shuffle<T>(list: T[]): void {
    for (let i = 0; i < list.length; i++) {
      const j = Math.floor(Math.random() * i);
      [list[i], list[j]] = [list[j]!, list[i]!];
    }
  }

  static splitArrayIntoFixedLength<T>(list: readonly T[], length: number): T[][] {
    return Array.from({ length: Math.ceil(list.length / length) }, (_, i) => list.slice(i * length, (i + 1) * length));
  }

  /**
   * Sorts the list in place by the first field that differs: ascending if the flag of that field is set, otherwise
   * descending.
   */
  static sortByFields<T>(
    list: T[],
    fields: readonly (keyof T)[],
    ascending: readonly unknown[],
    compare?: (a: T, b: T) => number,
  ): T[] {
    return list.sort(compare ?? ((a, b) => compareByFields(a, b, fields, ascending)));
  }
}

function compareByFields<T>(a: T, b: T, fields: readonly (keyof T)[], ascending: readonly unknown[]): number {
  const place = fields.findIndex((field) => a[field] !== b[field]);
  const field = fields[place];
  if (field === undefined) return 0;
  return a[field] < b[field] === Boolean(ascending[place]) ? -1 : 1;
}
