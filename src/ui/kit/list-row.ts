import type { Node } from '../../engine/node';
import { Pressable } from '../../engine/touch/pressable';
import { ListItem } from '../widgets/list-item';
import { setSkin } from './skin';

/** Row of a list on a page. Filled directly, or the base of a class that shows its `dataSource`. */
export class ListRow<Item = unknown> extends ListItem<Item> {
  constructor(node?: Node) {
    super(node);
    this.style = { height: 124, alignItems: 'center', gap: 16, paddingHorizontal: 18 };
    this.own = false;
  }

  /** Makes the row green: it shows the player, or something that waits for the player. */
  set own(isOwn: boolean) {
    setSkin(this, isOwn ? 'rowOwn' : 'row');
  }

  set onTap(run: (() => void) | undefined) {
    if (run) (this.node.getComponent(Pressable) ?? this.node.addComponent(Pressable)).onTap = run;
  }
}
