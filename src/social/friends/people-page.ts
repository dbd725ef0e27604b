import type { Node } from '../../engine/node';
import { BaseView } from '../../ui/dialogs/base-view';

/** A list of people with what belongs to it, below the tabs. */
export abstract class PeoplePage extends BaseView {
  constructor(node?: Node) {
    super(node);
    this.style = { flexDirection: 'column', flexGrow: 1, flexBasis: 0, gap: 16 };
  }
}
