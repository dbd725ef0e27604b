import { Matrix } from 'pixi.js';
import { enterFrames, leaveFrames } from '../frame';
import { getRenderer, stage } from '../game';
import type { Node } from '../node';
import { screen } from '../screen';
import { nodeAt } from './touch';

interface Options {
  /** Told in each frame whether something of the game lies over the node: the element would lie over that as well. */
  onCover: (isCovered: boolean) => void;
  /** The element counts in pixels of the page, not of the design. */
  inPagePixels?: boolean;
  /** How far below the node it lies. */
  down?: number;
}

/** Keeps an element of the page exactly over a node, until it is closed. */
export class PageOverlay {
  private readonly frames = { isStarted: true, lateUpdate: () => this.follow() };
  private readonly transform = new Matrix();

  constructor(
    private readonly node: Node,
    private readonly element: HTMLElement,
    private readonly options: Options,
  ) {
    node.blocksTouch = true;
    Object.assign(element.style, {
      position: 'absolute',
      margin: '0',
      border: 'none',
      boxSizing: 'border-box',
      transformOrigin: '0 0',
      // Chromium cuts what lies below an opaque element out of the canvas, but counts its lines from the wrong end.
      opacity: '0.999',
    });
    this.place();
    getRenderer()!.canvas.after(element);
    enterFrames(this.frames);
  }

  close(): void {
    leaveFrames(this.frames);
    this.element.remove();
  }

  private follow(): void {
    const { node, transform, options } = this;
    this.place();
    const middle = transform.apply({ x: node.width / 2, y: node.height / 2 });
    if (node.width) options.onCover(nodeAt(stage, middle) !== node);
  }

  private place(): void {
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
