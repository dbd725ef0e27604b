import { Rectangle } from 'pixi.js';
import { Pressable } from '../touch/pressable';
import type { Link } from './parse';

/** How far beside its words a link can still be touched. */
const SLACK = 8;

interface Listener {
  onLink?: (handler: string, param: string) => void;
}

/** The words of a link, which may stand in several lines. When nobody listens, touches pass through. */
export class LinkWords extends Pressable {
  private areas: Rectangle[] = [];

  constructor(private readonly listener: Listener) {
    super();
    this.firm = true;
    this.node.hitArea = { contains: (x, y) => !!listener.onLink && this.areas.some((area) => area.contains(x, y)) };
  }

  /** The node stands on the first part of the words. */
  show({ handler, param }: Link, parts: readonly Rectangle[]): void {
    const { x, y, width, height } = parts[0]!;
    this.node.position.set(x, y);
    this.node.setSize(width, height);
    this.areas = parts.map((part) => new Rectangle(part.x - x, part.y - y, part.width, part.height).pad(SLACK));
    this.onTap = () => this.listener.onLink?.(handler, param);
  }
}
