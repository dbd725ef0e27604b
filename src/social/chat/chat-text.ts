import type { Piece } from '../../engine/rich-text/parse';
import { MyRichText } from '../../ui/links/my-rich-text';

/** Whether a link shows a position. Positions are coloured but not underlined, as they can't be opened. */
const isPosition = (param: string): boolean => param.startsWith('{"type":"pos"');

/** Text of a chat line, with its links underlined. */
export class ChatText extends MyRichText {
  /** Colour of all links, in place of their own colours. */
  linkColor?: string;

  protected override adaptLook(piece: Piece): Piece {
    const { link } = piece;
    if (!link) return super.adaptLook(piece);
    return super.adaptLook({ ...piece, underlined: !isPosition(link.param), color: this.linkColor ?? piece.color });
  }
}
