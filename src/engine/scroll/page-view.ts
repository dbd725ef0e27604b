import type { Child } from '../component';
import type { Node } from '../node';
import { ScrollView } from './scroll-view';

/** Scroll view whose children are pages as wide as itself. One page is seen at a time. */
export class PageView extends ScrollView {
  constructor(node?: Node) {
    super(node);
    this.direction = 'horizontal';
  }

  override onResize(width: number, height: number): void {
    const { page } = this;
    const wasThere = this.mainAxis.pageSize > 0;
    this.mainAxis.pageSize = width;
    this.fitPages();
    super.onResize(width, height);
    if (wasThere) this.page = page;
  }

  protected override append(children: Child): void {
    super.append(children);
    this.fitPages();
  }

  private fitPages(): void {
    for (const page of this.content.nodes) page.style = { width: this.node.width };
  }
}
