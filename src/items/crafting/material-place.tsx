import { MyUtils } from '../../core/my-utils';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { offerMoreCurrency } from '../../ui/currencies/sources';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { ItemCell } from '../widgets/item-cell';
import { isMaterialMissing, type Material } from './recipes';

export const MATERIAL_SIZE = 92;
/** Width of the whole component: wider than its cell, as long numbers need space. */
export const MATERIAL_WIDTH = 170;

const restingState = { x: 0, y: 0, scale: 1, alpha: 1 };

/** Cell of a material in the crafting dialog: how much of it the player has, and how much is needed. */
export class MaterialPlace extends Column {
  private readonly cell = make(ItemCell, { size: MATERIAL_SIZE });
  private readonly txtHave = make(Label, { look: 'plate' });
  private readonly txtNeed = make(Label, { look: 'plate', color: textColor.ink.muted });

  constructor(node?: Node) {
    super(node);
    this.align = 'center';
    this.style = { position: 'absolute', width: MATERIAL_WIDTH };
    this.append([
      this.cell,
      <Row skin="materialCount" gap={5} style={{ height: 30, marginTop: -6, paddingHorizontal: 12 }}>
        {[this.txtHave, this.txtNeed]}
      </Row>,
    ]);
  }

  set material(material: Material) {
    const { tempId, have, need } = material;
    this.name = `material_${tempId}`;
    this.cell.init({ tempId }, { isShowFuwenJob: true });
    this.cell.registerHandler(() => {
      if (isMaterialMissing(material)) offerMoreCurrency(tempId);
      else this.cell.showTip();
    });
    this.txtHave.text = MyUtils.formatNum2(have);
    this.txtHave.color = textColor.ink[isMaterialMissing(material) ? 'bad' : 'good'];
    this.txtNeed.text = `/ ${MyUtils.formatNum2(need)}`;
  }

  /** Flies into the middle. Then the cell appears in its own place again. */
  flyToMiddle(to: { x: number; y: number }, delay: number): void {
    const { node } = this.cell;
    this.resetAnimation();
    animate(node)
      .delay(delay)
      .to(0.2, { ...to, scale: 0.4 }, 'cubicIn')
      .call(() => Object.assign(node, { ...restingState, scale: 0.6, alpha: 0 }))
      .delay(0.3 - delay)
      .to(0.2, { scale: 1, alpha: 1 }, 'backOut')
      .start();
  }

  resetAnimation(): void {
    const { node } = this.cell;
    stopMotions(node);
    Object.assign(node, restingState);
  }
}
