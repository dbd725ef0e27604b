import type { Node } from '../../engine/node';
import { Pressable } from '../../engine/touch/pressable';
import { ListItem } from '../widgets/list-item';
import { wear } from './skin';

/** One entry of a list on a page: filled as it stands, or the base of a class that shows its `dataSource`. */
export class ListRow<Item = unknown> extends ListItem<Item> {
  constructor(node?: Node) {
    super(node);
    this.style = { height: 124, alignItems: 'center', gap: 16, paddingHorizontal: 18 };
    this.own = false;
  }

  /** Green: the player himself, or what waits for him. */
  set own(isOwn: boolean) {
    wear(this, isOwn ? 'rowOwn' : 'row');
  }

  set onTap(run: (() => void) | undefined) {
    if (run) (this.node.getComponent(Pressable) ?? this.node.addComponent(Pressable)).onTap = run;
  }
}
