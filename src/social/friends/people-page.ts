import type { Node } from '../../engine/node';
import { BaseView } from '../../ui/dialogs/base-view';

/** Base of the pages in the friends dialog, each with a list of players. */
export abstract class PeoplePage extends BaseView {
  constructor(node?: Node) {
    super(node);
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0, gap: 16 };
  }
}
