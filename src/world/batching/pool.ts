/** Pool of reusable objects. The object that was returned last is used first. */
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
