import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../kit/box';
import { Label } from '../kit/label';
import './skins';

/** Discount on a price, such as "-20%". */
export class Rebate extends Row {
  private readonly label = make(Label, { look: 'chip', color: '#FFFEF6' });

  constructor(node?: Node) {
    super(node);
    this.skin = 'rebate';
    this.style = { height: 34, paddingHorizontal: 9 };
    this.append(this.label);
  }

  show(price: number, fullPrice = price): void {
    this.visible = price < fullPrice;
    this.label.text = `-${Math.round((1 - price / fullPrice) * 100)}%`;
  }
}
