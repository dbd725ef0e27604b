import { Component } from '../../engine/component';
import { touches } from '../../engine/game';
import type { Node } from '../../engine/node';
import { screen } from '../../engine/screen';

interface Point {
  x: number;
  y: number;
}

interface Size {
  width: number;
  height: number;
}

type Area = Point & Size;

const GAP = 12;
/** Kept free at the edges of the screen. */
const MARGIN = 12;

const keepIn = (at: number, size: number, from: number, length: number): number =>
  Math.max(from, Math.min(at, from + length - size));

/** Where a panel stands: above something, below it when there is no room, and wholly within `room`. */
export function placeBeside(panel: Size, around: Area, room: Area): Point {
  const above = around.y - GAP - panel.height;
  const y = above >= room.y ? above : around.y + around.height + GAP;
  const x = around.x + (around.width - panel.width) / 2;
  return {
    x: Math.round(keepIn(x, panel.width, room.x, room.width)),
    y: Math.round(keepIn(y, panel.height, room.y, room.height)),
  };
}

function areaOf(node: Node): Area {
  const { x, y } = node.toGlobal({ x: 0, y: 0 });
  const end = node.toGlobal({ x: node.width, y: node.height });
  return { x, y, width: end.x - x, height: end.y - y };
}

/** What players can see, without notches and round corners. */
function visibleArea(): Area {
  const { left, top, right, bottom } = screen.safeArea;
  return {
    x: left + MARGIN,
    y: top + MARGIN,
    width: screen.width - left - right - MARGIN * 2,
    height: screen.height - top - bottom - MARGIN * 2,
  };
}

const lastPress = { x: screen.width / 2, y: screen.height / 2 };
touches.on('press', ({ x, y }) => Object.assign(lastPress, { x, y }));

/**
 * Keeps a panel beside something and wholly on the screen: tips, menus, what is said at the player's finger. Until it is
 * told what, that is the place where the player has pressed last.
 */
export class Beside extends Component {
  private around: Area = { ...lastPress, width: 0, height: 0 };
  private followed?: Node;
  /** It stays where that stood: buttons don't move under the finger when a list moves on. */
  isStill = false;
  /** In the middle of the screen instead. */
  isCentred = false;

  constructor(node: Node) {
    super(node);
    this.style = { position: 'absolute', left: 0, top: 0 };
  }

  /** A node, which the panel then follows. */
  set target(target: Node | undefined) {
    this.followed = target;
    this.around = { ...lastPress, width: 0, height: 0 };
    this.place();
  }

  onResize(): void {
    this.place();
  }

  lateUpdate(): void {
    this.place();
  }

  private place(): void {
    const { node, followed } = this;
    if (followed?.isShown) this.around = areaOf(followed);
    if (this.isStill) this.followed = undefined;
    const room = visibleArea();
    const at = placeBeside(node, this.around, room);
    if (this.isCentred) {
      at.x = Math.round(room.x + (room.width - node.width) / 2);
      at.y = Math.round(room.y + (room.height - node.height) / 2);
    }
    node.position.copyFrom(node.parentNode?.toLocal(at) ?? at);
  }
}
