import type { Piece } from '../../engine/rich-text/parse';
import { MyRichText } from '../../ui/links/my-rich-text';

/** The words of a line: what can be tapped in them is underlined. */
export class ChatText extends MyRichText {
  /** For all links, in place of the colours that they bring along. */
  linkColor?: string;

  protected override tone(piece: Piece): Piece {
    return super.tone(piece.link ? { ...piece, underlined: true, color: this.linkColor ?? piece.color } : piece);
  }
}
