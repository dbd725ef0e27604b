/*
 * Shows a tip that is a single rich text on the tooltip skin. New data goes through readTipText,
 * which turns any form of tip data into a string and an optional wrap width, and both are then set
 * on the text.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { resolveTipText } from '../currencies/currencies';
import { RichText } from '../kit/rich-text';
import { setSkin } from '../kit/skin';
import { BaseTips, type TipsData } from './base-tips';

const MAX_TIP_WIDTH = 430;

/** Tip that only has a text, such as how much the player has of a currency. */
export class NormalTips extends BaseTips {
  private readonly txtRich = make(RichText, { ground: 'ink' });
  private tipsData: TipsData | null = null;

  constructor(node?: Node) {
    super(node);
    this.style = { paddingHorizontal: 25, paddingVertical: 10 };
    setSkin(this, 'tooltip');
    this.append(this.txtRich);
  }

  protected override updateByDataSource(): void {
    super.updateByDataSource();
    this.tipsData = this.dataSource?.tipsData ?? null;
    // Without tip data the text and width that were set last stay.
    if (this.tipsData === null) return;
    const { text, maxWidth = MAX_TIP_WIDTH } = readTipText(this.tipsData);
    this.txtRich.maxWidth = maxWidth;
    this.txtRich.text = text;
  }
}

function readTipText(data: TipsData): { text: string; maxWidth?: number } {
  if (typeof data === 'string') return { text: data };
  // Item data has no text for this body, so it gives an empty string.
  if ('tempId' in data || 'items' in data) return { text: '' };
  return { text: resolveTipText(data.content ?? ''), maxWidth: data.maxWidth };
}
