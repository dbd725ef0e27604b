/** A list of which one page is shown at a time. */
export class Pages<Item> {
  private items: readonly Item[] = [];
  private size = 1;
  /** From 0. */
  page = 0;

  /** Without a page it begins on the first one. */
  show(items: readonly Item[], size: number, page = 0): void {
    this.items = items;
    this.size = size;
    this.page = Math.min(page, this.count - 1);
  }

  get count(): number {
    return Math.max(1, Math.ceil(this.items.length / this.size));
  }

  /** What stands on the page. */
  get shown(): readonly Item[] {
    return this.items.slice(this.page * this.size, (this.page + 1) * this.size);
  }

  get label(): string {
    return `${this.page + 1}/${this.count}`;
  }

  /** Whether there is one: before the first and after the last nothing happens. */
  turn(by: number): boolean {
    if (!this.has(by)) return false;
    this.page += by;
    return true;
  }

  has(by: number): boolean {
    return this.page + by >= 0 && this.page + by < this.count;
  }
}
