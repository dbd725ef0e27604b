import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from './box';
import { Label } from './label';

/** Small tag beside a name, such as the level of a player. */
export class Chip extends Row {
  private readonly label = make(Label, { look: 'chip' });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 32, paddingHorizontal: 10 };
    this.green = false;
    this.append(this.label);
  }

  set text(text: string) {
    this.label.text = text;
  }

  set green(isGreen: boolean) {
    this.skin = isGreen ? 'chipGreen' : 'chip';
    this.label.color = isGreen ? '#2F6B2C' : '#5B4E34';
  }
}
