import type { Child, Component } from '../../engine/component';

const shown = new WeakMap<Component, string>();

/** Fills a part of a page only when it shows something else: a button that waits for its answer stays. */
export function fill<Shown>(part: Component, what: Shown, make: (what: Shown) => Child): void {
  const text = JSON.stringify(what);
  if (shown.get(part) === text) return;
  shown.set(part, text);
  part.refill(make(what));
}
