/** Splits a list into pages, one of which is shown. */
export class Pages<Item> {
  private items: readonly Item[] = [];
  private size = 1;
  /** Shown page, from 0. */
  page = 0;

  /** Sets the list and shows a page, by default the first one. */
  show(items: readonly Item[], size: number, page = 0): void {
    this.items = items;
    this.size = size;
    this.page = Math.min(page, this.pageCount - 1);
  }

  get pageCount(): number {
    return Math.max(1, Math.ceil(this.items.length / this.size));
  }

  /** Items on the shown page. */
  get shownItems(): readonly Item[] {
    return this.items.slice(this.page * this.size, (this.page + 1) * this.size);
  }

  get label(): string {
    return `${this.page + 1}/${this.pageCount}`;
  }

  /** Turns forward or back by `by` pages. Returns false if there is no such page. */
  turnPages(by: number): boolean {
    if (!this.hasPage(by)) return false;
    this.page += by;
    return true;
  }

  hasPage(by: number): boolean {
    return this.page + by >= 0 && this.page + by < this.pageCount;
  }
}
