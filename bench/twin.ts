import { BitmapText, Container, NineSliceSprite, Sprite, Text, TilingSprite, type WebGLRenderer } from 'pixi.js';
import { getRenderer, stage } from '../src/engine/game';
import type { Show } from './scene';

/** The pictures and texts of a tree, side by side in one plain container, each where it stood. */
export function bareTwin(root: Container = stage): Container {
  const twin = new Container();
  const visit = (node: Container): void => {
    if (!node.visible) return;
    const copy = copyOf(node);
    if (copy) {
      copy.setFromMatrix(node.getGlobalTransform());
      copy.tint = node.tint;
      copy.alpha = node.alpha;
      twin.addChild(copy);
    }
    for (const child of node.children) visit(child);
  };
  visit(root);
  return twin;
}

function copyOf(node: Container): Container | null {
  if (node instanceof Text) return new Text({ text: node.text, style: node.style, anchor: node.anchor });
  if (node instanceof BitmapText) return new BitmapText({ text: node.text, style: node.style, anchor: node.anchor });
  if (node instanceof Sprite) return new Sprite({ texture: node.texture, anchor: node.anchor });
  if (node instanceof TilingSprite)
    return new TilingSprite({ texture: node.texture, width: node.width, height: node.height });
  if (!(node instanceof NineSliceSprite)) return null;
  const { texture, leftWidth, rightWidth, topHeight, bottomHeight, width, height } = node;
  return new NineSliceSprite({ texture, leftWidth, rightWidth, topHeight, bottomHeight, width, height });
}

export const drawBare = (container: Container): void => (getRenderer() as WebGLRenderer).render({ container });

/** A twin that is drawn again and again, perhaps with something that moves. */
export function bareShow(twin: Container, move: (index: number) => void = () => {}): Show {
  return {
    frame(index) {
      move(index);
      drawBare(twin);
    },
    end: () => twin.destroy({ children: true }),
  };
}
