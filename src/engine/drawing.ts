import {
  type Container,
  EventEmitter,
  type RenderGroup,
  STENCIL_MODES,
  updateRenderGroupTransforms,
  type WebGLRenderer,
} from 'pixi.js';

interface DrawEvents {
  before: [];
  after: [];
}

/** Emits `before` in each frame just before it is drawn, and `after` once it has been. */
export const drawEvents = new EventEmitter<DrawEvents>();

/**
 * Updates positions, colours and visibility from `root` down. PixiJS walks the lists of children for that, so this has
 * to be called before `swapChildren` changes one.
 */
export function updateViews(root: Container): void {
  root.enableRenderGroup();
  markStructureChanged(root.renderGroup);
  updateRenderGroupTransforms(root.renderGroup, true);
}

/**
 * Replaces a container's list of children for one draw, after which the caller puts the old one back. No events are
 * emitted, and no child moves.
 */
export function swapChildren(container: Container, children: Container[]): void {
  container.children = children;
  const group = container.renderGroup ?? container.parentRenderGroup;
  if (group) group.structureDidChange = true;
}

/**
 * Makes PixiJS rebuild the batches of a render group. Otherwise it would add views to the existing batches before
 * checking whether they still fit in.
 */
function markStructureChanged(group: RenderGroup): void {
  group.structureDidChange = true;
  for (const inner of group.renderGroupChildren) markStructureChanged(inner);
}

/**
 * Resets the renderer after an error in the middle of a frame. Masks, filters and lists are still open then, and the
 * next frame would be drawn inside them, where nobody can see it.
 */
export function resetAfterError(renderer: WebGLRenderer, root: Container): void {
  const { colorMask, filter, renderTarget, stencil } = renderer;
  colorMask.setMask(0b1111);
  stencil.setStencilMode(STENCIL_MODES.DISABLED, 0);
  const screen = renderTarget.getGpuRenderTarget(renderTarget.rootRenderTarget);
  Object.assign(screen, { stencilMode: STENCIL_MODES.DISABLED, stencilReference: 0, maskStackIndex: 0 });
  Object.assign(filter, { _filterStackIndex: 0 });
  renderer.resetState();
  if (root.renderGroup) markStructureChanged(root.renderGroup);
}
