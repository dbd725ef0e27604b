/*
 * Groups a list of nodes in two levels, by batch type and then by the key that lets them share a
 * draw call, and counts the draw calls that the given order costs. `GDcRunClassify.run` fills a
 * `GDcDataDiff`, whose `sort` and `countBeforeBreak` work on these counts. The records of every
 * level are pooled, and a reset hands the lower ones back.
 */
import { Pool } from './pool';
import type { GDcNode } from './records';
import { GDcBatchType, GDcDisType, GDcSortMode } from './types';

/** Nodes with the same key can be drawn together. */
type BatchKey = object | string;

const { End, Top } = GDcSortMode;
const { Spine, Texture2D } = GDcBatchType;

/**
 * Textures cut from one source share a key, so the pictures of an atlas form one group.
 */
export const getSpriteKey = ({ texture }: GDcNode): BatchKey => texture?.source ?? '';
/**
 * Only the font family counts: labels of different size or colour stay in one group.
 */
export const getLableKey = ({ style }: GDcNode): BatchKey =>
  style && 'fontFamily' in style ? `${style.fontFamily}` : '';
const getSpineKey = ({ skeleton }: GDcNode): BatchKey => skeleton?.data ?? '';

type BatchRule = [type: GDcBatchType, sortMode: GDcSortMode, keyOf: (node: GDcNode) => BatchKey];
const batchRules: Partial<Record<GDcDisType, BatchRule>> = {
  [GDcDisType.Sprite]: [Texture2D, End, getSpriteKey],
  [GDcDisType.Lable]: [Texture2D, Top, getLableKey],
  [GDcDisType.Spine]: [Spine, Top, getSpineKey],
};

/** Nodes of a list that can be drawn together. */
class GDcDataDiffKey {
  static readonly pool = new Pool(() => new GDcDataDiffKey());
  key: BatchKey = '';
  sortMode: GDcSortMode = Top;
  /** Number of draw calls that the nodes need in their current order. */
  dcBreak = 0;
  readonly list: GDcNode[] = [];

  reset(): void {
    // The key and sort mode can stay, as `getDataKey` sets both when it takes the record again.
    this.dcBreak = this.list.length = 0;
  }
}

class GDcDataDiffType {
  static readonly pool = new Pool(() => new GDcDataDiffType());
  type: GDcBatchType = Texture2D;
  dcBreak = 0;
  readonly keys: GDcDataDiffKey[] = [];

  reset(): void {
    this.dcBreak = 0;
    // `splice(0)` detaches the keys, so that no record is in use here and free in the pool at
    // once.
    for (const key of this.keys.splice(0)) GDcDataDiffKey.pool.give(key);
  }
}

/** Nodes of a list, grouped by what can be drawn together. */
export class GDcDataDiff {
  static readonly pool = new Pool(() => new GDcDataDiff());
  readonly types: GDcDataDiffType[] = [];

  /** Sorts the groups, with those that need the most draw calls first. */
  sort(): void {
    const byBreaks = (a: { dcBreak: number }, b: { dcBreak: number }) => b.dcBreak - a.dcBreak;
    for (const { keys } of this.types.sort(byBreaks)) keys.sort(byBreaks);
  }

  countBeforeBreak(): number {
    return this.types.reduce((sum, { dcBreak }) => sum + dcBreak, 0);
  }

  reset(): void {
    for (const type of this.types.splice(0)) GDcDataDiffType.pool.give(type);
  }
}

export class GDcRunClassify {
  static run(list: readonly GDcNode[], diff: GDcDataDiff): void {
    for (const [at, node] of list.entries()) {
      // `GDCData` must be set by now. Nodes whose type has no rule join no group, but still
      // separate those around them.
      const batch = batchRules[node.GDCData!.disType];
      if (!batch) continue;
      const [type, sortMode, keyOf] = batch;
      const ofType = getDataType(diff, type);
      const ofKey = getDataKey(ofType, keyOf(node), sortMode);
      // A draw call begins unless the previous node is in the same group: picture, text, picture
      // with one source cost 3, but picture, picture, text only 2. The first node needs `!at`,
      // because `undefined` on both sides would count as equal.
      if (!at || ofKey.list.at(-1) !== list[at - 1]) {
        ofType.dcBreak++;
        ofKey.dcBreak++;
      }
      ofKey.list.push(node);
    }
  }
}

function getDataType({ types }: GDcDataDiff, type: GDcBatchType): GDcDataDiffType {
  const known = types.find((one) => one.type === type);
  if (known) return known;
  const found = Object.assign(GDcDataDiffType.pool.take(), { type });
  types.push(found);
  return found;
}

function getDataKey({ keys }: GDcDataDiffType, key: BatchKey, sortMode: GDcSortMode): GDcDataDiffKey {
  const known = keys.find((one) => one.key === key);
  if (known) return known;
  const found = Object.assign(GDcDataDiffKey.pool.take(), { key, sortMode });
  keys.push(found);
  return found;
}
