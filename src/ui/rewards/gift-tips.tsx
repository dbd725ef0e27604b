/*
 * Shows the items it gets as tip data in a wrapping `GiftCells` under a caption. Because the cells
 * wrap, none are hidden behind a "+3" cell, so `MoreCell` can open this content to show a whole
 * gift.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Label } from '../kit/label';
import { setSkin } from '../kit/skin';
import { gap, textColor } from '../kit/theme';
import { BaseTips } from '../tips/base-tips';
import { GiftCells } from './gift-cells';

const CELL_SIZE = 84;
/**
 * The width counts one gap per cell, so five fit and a sixth starts a new line.
 */
const CELLS_PER_ROW = 5;

/** Tip with the content of something that is still closed, such as a chest. */
export class GiftTips extends BaseTips {
  private readonly cells = make(GiftCells, {
    size: CELL_SIZE,
    wraps: true,
    style: { maxWidth: CELLS_PER_ROW * (CELL_SIZE + gap.cells) },
  });

  constructor(node?: Node) {
    super(node);
    this.style = { flexDirection: 'column', alignItems: 'center', gap: 10, padding: 16 };
    setSkin(this, 'tooltip');
    this.append([<Label look="caption" color={textColor.ink.text} text="Rewards" />, this.cells]);
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    const { tipsData } = this.dataSource ?? {};
    if (typeof tipsData === 'object' && 'items' in tipsData) this.cells.items = tipsData.items;
  }
}
