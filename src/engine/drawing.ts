import { type Container, EventEmitter, type RenderGroup, updateRenderGroupTransforms } from 'pixi.js';

interface DrawEvents {
  before: [];
  after: [];
}

/** Told in each frame just before it is drawn, and once it has been. */
export const drawing = new EventEmitter<DrawEvents>();

/**
 * Brings places, colours and visibility up to date from `root` down. PixiJS finds what has moved by the lists of children
 * too: whoever swaps them for a draw calls this first.
 */
export function settleViews(root: Container): void {
  root.enableRenderGroup();
  markChanged(root.renderGroup);
  updateRenderGroupTransforms(root.renderGroup, true);
}

/** Another list of children for one draw, after which the old one is put back. Nobody is told, and no child moves. */
export function swapChildren(container: Container, children: Container[]): void {
  container.children = children;
  const group = container.renderGroup ?? container.parentRenderGroup;
  if (group) group.structureDidChange = true;
}

/** Or PixiJS would pack views for the draw before it has checked whether they still fit in. */
function markChanged(group: RenderGroup): void {
  group.structureDidChange = true;
  for (const inner of group.renderGroupChildren) markChanged(inner);
}
