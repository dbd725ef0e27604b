import { Pool } from './pool';
import type { GDcNode } from './records';
import { GDcDisType, GDcRunSortType, GDcUnitConfigSetupType } from './types';

const { Auto, Lable, Name, NameEnd, NameStart, Spine, Sprite } = GDcUnitConfigSetupType;

const displayTypes: Partial<Record<GDcUnitConfigSetupType, GDcDisType>> = {
  [Lable]: GDcDisType.Lable,
  [Spine]: GDcDisType.Spine,
  [Sprite]: GDcDisType.Sprite,
};

/** A group of nodes that are drawn one after the other. */
export class GDcUnitConfigSetup {
  static readonly pool = new Pool(() => new GDcUnitConfigSetup());
  type: GDcUnitConfigSetupType = Auto;
  /** Whether the group only takes texts of the kind in `lableCacheMode`. */
  lableCacheEnable = false;
  lableCacheMode: 'text' | 'bitmapText' = 'text';
  /** Whether texts and pictures are sorted by texture, even if they overlap. */
  textSortEnable = false;
  /** Name of the nodes in the group, or its beginning or end. */
  nameCnf = '';
  /** Nodes in the group, by layer. */
  readonly fixs: GDcNode[][] = [];

  matchesName({ label = '' }: GDcNode): boolean {
    const { type, nameCnf } = this;
    if (type === Name) return label === nameCnf;
    return (type === NameStart && label.startsWith(nameCnf)) || (type === NameEnd && label.endsWith(nameCnf));
  }

  matchesType({ GDCData, renderPipeId }: GDcNode): boolean {
    const isWritten = renderPipeId === 'text';
    if (this.type === Lable && this.lableCacheEnable && isWritten !== (this.lableCacheMode === 'text')) return false;
    return displayTypes[this.type] === GDCData!.disType;
  }

  clone(): GDcUnitConfigSetup {
    const { type, lableCacheEnable, lableCacheMode, nameCnf } = this;
    return Object.assign(GDcUnitConfigSetup.pool.take(), { type, lableCacheEnable, lableCacheMode, nameCnf });
  }

  reset(): void {
    this.type = Auto;
    this.lableCacheEnable = false;
    this.lableCacheMode = 'text';
    this.nameCnf = '';
    this.fixs.length = 0;
  }
}

/** Settings for sorting the nodes below a `GDcRun`. */
export class GDcUnitSort {
  static readonly pool = new Pool(() => new GDcUnitSort());
  type: GDcRunSortType = GDcRunSortType.No;
  /**
   * Whether masks, translucent nodes and nested `GDcRun` components start a new layer. Groups never extend over two
   * layers.
   */
  stopMask = true;
  stopAlpha = true;
  stopUnit = true;
  setup: GDcUnitConfigSetup[] = [];

  /** Ensures that exactly one group takes the remaining nodes. */
  checkSetUp(): void {
    if (this.type !== GDcRunSortType.Setup) return;
    const { setup } = this;
    const autos = setup.filter(({ type }) => type === Auto);
    if (!autos.length) setup.push(GDcUnitConfigSetup.pool.take());
    for (const surplus of autos.slice(1)) setup.splice(setup.indexOf(surplus), 1);
  }

  clone(): GDcUnitSort {
    const setup = this.setup.map((bucket) => bucket.clone());
    return Object.assign(GDcUnitSort.pool.take(), { type: this.type, setup });
  }

  reset(): void {
    this.type = GDcRunSortType.No;
    for (const bucket of this.setup.splice(0)) GDcUnitConfigSetup.pool.give(bucket);
  }
}

export class GDcRunSetup {
  /** Adds a node to the first group that takes it. Groups for names are tried before groups for kinds of nodes. */
  static push(node: GDcNode, { setup }: GDcUnitSort, layer: number): void {
    const bucket =
      setup.find((one) => one.matchesName(node)) ??
      setup.find((one) => one.matchesType(node)) ??
      setup.find(({ type }) => type === Auto);
    bucket?.fixs[layer]?.push(node);
  }

  static clear({ setup }: GDcUnitSort): void {
    for (const { fixs } of setup) fixs.length = 0;
  }
}
