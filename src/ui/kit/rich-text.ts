import type { Node } from '../../engine/node';
import type { Piece } from '../../engine/rich-text/parse';
import { RichText as PlainRichText } from '../../engine/rich-text/rich-text';
import { color, readableColor, type TypeName, textColor, type } from './theme';

/** Default colour and outline of a text on each background. */
const defaultStyles = {
  vellum: { color: textColor.vellum.text, outline: null },
  ink: { color: textColor.ink.text, outline: null },
  map: { color: textColor.ink.text, outline: { color: color.ink9, width: 5 } },
};

/** Text with colours, pictures and links in one of the game's text styles. */
export class RichText extends PlainRichText {
  private standsOn: keyof typeof defaultStyles = 'vellum';

  constructor(node?: Node) {
    super(node);
    this.look = 'body';
    this.ground = 'vellum';
  }

  set look(name: TypeName) {
    this.font = type[name];
  }

  /** Background on which the text stands. Sets the default colour, too, so set another colour after it. */
  set ground(ground: keyof typeof defaultStyles) {
    this.standsOn = ground;
    this.contentChanged();
    Object.assign(this, defaultStyles[ground]);
  }

  /**
   * Adapts colours to the background, and removes the black outlines of the game's texts, which are meant for the map.
   */
  protected override adaptLook({ outline, ...piece }: Piece): Piece {
    const ground = this.standsOn === 'vellum' ? 'vellum' : 'ink';
    return {
      ...piece,
      color: piece.color && readableColor(ground, piece.color),
      outline: outline?.color === '#000000' ? undefined : outline,
    };
  }
}
