import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from './box';
import { Label } from './label';

/** Red wax seal that says "something is new here", on the upper right corner of its parent. */
export class Seal extends Row {
  private number?: Label;

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', right: -5, top: -5, justifyContent: 'center' };
    this.count = 0;
    this.visible = false;
  }

  set right(right: number) {
    this.style = { right };
  }

  set top(top: number) {
    this.style = { top };
  }

  /** Number on the seal. 0: only a dot. */
  set count(count: number) {
    this.visible = true;
    if (count > 0) this.showNumber(count > 99 ? '99+' : `${count}`);
    else if (this.number) this.number.visible = false;
    this.skin = count > 0 ? 'sealNumber' : 'seal';
    const side = count > 0 ? 32 : 24;
    this.style = { height: side, minWidth: side, paddingHorizontal: count > 0 ? 8 : 0 };
  }

  private showNumber(text: string): void {
    if (!this.number) {
      this.number = make(Label, { look: 'chip', color: '#FFFFFF' });
      this.append(this.number);
    }
    this.number.visible = true;
    this.number.text = text;
  }
}
