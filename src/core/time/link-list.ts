/** A list without duplicates, in the order in which items were added. Items can be removed during an iteration. */
export class LinkList<T> {
  private readonly items = new Set<T>();

  size(): number {
    return this.items.size;
  }

  push(item: T): void {
    this.items.add(item);
  }

  remove(item: T): void {
    this.items.delete(item);
  }

  findByFun(test: (item: T) => boolean): T | undefined {
    for (const item of this.items) if (test(item)) return item;
    return undefined;
  }

  /** Removes the items for which the test returns false, but not more than `limit`. */
  forEachAndDel(test: (item: T) => boolean, limit = Number.POSITIVE_INFINITY): void {
    let removed = 0;
    for (const item of this.items) {
      if (test(item)) continue;
      this.items.delete(item);
      if (++removed >= limit) return;
    }
  }
}
