import type { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { Pressable } from '../../engine/touch/pressable';
import { showsItem } from '../widgets/shown-item';

/** For screens whose parts follow from data. */
export class UiUtils {
  /** What a tap on it does, in place of what one did before. */
  static onAddEvent({ node }: Component, onTap: () => void): void {
    const press = node.getComponent(Pressable) ?? node.addComponent(Pressable);
    press.onTap = onTap;
  }

  /** One child for each entry: those that are there are used again, and surplus ones hidden. */
  static syncNodes<Child extends Component, Entry>(
    parent: Component,
    type: new (node?: Node) => Child,
    list: readonly Entry[],
    show: (child: Child, entry: Entry, index: number) => void,
  ): void {
    const there = parent.node.nodes.flatMap((node) => node.getComponent(type) ?? []);
    for (const surplus of there.slice(list.length)) surplus.visible = false;
    list.forEach((entry, index) => {
      const child = there[index] ?? new type();
      if (!there[index]) parent.children = child;
      child.visible = true;
      showsItem(child.node, entry);
      show(child, entry, index);
    });
  }
}
