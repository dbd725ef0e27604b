import { Pool } from './pool';
import type { GDcNode } from './records';
import { GDcDisType, GDcRunSortType, GDcUnitConfigSetupType } from './types';

const { Auto, Lable, Name, NameEnd, NameStart, Spine, Sprite } = GDcUnitConfigSetupType;

const kinds: Partial<Record<GDcUnitConfigSetupType, GDcDisType>> = {
  [Lable]: GDcDisType.Lable,
  [Spine]: GDcDisType.Spine,
  [Sprite]: GDcDisType.Sprite,
};

/** A bucket: the nodes that it takes are drawn one after the other. */
export class GDcUnitConfigSetup {
  static readonly pool = new Pool(() => new GDcUnitConfigSetup());
  type: GDcUnitConfigSetupType = Auto;
  /** Takes only texts that are drawn in one way. */
  lableCacheEnable = false;
  lableCacheMode: 'text' | 'bitmapText' = 'text';
  /** Texts and pictures go by their textures, whatever they overlap. */
  textSortEnable = false;
  /** A node's name, or how it begins or ends. */
  nameCnf = '';
  /** What it has taken, by layers. */
  readonly fixs: GDcNode[][] = [];

  takesName({ label = '' }: GDcNode): boolean {
    const { type, nameCnf } = this;
    if (type === Name) return label === nameCnf;
    return (type === NameStart && label.startsWith(nameCnf)) || (type === NameEnd && label.endsWith(nameCnf));
  }

  takesKind({ GDCData, renderPipeId }: GDcNode): boolean {
    const isWritten = renderPipeId === 'text';
    if (this.type === Lable && this.lableCacheEnable && isWritten !== (this.lableCacheMode === 'text')) return false;
    return kinds[this.type] === GDCData!.disType;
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

/** How a run sorts. */
export class GDcUnitSort {
  static readonly pool = new Pool(() => new GDcUnitSort());
  type: GDcRunSortType = GDcRunSortType.No;
  /** Whether masks, half-transparent nodes and runs within close a layer: buckets never reach across. */
  stopMask = true;
  stopAlpha = true;
  stopUnit = true;
  setup: GDcUnitConfigSetup[] = [];

  /** Exactly one bucket is for the rest. */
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
  /** Buckets that ask for a name come before those that ask for a kind. */
  static push(node: GDcNode, { setup }: GDcUnitSort, layer: number): void {
    const bucket =
      setup.find((one) => one.takesName(node)) ??
      setup.find((one) => one.takesKind(node)) ??
      setup.find(({ type }) => type === Auto);
    bucket?.fixs[layer]?.push(node);
  }

  static clear({ setup }: GDcUnitSort): void {
    for (const { fixs } of setup) fixs.length = 0;
  }
}
