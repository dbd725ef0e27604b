import type { Component } from '../../engine/component';
import type { Node } from '../../engine/node';
import { Pressable } from '../../engine/touch/pressable';
import { setShownItem } from '../widgets/shown-item';

/** Helpers for screens whose children are created from data. */
export class UiUtils {
  /** Sets what a tap on a component does, replacing the previous callback. */
  static onAddEvent({ node }: Component, onTap: () => void): void {
    const press = node.getComponent(Pressable) ?? node.addComponent(Pressable);
    press.onTap = onTap;
  }

  /** Creates one child for each entry. Existing children are used again, surplus ones are hidden. */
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
      setShownItem(child.node, entry);
      show(child, entry, index);
    });
  }
}
