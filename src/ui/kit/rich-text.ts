import type { Node } from '../../engine/node';
import type { Piece } from '../../engine/rich-text/parse';
import { RichText as PlainRichText } from '../../engine/rich-text/rich-text';
import { color, type TypeName, textColor, toneOn, type } from './theme';

/** What a text stands on. Straight on the map its letters have an outline. */
const grounds = {
  vellum: { color: textColor.vellum.text, outline: null },
  ink: { color: textColor.ink.text, outline: null },
  map: { color: textColor.ink.text, outline: { color: color.ink9, width: 5 } },
};

/** Text with colours, pictures and links in one of the styles of the game. */
export class RichText extends PlainRichText {
  private standsOn: keyof typeof grounds = 'vellum';

  constructor(node?: Node) {
    super(node);
    this.look = 'body';
    this.ground = 'vellum';
  }

  set look(name: TypeName) {
    this.font = type[name];
  }

  /** Brings the usual colour along: set another one after it. */
  set ground(ground: keyof typeof grounds) {
    this.standsOn = ground;
    this.contentChanged();
    Object.assign(this, grounds[ground]);
  }

  /** The game's texts bring a black outline, which is for the map. */
  protected override tone({ outline, ...piece }: Piece): Piece {
    const ground = this.standsOn === 'vellum' ? 'vellum' : 'ink';
    return {
      ...piece,
      color: piece.color && toneOn(ground, piece.color),
      outline: outline?.color === '#000000' ? undefined : outline,
    };
  }
}
