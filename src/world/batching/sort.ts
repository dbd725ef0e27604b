import { type GDcDataDiff, getLableKey, getSpriteKey } from './classify';
import type { GDcConfig } from './config';
import type { GDcNode, GDcRect } from './records';
import type { GDcRun } from './run';
import { GDcTool } from './tool';
import { GDcMask, GDcSortMode, GDcUnitConfigSetupType } from './types';

interface TreePosition {
  /** Ancestors of the node from the root down, and the node itself. */
  path: GDcNode[];
  /** Index of each node in `path` among its siblings. */
  pi: number[];
}

export interface GDcRunEntry extends TreePosition {
  isRun: true;
  o: GDcRun;
  /** Whether the component still has to be processed: it isn't done, and its node is drawn. */
  live: boolean;
}

export interface GDcCoverEntry extends TreePosition {
  isRun: false;
  o: GDcConfig;
  /** Area of the screen that the cover hides. `undefined`: everything. */
  cut?: GDcRect;
}

export type GDcEntry = GDcRunEntry | GDcCoverEntry;

export class GDcRunSort {
  /** Sorts `GDcRun` and `GDcConfig` components by drawing order. */
  static run(units: Iterable<GDcRun>, cnfs: Iterable<GDcConfig>): GDcEntry[] {
    const entries: GDcEntry[] = [];
    for (const o of units) entries.push({ isRun: true, o, live: true, ...treePositionOf(o.node) });
    for (const o of cnfs) if (o.isUsable) entries.push({ isRun: false, o, cut: o.getCut(), ...treePositionOf(o.node) });
    return entries.sort(GDcRunSort.compare);
  }

  static compare(a: GDcEntry, b: GDcEntry): number {
    const depth = a.pi.findIndex((index, i) => index !== b.pi[i]);
    const { components } = a.o.node;
    return (
      (a.pi[depth] ?? -1) - (b.pi[depth] ?? -1) ||
      a.pi.length - b.pi.length ||
      components.indexOf(a.o) - components.indexOf(b.o)
    );
  }

  /** Whether a cover is drawn after a `GDcRun` and everything below it. */
  static compAllEnd(cover: GDcCoverEntry, run: GDcRunEntry): boolean {
    return !cover.path.includes(run.o.node) && GDcRunSort.compare(cover, run) > 0;
  }

  /**
   * Sorts nodes so that fewer draw calls are needed. A node never passes another one that it overlaps, so the picture
   * stays the same.
   */
  static unit(list: GDcNode[], diff: GDcDataDiff): void {
    diff.sort();
    for (const { keys } of diff.types) {
      for (const { list: members, sortMode } of keys) moveTogether(list, members, sortMode);
    }
  }

  /** Sorts nodes by texture, even if they overlap. */
  static nodes(type: GDcUnitConfigSetupType, list: GDcNode[]): void {
    const keyOf = type === GDcUnitConfigSetupType.Lable ? getLableKey : getSpriteKey;
    const keys = [...new Set(list.map(keyOf))];
    list.sort((a, b) => keys.indexOf(keyOf(a)) - keys.indexOf(keyOf(b)));
  }
}

/** Moves nodes next to the first or last one, starting with the nearest. */
function moveTogether(list: GDcNode[], members: readonly GDcNode[], sortMode: GDcSortMode): void {
  const step = sortMode === GDcSortMode.End ? -1 : 1;
  const [goal, ...others] = step < 0 ? members : [...members].reverse();
  const end = list.indexOf(goal!);
  for (const member of others) {
    if (isInverted(member)) continue;
    const from = list.indexOf(member);
    let to = from;
    while (to + step !== end && canPass(member, list[to + step]!)) to += step;
    list.splice(from, 1);
    list.splice(to, 0, member);
  }
}

const isInverted = (node: GDcNode): boolean => node.GDCData!.isMask === GDcMask.Inverted;

const canPass = (node: GDcNode, other: GDcNode): boolean =>
  !isInverted(other) && !GDcTool.rectWithRect(node.GDCData!.rect, other.GDCData!.rect);

function treePositionOf(node: GDcNode): TreePosition {
  const path = [node];
  const pi: number[] = [];
  for (let at = node; at.parent; at = at.parent) {
    path.unshift(at.parent);
    pi.unshift(at.parent.getChildIndex(at));
  }
  return { path, pi };
}
