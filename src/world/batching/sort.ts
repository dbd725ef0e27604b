import { type GDcDataDiff, getLableKey, getSpriteKey } from './classify';
import type { GDcConfig } from './config';
import type { GDcNode, GDcRect } from './records';
import type { GDcRun } from './run';
import { GDcTool } from './tool';
import { GDcMask, GDcSortMode, GDcUnitConfigSetupType } from './types';

interface Place {
  /** All from the root down to the node, */
  path: GDcNode[];
  /** and where each stands among its siblings. */
  pi: number[];
}

export interface GDcRunEntry extends Place {
  isRun: true;
  o: GDcRun;
  /** Neither done nor below a node that isn't drawn. */
  live: boolean;
}

export interface GDcCoverEntry extends Place {
  isRun: false;
  o: GDcConfig;
  /** What the cover hides, unless that is all. */
  cut?: GDcRect;
}

export type GDcEntry = GDcRunEntry | GDcCoverEntry;

export class GDcRunSort {
  /** Runs and covers in the order in which they are drawn. */
  static run(units: Iterable<GDcRun>, cnfs: Iterable<GDcConfig>): GDcEntry[] {
    const entries: GDcEntry[] = [];
    for (const o of units) entries.push({ isRun: true, o, live: true, ...placeOf(o.node) });
    for (const o of cnfs) if (o.isUsable) entries.push({ isRun: false, o, cut: o.getCut(), ...placeOf(o.node) });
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

  /** Whether a cover is drawn after a run with all that is below it. */
  static compAllEnd(cover: GDcCoverEntry, run: GDcRunEntry): boolean {
    return !cover.path.includes(run.o.node) && GDcRunSort.compare(cover, run) > 0;
  }

  /** Nothing passes what it overlaps, so that all looks as before. */
  static unit(list: GDcNode[], diff: GDcDataDiff): void {
    diff.sort();
    for (const { keys } of diff.types) {
      for (const { list: members, sortMode } of keys) gather(list, members, sortMode);
    }
  }

  /** Goes by textures, whatever overlaps. */
  static nodes(type: GDcUnitConfigSetupType, list: GDcNode[]): void {
    const keyOf = type === GDcUnitConfigSetupType.Lable ? getLableKey : getSpriteKey;
    const keys = [...new Set(list.map(keyOf))];
    list.sort((a, b) => keys.indexOf(keyOf(a)) - keys.indexOf(keyOf(b)));
  }
}

/** All go to the first one or to the last, the nearest ahead. */
function gather(list: GDcNode[], members: readonly GDcNode[], sortMode: GDcSortMode): void {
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

function placeOf(node: GDcNode): Place {
  const path = [node];
  const pi: number[] = [];
  for (let at = node; at.parent; at = at.parent) {
    path.unshift(at.parent);
    pi.unshift(at.parent.getChildIndex(at));
  }
  return { path, pi };
}
