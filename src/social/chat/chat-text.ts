import type { Piece } from '../../engine/rich-text/parse';
import { MyRichText } from '../../ui/links/my-rich-text';

/** Nobody follows it: it only has its colour. */
const isPlace = (param: string): boolean => param.startsWith('{"type":"pos"');

/** The words of a line: what can be tapped in them is underlined. */
export class ChatText extends MyRichText {
  /** For all links, in place of the colours that they bring along. */
  linkColor?: string;

  protected override tone(piece: Piece): Piece {
    const { link } = piece;
    if (!link) return super.tone(piece);
    return super.tone({ ...piece, underlined: !isPlace(link.param), color: this.linkColor ?? piece.color });
  }
}
