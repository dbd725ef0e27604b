import type { Node } from '../../engine/node';
import { RichText as PlainRichText } from '../../engine/rich-text/rich-text';
import { type TypeName, textColor, type } from './theme';

/** Text with colours, pictures and links in one of the styles of the game. */
export class RichText extends PlainRichText {
  constructor(node?: Node) {
    super(node);
    this.look = 'body';
    this.color = textColor.vellum.text;
  }

  set look(name: TypeName) {
    this.font = type[name];
  }
}
