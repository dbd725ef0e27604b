import { Main } from '../../core/start/main';
import { stage, touches } from '../../engine/game';
import { isEnabled, ownText, textOf } from '../../engine/inspector';
import type { Node } from '../../engine/node';
import { hasArea, middleOf, shownNodes, visibleArea } from '../../engine/shown';
import { Skeleton } from '../../engine/skeleton/skeleton';
import { tap } from '../../engine/testing/finger';
import { EditBox } from '../../engine/touch/edit-box';
import { Pressable } from '../../engine/touch/pressable';
import { isWithin, nodeAt, takesTouches } from '../../engine/touch/touch';

import type { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { SkinSprite } from '../../ui/kit/skin-sprite';

/** A button or another node that reacts to taps. */
export interface Touchable {
  /** Names of the node and its ancestors, and its number among those with the same names. */
  key: string;
  text: string;
  x: number;
  y: number;
  /** Names of the node that covers this one. Empty: none. */
  cover: string;
  /** Whether the node is selected already, so that a tap may change nothing. */
  isSelected: boolean;
  isEnabled: boolean;
}

/** Number of names in a key, enough to tell nodes apart. */
const KEY_LENGTH = 6;

function namesOf(node: Node): string[] {
  const names: string[] = [];
  for (let at: Node | null = node; at; at = at.parentNode) if (at.label) names.unshift(at.label);
  return names;
}

/** Whether a node belongs to the chat, which changes all the time. */
const isInChat = (node: Node): boolean => namesOf(node).some((name) => /chat|rumou?r|bullet/i.test(name));

/** Visible nodes of the interface, by their key. The world is left out, because everything moves there. */
function* visibleNodes(): Generator<[key: string, node: Node]> {
  const counts = new Map<string, number>();
  for (const [layer, { node: root }] of Object.entries(Main.instance!.layers)) {
    if (layer === 'scene') continue;
    for (const node of shownNodes(root)) {
      if (isInChat(node)) continue;
      const names = namesOf(node).slice(-KEY_LENGTH).join('/');
      const count = counts.get(names) ?? 0;
      counts.set(names, count + 1);
      yield [`${names}#${count}`, node];
    }
  }
}

const isTouchable = (node: Node): boolean => {
  const pressable = node.getComponent(Pressable);
  const isField = !!node.getComponent(EditBox);
  return !!(pressable?.onTap || pressable?.onRefuse) && !isField && takesTouches(node) && hasArea(visibleArea(node));
};

/** Finds nodes that can be tapped, and detects what a tap has changed. */
export const touchables = {
  /**
   * Taps a point like a player who has seen what is there. Otherwise a tap on something that has just changed would be
   * ignored.
   */
  tapWhatIsSeen({ x, y }: { x: number; y: number }): void {
    touches.cancelAll();
    tap(x, y);
  },

  touchables: (): Touchable[] =>
    [...visibleNodes()].flatMap(([key, node]) => {
      if (!isTouchable(node)) return [];
      const middle = middleOf(visibleArea(node));
      const hit = nodeAt(stage, middle);
      const isFree = !!hit && (isWithin(hit, node) || isWithin(node, hit));
      const cover = isFree
        ? ''
        : namesOf(hit ?? node)
            .slice(-2)
            .join('/');
      const isSelected = node.components.some((one) => one instanceof Pressable && one.isSelected?.());
      // Nodes without a text are described by the name of their class.
      const text = textOf(node).slice(0, 40) || node.components[0]!.constructor.name;
      return { key, text, ...middle, cover, isSelected, isEnabled: isEnabled(node) };
    }),

  /** Describes everything that is visible, by key. */
  describeVisibleNodes(): Map<string, string> {
    const seen = new Map<string, string>();
    for (const [key, node] of visibleNodes()) {
      const area = visibleArea(node);
      if (!hasArea(area)) continue;
      const { uid } = (node as { texture?: { uid: number } }).texture ?? {};
      const worn = node.children.map((child) => (child instanceof SkinSprite && child.visible ? child.skin : ''));
      const places = Object.values(area).map(Math.round);
      const deed = node.getComponent(Skeleton)?.animation;
      const look = [ownText(node), isEnabled(node), node.alpha.toFixed(1), node.tint, uid, worn, deed, ...places];
      seen.set(key, look.join('|'));
    }
    return seen;
  },

  /** Whether a dialog opens with sample data. */
  isPretended: (name: DialogName): boolean => !!samples.get(name),

  /** Remembers the positions of all nodes that can be tapped. Returns a function that lists those that have moved. */
  rememberPositions(): () => string[] {
    const places = [...visibleNodes()].flatMap(([key, node]) =>
      isTouchable(node) ? [{ key, node, x: node.x, y: node.y }] : [],
    );
    return () =>
      places.flatMap(({ key, node, x, y }) =>
        node.isValid && node.isShown && Math.hypot(node.x - x, node.y - y) > 1 ? key : [],
      );
  },
};
