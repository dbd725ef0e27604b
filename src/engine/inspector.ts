import { getRenderer, stage, touches } from './game';
import { gameState } from './game-state';
import type { Node } from './node';
import { parseRich } from './rich-text/parse';
import { RichText } from './rich-text/rich-text';
import { screen } from './screen';
import { Scroller } from './scroll/scroller';
import { hasArea, middleOf, shownNodes, visibleArea } from './shown';
import { Pressable } from './touch/pressable';
import { isWithin, nodeAt, takesTouches } from './touch/touch';

/** Lets tests see the game from outside, as a player does, by `window.game`. Builds for players don't contain it. */

interface ShownNode {
  /** Rectangle in page pixels, without the parts that are clipped. */
  x: number;
  y: number;
  width: number;
  height: number;
  visible: boolean;
  enabled: boolean;
  text: string;
}

const componentText = (component: object): string => {
  if (!('text' in component) || typeof component.text !== 'string') return '';
  return component instanceof RichText
    ? parseRich(component.text)
        .map(({ text }) => text)
        .join('')
    : component.text;
};

export const ownText = (node: Node): string => node.components.map(componentText).join('');

export const textOf = (node: Node): string => ownText(node) || node.nodes.map(textOf).filter(Boolean).join(' ');

function findNode(what: string): Node | null {
  const shown = shownNodes();
  const last = (test: (node: Node) => boolean) => shown.findLast((node) => test(node) && hasArea(visibleArea(node)));
  if (what.includes('/')) {
    const path = stage.find(what);
    if (path && last((node) => node === path)) return path;
  }
  return last((node) => node.label === what) ?? last((node) => ownText(node) === what) ?? null;
}

export function isEnabled(node: Node): boolean {
  for (let at: Node | null = node; at; at = at.parentNode) {
    const pressable = at.getComponent(Pressable);
    if (pressable) return pressable.active;
  }
  return true;
}

function describeNode(node: Node): ShownNode {
  const { left, top, right, bottom } = visibleArea(node);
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

/**
 * Whether a node that takes the touches lies behind a text. A text is only read: a touch on it is meant for the node
 * behind it, such as a veil that closes a window.
 */
function isBehind(hit: Node, words: Node): boolean {
  const shown = shownNodes();
  const place = shown.indexOf(hit);
  // A node that isn't among the shown ones lies over the text, such as an invisible veil that blocks touches while an
  // answer is due.
  return takesTouches(words) && place >= 0 && place < shown.indexOf(words);
}

export const gameInspector = {
  /** Finds the top-most shown node with that name, at that path or with that text. */
  find(what: string): ShownNode | null {
    const node = findNode(what);
    return node && describeNode(node);
  },

  /** Returns the name of what would take a touch in the middle of a node, or null if the node would get it. */
  covered(what: string): string | null {
    const node = findNode(what);
    if (!node) return null;
    const middle = middleOf(visibleArea(node));
    if (touches.isHasty(middle)) return 'what has just changed there';
    for (let at: Node | null = node; at; at = at.parentNode)
      if (at.getComponent(Scroller)?.isMovingFast) return 'a list that still moves';
    const hit = nodeAt(stage, middle);
    return !hit || isWithin(hit, node) || isWithin(node, hit) || isBehind(hit, node)
      ? null
      : hit.label || textOf(hit) || 'a node without a name';
  },

  /** All texts that are shown, the top-most last. */
  texts: (): string[] =>
    shownNodes().flatMap((node) => {
      const text = ownText(node);
      return text && hasArea(visibleArea(node)) ? text : [];
    }),

  state: (): Record<string, unknown> => Object.fromEntries([...gameState].map(([field, answer]) => [field, answer()])),

  /** Returns only some fields of the state, for tests that ask often. */
  ask: (...fields: string[]): Record<string, unknown> =>
    Object.fromEntries(fields.map((field) => [field, gameState.get(field)?.()])),
};

/** Functions that other modules add to `window.game`. */
// biome-ignore lint/suspicious/noEmptyInterface: they declare it here
export interface DebugTools {}

declare global {
  interface Window {
    game?: typeof gameInspector & DebugTools;
  }
}

export const installDebugTools = (tools?: DebugTools): unknown =>
  Object.assign(window, { game: { ...gameInspector, ...tools } });
