/** What a lower room runs for the rooms above it: each feature adds its own entries in its `register.ts`. */
export class Registry<K, V> {
  private readonly map = new Map<K, V>();

  add(key: K, value: V): void {
    if (this.map.has(key)) throw new Error(`registered twice: ${String(key)}`);
    this.map.set(key, value);
  }

  get(key: K): V | undefined {
    return this.map.get(key);
  }

  entries(): [K, V][] {
    return [...this.map];
  }
}
