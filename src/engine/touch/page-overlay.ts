import { Matrix } from 'pixi.js';
import { addFrameListener, removeFrameListener } from '../frame';
import { getRenderer, stage } from '../game';
import type { Node } from '../node';
import { screen } from '../screen';
import { nodeAt } from './touch';

interface OverlayOptions {
  /**
   * Called in each frame with whether a part of the game covers the node. The element would wrongly lie over that part.
   */
  onCover: (isCovered: boolean) => void;
  /** The element's content is laid out in pixels of the page, not of the design. */
  inPagePixels?: boolean;
  /** Distance of the element below the node, in design pixels. */
  down?: number;
}

/** Keeps an HTML element exactly over a node until the overlay is closed. */
export class PageOverlay {
  private readonly frames = { isStarted: true, lateUpdate: () => this.followNode() };
  private readonly transform = new Matrix();

  constructor(
    private readonly node: Node,
    private readonly element: HTMLElement,
    private readonly options: OverlayOptions,
  ) {
    node.blocksTouch = true;
    Object.assign(element.style, {
      position: 'absolute',
      margin: '0',
      border: 'none',
      boxSizing: 'border-box',
      transformOrigin: '0 0',
      // Works around Chromium: it leaves out what an opaque element covers of the canvas, but counts the lines from the
      // wrong end.
      opacity: '0.999',
    });
    this.placeElement();
    getRenderer()!.canvas.after(element);
    addFrameListener(this.frames);
  }

  close(): void {
    removeFrameListener(this.frames);
    this.element.remove();
  }

  private followNode(): void {
    const { node, transform, options } = this;
    this.placeElement();
    const middle = transform.apply({ x: node.width / 2, y: node.height / 2 });
    if (node.width) options.onCover(nodeAt(stage, middle) !== node);
  }

  private placeElement(): void {
    const { node, transform, element, options } = this;
    const { a, d, tx, ty } = node.getGlobalTransform(transform, false);
    const pixel = a * screen.scale;
    const inner = options.inPagePixels ? pixel : 1;
    element.style.left = `${tx * screen.scale}px`;
    element.style.top = `${(ty + (options.down ?? 0) * d) * screen.scale}px`;
    element.style.width = `${node.width * inner}px`;
    element.style.height = `${node.height * inner}px`;
    element.style.transform = inner === pixel ? '' : `scale(${pixel})`;
  }
}
