import type { Child, Component } from '../../engine/component';

const shownData = new WeakMap<Component, string>();

/**
 * Replaces the children of a component only if its data have changed, so that a button that waits for its answer stays.
 */
export function fillIfChanged<Shown>(part: Component, what: Shown, make: (what: Shown) => Child): void {
  const text = JSON.stringify(what);
  if (shownData.get(part) === text) return;
  shownData.set(part, text);
  part.replaceChildren(make(what));
}
