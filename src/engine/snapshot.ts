import { Rectangle, Sprite, type Texture, type WebGLRenderer } from 'pixi.js';
import { resetAfterError } from './drawing';
import { getRenderer, stage } from './game';
import { Node } from './node';
import { report } from './report';

/**
 * Maximum resolution of a snapshot, in device pixels per design pixel. Snapshots are shown too briefly for more to be
 * noticed.
 */
const MAX_RESOLUTION = 2;

/**
 * Puts a picture of a node in front of it. The picture stays when the node is gone, so that it can be animated. Returns
 * undefined if the node isn't shown, or there is no screen.
 */
export function addSnapshot(node: Node): Node | undefined {
  const renderer = getRenderer();
  const { parentNode } = node;
  if (!renderer || renderer.context.isLost || !parentNode || !node.isShown || !node.width) return undefined;
  const { width, height } = parentNode;
  const start = node.toLocal({ x: 0, y: 0 }, parentNode);
  const end = node.toLocal({ x: width, y: height }, parentNode);
  const frame = new Rectangle(start.x, start.y, end.x - start.x, end.y - start.y);
  const texture = renderToTexture(renderer, node, frame);
  if (!texture) return undefined;
  const image = new Node('image');
  image.addChild(new Sprite({ texture, width, height }));
  image.once('destroyed', () => texture.destroy(true));
  image.ignoresTouch = true;
  image.origin.copyFrom(parentNode.toLocal({ x: node.width / 2, y: node.height / 2 }, node));
  parentNode.addChildAt(image, parentNode.getChildIndex(node) + 1);
  return image;
}

function renderToTexture(renderer: WebGLRenderer, node: Node, frame: Rectangle): Texture | undefined {
  const { parent } = node;
  const transform = node.localTransform.clone();
  try {
    return renderer.generateTexture({ target: node, frame, resolution: Math.min(renderer.resolution, MAX_RESOLUTION) });
  } catch (error) {
    report('image', error);
    // PixiJS takes a node out of its tree while it draws it. After an error the node has to be put back, or it could be
    // neither removed nor positioned.
    node.parent = parent;
    node.renderGroup.renderGroupParent = node.parentRenderGroup;
    node.localTransform.copyFrom(transform);
    resetAfterError(renderer, stage);
    return undefined;
  }
}
