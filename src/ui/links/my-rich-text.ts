import type { Node } from '../../engine/node';
import { RichText } from '../kit/rich-text';
import { followLink } from './link-types';

/** The handler that `HtmlUtils` writes into links. */
const USUAL = '_onRichClick';

/** A text whose links lead somewhere. */
export class MyRichText extends RichText {
  /** The server wrote the text: only then its links may give commands to the game. */
  isOfServer = false;

  constructor(node?: Node) {
    super(node);
    this.setClickCb({ [USUAL]: (param) => followLink(param, this.isOfServer) });
  }

  /** For screens with links of their own: what runs for each handler that the markup names. */
  setClickCb(handlers: Readonly<Record<string, (param: string) => void>>): void {
    this.onLink = (handler, param) => handlers[handler]?.(param);
  }
}
