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

/** Pixels between the panel and its target. */
const TARGET_GAP = 12;
/** Pixels kept free at the edges of the screen. */
const SCREEN_MARGIN = 12;

const clampIntoRange = (at: number, size: number, from: number, length: number): number =>
  Math.max(from, Math.min(at, from + length - size));

/** Returns the position of a panel: above its target, below it if there is no room, and always within `room`. */
export function placeBeside(panel: Size, around: Area, room: Area): Point {
  const above = around.y - TARGET_GAP - panel.height;
  const y = above >= room.y ? above : around.y + around.height + TARGET_GAP;
  const x = around.x + (around.width - panel.width) / 2;
  return {
    x: Math.round(clampIntoRange(x, panel.width, room.x, room.width)),
    y: Math.round(clampIntoRange(y, panel.height, room.y, room.height)),
  };
}

function areaOf(node: Node): Area {
  const { x, y } = node.toGlobal({ x: 0, y: 0 });
  const end = node.toGlobal({ x: node.width, y: node.height });
  return { x, y, width: end.x - x, height: end.y - y };
}

/** Area of the screen that players can see, without notches, round corners and the margin. */
function visibleArea(): Area {
  const { left, top, right, bottom } = screen.safeArea;
  return {
    x: left + SCREEN_MARGIN,
    y: top + SCREEN_MARGIN,
    width: screen.width - left - right - SCREEN_MARGIN * 2,
    height: screen.height - top - bottom - SCREEN_MARGIN * 2,
  };
}

const lastPress = { x: screen.width / 2, y: screen.height / 2 };
touches.on('press', ({ x, y }) => Object.assign(lastPress, { x, y }));

/**
 * Keeps a panel beside its target and wholly on the screen: tips, menus, messages at the player's finger. Until a
 * target is set, the panel stands where the player has pressed last.
 */
export class Beside extends Component {
  private around: Area = { ...lastPress, width: 0, height: 0 };
  private followed?: Node;
  /** The panel stays where its target was at first: buttons don't move under the finger when a list scrolls. */
  isStill = false;
  /** The panel stands in the middle of the screen instead. */
  isCentred = false;

  constructor(node: Node) {
    super(node);
    this.style = { position: 'absolute', left: 0, top: 0 };
  }

  /** Node that the panel follows. */
  set target(target: Node | undefined) {
    this.followed = target;
    this.around = { ...lastPress, width: 0, height: 0 };
    this.placePanel();
  }

  onResize(): void {
    this.placePanel();
  }

  lateUpdate(): void {
    this.placePanel();
  }

  private placePanel(): void {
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
