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

/**
 * A frame that has failed in its midst leaves masks and filters open, and lists half done. The next one would be drawn
 * within them, which is nowhere.
 */
export function closeFrame(renderer: WebGLRenderer, root: Container): void {
  const { colorMask, filter, renderTarget, stencil } = renderer;
  colorMask.setMask(0b1111);
  stencil.setStencilMode(STENCIL_MODES.DISABLED, 0);
  const screen = renderTarget.getGpuRenderTarget(renderTarget.rootRenderTarget);
  Object.assign(screen, { stencilMode: STENCIL_MODES.DISABLED, stencilReference: 0, maskStackIndex: 0 });
  Object.assign(filter, { _filterStackIndex: 0 });
  renderer.resetState();
  if (root.renderGroup) markChanged(root.renderGroup);
}
