import type { Node } from '../../engine/node';
import { RichText } from '../kit/rich-text';
import { followLink } from './link-types';

/** Name of the link handler in markup that `HtmlUtils` writes. */
const DEFAULT_HANDLER = '_onRichClick';

/** Text with links that react to taps. */
export class MyRichText extends RichText {
  /** The text comes from the server: only then may its links run commands of the game. */
  isOfServer = false;

  constructor(node?: Node) {
    super(node);
    this.setClickCb({ [DEFAULT_HANDLER]: (param) => followLink(param, this.isOfServer) });
  }

  /** Replaces the link callbacks, for screens with links of their own. By the name of the handler in the markup. */
  setClickCb(handlers: Readonly<Record<string, (param: string) => void>>): void {
    this.onLink = (handler, param) => handlers[handler]?.(param);
  }
}
