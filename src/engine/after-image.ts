import { Rectangle, Sprite } from 'pixi.js';
import { getRenderer } from './game';
import { Node } from './node';

/** Nobody looks at it for long enough to see more. */
const SHARPEST = 2;

/** Puts a picture of what a node looks like in front of it. It stays when the node is gone; without a screen there is none. */
export function leaveImage(node: Node): Node | undefined {
  const renderer = getRenderer();
  const { parentNode } = node;
  if (!renderer || renderer.context.isLost || !parentNode || !node.isShown || !node.width) return undefined;
  const { width, height } = parentNode;
  const start = node.toLocal({ x: 0, y: 0 }, parentNode);
  const end = node.toLocal({ x: width, y: height }, parentNode);
  const frame = new Rectangle(start.x, start.y, end.x - start.x, end.y - start.y);
  const texture = renderer.generateTexture({
    target: node,
    frame,
    resolution: Math.min(renderer.resolution, SHARPEST),
  });
  const image = new Node('image');
  image.addChild(new Sprite({ texture, width, height }));
  image.once('destroyed', () => texture.destroy(true));
  image.ignoresTouch = true;
  image.origin.copyFrom(parentNode.toLocal({ x: node.width / 2, y: node.height / 2 }, node));
  parentNode.addChildAt(image, parentNode.getChildIndex(node) + 1);
  return image;
}
