/** Ids of the items in the main hand and the off hand. */
export interface Weapons {
  zhu: string;
  fu: string;
  /** Ids of the gear that is visible in each slot, hands included. `undefined`: the weapons themselves are visible. */
  looks?: readonly string[];
}

export type AttValue = string | number | boolean | Weapons;

/** Attributes of an entity, by the numbers of `NET_ATT`. */
export class NetData {
  private readonly values = new Map<number, AttValue>();

  setValue(key: number, value: AttValue): void {
    this.values.set(key, value);
  }

  getValue(key: number): AttValue | undefined;
  getValue(key: number, fallback: AttValue): AttValue;
  getValue(key: number, fallback?: AttValue): AttValue | undefined {
    return this.values.get(key) ?? fallback;
  }

  entries(): Iterable<[key: number, value: AttValue]> {
    return this.values;
  }

  getNumber(key: number): number {
    return Number(this.values.get(key) ?? 0);
  }

  getString(key: number): string {
    return String(this.values.get(key) ?? '');
  }

  getBoolen(key: number): boolean {
    return Boolean(this.values.get(key));
  }
}
