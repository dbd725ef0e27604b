import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { wear } from '../kit/skin';
import { gap } from '../kit/theme';
import { BaseTips } from '../tips/base-tips';
import { GiftCells } from './gift-cells';

const CELL = 84;
const IN_A_ROW = 5;

/** What is in something that is still closed. */
export class GiftTips extends BaseTips {
  private readonly cells = make(GiftCells, {
    size: CELL,
    wraps: true,
    style: { maxWidth: IN_A_ROW * (CELL + gap.cells) },
  });

  constructor(node?: Node) {
    super(node);
    this.style = { padding: 16 };
    wear(this, 'tooltip');
    this.append(this.cells);
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    const { tipsData } = this.dataSource ?? {};
    if (typeof tipsData === 'object' && 'items' in tipsData) this.cells.items = tipsData.items;
  }
}
