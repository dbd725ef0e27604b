import { Rectangle } from 'pixi.js';
import { Pressable } from '../touch/pressable';
import type { Link } from './parse';

/** Design pixels beside the words of a link where it can still be tapped. */
const TOUCH_MARGIN = 8;

interface LinkListener {
  onLink?: (handler: string, param: string) => void;
}

/** Touch area of a link, whose words may stand in several lines. Without `onLink` touches pass through. */
export class LinkWords extends Pressable {
  private areas: Rectangle[] = [];

  constructor(private readonly listener: LinkListener) {
    super();
    this.firm = true;
    this.node.hitArea = { contains: (x, y) => !!listener.onLink && this.areas.some((area) => area.contains(x, y)) };
  }

  /** Puts the node on the first part of the words, and the touch area on all parts. */
  showLink({ handler, param }: Link, parts: readonly Rectangle[]): void {
    const { x, y, width, height } = parts[0]!;
    this.node.position.set(x, y);
    this.node.setSize(width, height);
    this.areas = parts.map((part) => new Rectangle(part.x - x, part.y - y, part.width, part.height).pad(TOUCH_MARGIN));
    this.onTap = () => this.listener.onLink?.(handler, param);
  }
}
