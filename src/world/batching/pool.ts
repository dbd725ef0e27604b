/** Records that are used again: the last one given back is the next one taken. */
export class Pool<T extends { reset(): void }> {
  private readonly free: T[] = [];

  constructor(private readonly create: () => T) {}

  take(): T {
    return this.free.pop() ?? this.create();
  }

  give(record: T): void {
    record.reset();
    this.free.push(record);
  }
}
