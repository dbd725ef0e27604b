import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../kit/box';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import './skins';

const TILT_RADIANS = -0.14;

/** Stamp across something that is over, such as "Sold out". */
export class Stamp extends Row {
  private readonly label = make(Label, { look: 'heavy', color: textColor.vellum.bad });

  constructor(node?: Node) {
    super(node);
    this.skin = 'stamp';
    this.style = { height: 44, paddingHorizontal: 14 };
    this.node.rotation = TILT_RADIANS;
    this.append(this.label);
  }

  set text(text: string) {
    this.label.text = text;
  }
}
