import type { Node } from '../../engine/node';
import { Label as PlainLabel } from '../../engine/texts/label';
import { color, type TypeName, type TypeStyle, textColor, type } from './theme';

/** Text in one of the game's text styles. */
export class Label extends PlainLabel {
  constructor(node?: Node) {
    super(node);
    this.look = 'body';
    this.color = textColor.vellum.text;
  }

  set look(name: TypeName) {
    const style: TypeStyle = type[name];
    this.font = style;
    this.outline = style.stroke ? { color: color.ink9, width: style.stroke } : null;
  }

  /** Colour of the outline, which then is as wide as on buttons. */
  set stroke(outline: string) {
    this.outline = { color: outline, width: 5 };
  }
}
