import { getRenderer, stage, touches } from './game';
import { gameState } from './game-state';
import type { Node } from './node';
import { parseRich } from './rich-text/parse';
import { RichText } from './rich-text/rich-text';
import { screen } from './screen';
import { Pressable } from './touch/pressable';
import { isWithin, nodeAt } from './touch/touch';

/** Lets tests look at the game from outside, as a player would: `window.game`. Builds for players don't hold it. */

interface Seen {
  /** In page pixels, cut to what is shown of it. */
  x: number;
  y: number;
  width: number;
  height: number;
  visible: boolean;
  enabled: boolean;
  text: string;
}

interface Rectangle {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

const wordsOf = (component: object): string => {
  if (!('text' in component) || typeof component.text !== 'string') return '';
  return component instanceof RichText
    ? parseRich(component.text)
        .map(({ text }) => text)
        .join('')
    : component.text;
};

const ownText = (node: Node): string => node.components.map(wordsOf).join('');

const textOf = (node: Node): string => ownText(node) || node.nodes.map(textOf).filter(Boolean).join(' ');

/** The rectangle of a node on the stage, cut by all that clips it. */
function areaOf(node: Node): Rectangle {
  const a = node.toGlobal({ x: 0, y: 0 });
  const b = node.toGlobal({ x: node.width, y: node.height });
  const area = {
    left: Math.min(a.x, b.x),
    top: Math.min(a.y, b.y),
    right: Math.max(a.x, b.x),
    bottom: Math.max(a.y, b.y),
  };
  for (let above = node.parentNode; above; above = above.parentNode) {
    if (!above.clipsTouch && above !== stage) continue;
    const clip = areaOf(above);
    area.left = Math.max(area.left, clip.left);
    area.top = Math.max(area.top, clip.top);
    area.right = Math.min(area.right, clip.right);
    area.bottom = Math.min(area.bottom, clip.bottom);
    break;
  }
  return area;
}

const hasArea = ({ left, top, right, bottom }: Rectangle): boolean => right > left && bottom > top;

/** All nodes that are shown, the top-most last. */
function* shownNodes(node: Node): Generator<Node> {
  if (!node.visible || node.alpha === 0) return;
  yield node;
  for (const child of node.nodes) yield* shownNodes(child);
}

function findNode(what: string): Node | null {
  const shown = [...shownNodes(stage)].filter((node) => hasArea(areaOf(node)));
  const last = (test: (node: Node) => boolean) => shown.findLast(test);
  if (what.includes('/')) {
    const path = stage.find(what);
    if (path && shown.includes(path)) return path;
  }
  return last((node) => node.label === what) ?? last((node) => ownText(node) === what) ?? null;
}

function isEnabled(node: Node): boolean {
  for (let at: Node | null = node; at; at = at.parentNode) {
    const pressable = at.getComponent(Pressable);
    if (pressable) return pressable.active;
  }
  return true;
}

function see(node: Node): Seen {
  const { left, top, right, bottom } = areaOf(node);
  const { scale } = screen;
  const canvas = getRenderer()?.canvas.getBoundingClientRect() ?? { x: 0, y: 0 };
  return {
    x: canvas.x + left * scale,
    y: canvas.y + top * scale,
    width: (right - left) * scale,
    height: (bottom - top) * scale,
    visible: true,
    enabled: isEnabled(node),
    text: textOf(node),
  };
}

export const spy = {
  /** The top-most shown node with that name, at that path or with that text. */
  find(what: string): Seen | null {
    const node = findNode(what);
    return node && see(node);
  },

  /** What would take a touch in the middle of the node in its place. */
  covered(what: string): string | null {
    const node = findNode(what);
    if (!node) return null;
    const { left, top, right, bottom } = areaOf(node);
    const middle = { x: (left + right) / 2, y: (top + bottom) / 2 };
    if (touches.isResting(middle)) return 'what has just changed there';
    const hit = nodeAt(stage, middle);
    return !hit || isWithin(hit, node) || isWithin(node, hit)
      ? null
      : hit.label || textOf(hit) || 'a node without a name';
  },

  /** All texts that are shown, the top-most last. */
  texts: (): string[] =>
    [...shownNodes(stage)]
      .filter((node) => hasArea(areaOf(node)))
      .map(ownText)
      .filter(Boolean),

  state: (): Record<string, unknown> => Object.fromEntries([...gameState].map(([field, answer]) => [field, answer()])),
};

/** What higher rooms add to it. */
// biome-ignore lint/suspicious/noEmptyInterface: they declare it here
export interface Tools {}

declare global {
  interface Window {
    game?: typeof spy & Tools;
  }
}

export const installSpy = (tools?: Tools): unknown => Object.assign(window, { game: { ...spy, ...tools } });
