import { Main } from '../../core/start/main';
import { stage, touches } from '../../engine/game';
import type { Node } from '../../engine/node';
import { areaOf, hasArea, middleOf, shownNodes } from '../../engine/shown';
import { Skeleton } from '../../engine/skeleton/skeleton';
import { isEnabled, ownText, textOf } from '../../engine/spy';
import { tap } from '../../engine/testing/finger';
import { EditBox } from '../../engine/touch/edit-box';
import { Pressable } from '../../engine/touch/pressable';
import { isWithin, nodeAt, takesTouches } from '../../engine/touch/touch';

import type { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { SkinSprite } from '../../ui/kit/skin-sprite';

export interface Touchable {
  /** The names of the node and of those round it, and which one of those with the same names it is. */
  key: string;
  text: string;
  x: number;
  y: number;
  /** What lies over it. */
  cover: string;
  /** Selected already: a touch may change nothing. */
  isSelected: boolean;
  isEnabled: boolean;
}

/** So many names tell one from the other. */
const NAMES = 6;

function namesOf(node: Node): string[] {
  const names: string[] = [];
  for (let at: Node | null = node; at; at = at.parentNode) if (at.label) names.unshift(at.label);
  return names;
}

/** Chat goes on whatever happens. */
const isTalk = (node: Node): boolean => namesOf(node).some((name) => /chat|rumou?r|bullet/i.test(name));

/** All that is shown over the world, where everybody moves, by its place in the tree. */
function* shown(): Generator<[key: string, node: Node]> {
  const counts = new Map<string, number>();
  for (const [layer, { node: root }] of Object.entries(Main.instance!.layers)) {
    if (layer === 'scene') continue;
    for (const node of shownNodes(root)) {
      if (isTalk(node)) continue;
      const names = namesOf(node).slice(-NAMES).join('/');
      const count = counts.get(names) ?? 0;
      counts.set(names, count + 1);
      yield [`${names}#${count}`, node];
    }
  }
}

const isTouchable = (node: Node): boolean => {
  const pressable = node.getComponent(Pressable);
  const isField = !!node.getComponent(EditBox);
  return !!(pressable?.onTap || pressable?.onRefuse) && !isField && takesTouches(node) && hasArea(areaOf(node));
};

/** Finds all that can be touched, and tells what a touch has changed. */
export const touchables = {
  /** Touches a place as somebody who has looked first: else a tap on what has just changed would count as a slip. */
  touchCalmly({ x, y }: { x: number; y: number }): void {
    touches.cancelAll();
    tap(x, y);
  },

  touchables: (): Touchable[] =>
    [...shown()].flatMap(([key, node]) => {
      if (!isTouchable(node)) return [];
      const middle = middleOf(areaOf(node));
      const hit = nodeAt(stage, middle);
      const isFree = !!hit && (isWithin(hit, node) || isWithin(node, hit));
      const cover = isFree
        ? ''
        : namesOf(hit ?? node)
            .slice(-2)
            .join('/');
      const isSelected = node.components.some((one) => one instanceof Pressable && one.isSelected?.());
      // Without a text its class tells what it is.
      const text = textOf(node).slice(0, 40) || node.components[0]!.constructor.name;
      return { key, text, ...middle, cover, isSelected, isEnabled: isEnabled(node) };
    }),

  /** All that is seen, by its place in the tree. */
  look(): Map<string, string> {
    const seen = new Map<string, string>();
    for (const [key, node] of shown()) {
      const area = areaOf(node);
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

  /** Whether a dialog is opened with a sample. */
  isPretended: (name: DialogName): boolean => !!samples.get(name),

  /** Remembers where all stands that can be touched. Whoever asks later learns what has strayed from there. */
  remember(): () => string[] {
    const places = [...shown()].flatMap(([key, node]) =>
      isTouchable(node) ? [{ key, node, x: node.x, y: node.y }] : [],
    );
    return () =>
      places.flatMap(({ key, node, x, y }) =>
        node.isValid && node.isShown && Math.hypot(node.x - x, node.y - y) > 1 ? key : [],
      );
  },
};
