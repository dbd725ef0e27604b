/** Entries that a module collects from the modules above it. Each feature adds its own in its `register.ts`. */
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
