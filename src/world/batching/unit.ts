/*
 * Replaces the children of a container with a flat, sorted list for one frame, and puts the
 * original tree back afterwards. `handleStart` walks the tree: nodes that can't be seen go to
 * `cuts`, the others to the current layer in `fixs`, and `baks` remembers each list of children
 * that was taken away. Plain nodes are flattened, while nodes with masks, filters or opacity stay
 * whole, masks with a unit of their own. The layers are then sorted and joined. `handleReset`
 * undoes all of this, and has to run before the original tree is used again.
 */
import { swapChildren } from '../../engine/drawing';
import { GDcDataDiff, GDcRunClassify } from './classify';
import { GDcManager } from './manager';
import { Pool } from './pool';
import { GDcCount, GDcDataBack, type GDcNode, GDcRect } from './records';
import { GDcRunSetup, GDcUnitSort } from './setup';
import { GDcRunSort } from './sort';
import { GDcTool } from './tool';
import { GDcDisType, GDcMask, GDcRunMode, GDcRunSortType, GDcUnitConfigSetupType } from './types';

const { Auto, Lable, Sprite } = GDcUnitConfigSetupType;

/** Clipping area. Nodes outside aren't drawn. */
export class GDcUnitConfig {
  mode: GDcRunMode = GDcRunMode.No;
  node?: GDcNode;
  width = 0;
  height = 0;
  readonly cutRect = new GDcRect();
}

/**
 * Sorts everything below a container. While a frame is drawn, these nodes are the container's direct children, in a
 * better order.
 */
export class GDcUnit {
  static readonly pool = new Pool(() => new GDcUnit());
  node?: GDcNode;
  readonly cnf = new GDcUnitConfig();
  sort = new GDcUnitSort();
  count = new GDcCount();
  /** Units for masks, which are containers of their own. */
  readonly child: GDcUnit[] = [];
  /** Nodes that are drawn, by layer. */
  private readonly fixs: GDcNode[][] = [];
  private readonly cuts: GDcNode[] = [];
  private readonly baks: GDcDataBack[] = [];
  private pausesInput = false;

  handleStart(): void {
    this.handleReset();
    const { node, cnf, fixs } = this;
    if (!node?.visible || !node.children.length) return;
    // Detaching comes before the checks, so that the early returns below leave the container empty
    // for this frame.
    const { res, run } = this.detachChildren(node);
    GDcTool.getRectCnf(cnf);
    if (GDcManager.instance.handleCnfCut(node, cnf.cutRect)) return;
    const { alpha } = GDcTool.getNodeReSet(node);
    GDcManager.instance.passCovers(node);
    if (alpha <= 0) {
      this.cutNode(node, 'cutDisAlpha');
      return;
    }
    // `addNode` appends to the last layer, so one has to exist before the first child is handled.
    this.openLayer();
    for (const child of res) this.handleChild(child);
    if (GDcManager.instance.enableSort) for (const [i, layer] of fixs.entries()) this.sortLayer(layer, i);
    this.count.runs = fixs.length;
    if (!GDcManager.instance.hide) run.push(...fixs.flat());
  }

  /** Hides everything in the container for this frame. */
  handleHide(pausesInput = false): void {
    this.handleReset();
    const { node } = this;
    if (!node) return;
    this.detachChildren(node);
    // Remembered only if the node accepted touches before. Otherwise `handleReset` would switch on
    // input that was already off.
    this.pausesInput = pausesInput && !node.ignoresTouch;
    if (this.pausesInput) node.ignoresTouch = true;
  }

  /** Restores the children and the data that were changed for drawing the frame. */
  handleReset(): void {
    for (const node of [...this.cuts.splice(0), ...this.fixs.splice(0).flat()]) GDcTool.delNodeData(node);
    for (const back of this.baks.splice(0)) {
      swapChildren(back.node!, back.res);
      GDcDataBack.pool.give(back);
    }
    for (const unit of this.child.splice(0)) GDcUnit.pool.give(unit);
    if (this.pausesInput) this.node!.ignoresTouch = false;
    this.pausesInput = false;
    this.count = new GDcCount();
    GDcRunSetup.clear(this.sort);
  }

  /** Called when the unit returns to its pool. */
  reset(): void {
    this.handleReset();
    // The settings belong to the pool from here on, so whoever takes the unit next has to assign
    // new ones, as `startMask` does.
    GDcUnitSort.pool.give(this.sort);
  }

  private handleChild(node: GDcNode): void {
    // This has to come first, because it fills the `GDCData` that the branches below read.
    const why = this.whyUnseen(node);
    if (why) this.cutNode(node, why);
    else if (GDcManager.instance.runRun(node)) this.addWholeNode(node, this.sort.stopUnit);
    else if (node.children.length && (node.GDCData!.alpha < 1 || !node.isSimple)) this.addWithDescendants(node);
    else this.addFlattened(node);
  }

  private whyUnseen(node: GDcNode): keyof GDcCount | undefined {
    // A shape that masks a node is drawn together with that node.
    if (!node.visible || !node.includeInBuild) return 'cutDisNo';
    const { alpha, rect } = GDcTool.getNodeReSet(node);
    GDcManager.instance.passCovers(node);
    if (alpha <= 0) return 'cutDisAlpha';
    return GDcManager.instance.handleCnfCut(node, rect) ? 'cutCnfCut' : undefined;
  }

  /** Adds a node with everything below it, because masks, filters and opacity apply to all of it. */
  private addWithDescendants(node: GDcNode): void {
    const { isMask } = node.GDCData!;
    // An inverted mask shows what lies outside its shape, so the node's rectangle says nothing
    // about whether it can be seen.
    if (isMask !== GDcMask.Inverted && this.isOutside(node)) {
      this.cutNode(node, 'cutRunCut');
      return;
    }
    if (isMask) this.startMask(node, isMask);
    this.addWholeNode(node, isMask ? this.sort.stopMask : this.sort.stopAlpha);
  }

  private startMask(node: GDcNode, isMask: GDcMask): void {
    const unit = GDcUnit.pool.take();
    unit.node = unit.cnf.node = node;
    // `Normal` doesn't clip. A regular mask hides what lies outside the node, so its rectangle
    // serves as the clipping area.
    unit.cnf.mode = isMask === GDcMask.Inverted ? GDcRunMode.Normal : GDcRunMode.CutUITransform;
    // Each unit needs its own copy, because the groups in it collect the nodes of that unit by
    // layer.
    unit.sort = this.sort.clone();
    this.child.push(unit);
    unit.handleStart();
  }

  /** Adds a node, and its descendants beside it instead of inside. */
  private addFlattened(node: GDcNode): void {
    if (node.GDCData!.disType === GDcDisType.No) this.skipNode(node, 'cutDisNo');
    else if (this.isOutside(node)) this.skipNode(node, 'cutSelf');
    else this.addNode(node);
    // The children are handled even if the node itself was skipped, since they can have content or
    // reach into the clipping area when it doesn't. They follow their parent in the list, and so
    // are drawn on top of it.
    if (node.children.length) for (const child of this.detachChildren(node).res) this.handleChild(child);
  }

  private isOutside(node: GDcNode): boolean {
    const { mode, cutRect } = this.cnf;
    // Relies on the numeric order of the modes: `CutRect`, `CutRectScale` and `CutUITransform` are
    // 3 to 5, and `NormalBlend` with 6 doesn't clip.
    const clips = mode >= GDcRunMode.CutRect && mode <= GDcRunMode.CutUITransform;
    return clips && !GDcTool.rectWithRect(node.GDCData!.rect, cutRect);
  }

  /**
   * For a node that is dropped with everything below it. `skipNode` alone leaves out just the
   * node.
   */
  private cutNode(node: GDcNode, why: keyof GDcCount): void {
    this.skipNode(node, why);
    GDcManager.instance.handleCutNode(node);
  }

  private skipNode(node: GDcNode, why: keyof GDcCount): void {
    this.cuts.push(node);
    this.count.cuts++;
    this.count[why]++;
  }

  private addWholeNode(node: GDcNode, closesLayer: boolean): void {
    GDcManager.instance.passCovers(node, true);
    this.addNode(node, closesLayer);
  }

  private addNode(node: GDcNode, closesLayer = false): void {
    // The layer is opened before the node is added, so the node is the first one in it. With a
    // mask M that closes layers, A, B, M, C become the layers A, B and M, C.
    if (this.usesBuckets && closesLayer) this.openLayer();
    if (this.usesBuckets) GDcRunSetup.push(node, this.sort, this.fixs.length - 1);
    else this.fixs.at(-1)!.push(node);
  }

  /**
   * The unit and its groups get a list at the same time, so that one index means the same layer in
   * all of them.
   */
  private openLayer(): void {
    this.fixs.push([]);
    for (const { fixs } of this.sort.setup) fixs.push([]);
  }

  private get usesBuckets(): boolean {
    const { type, setup } = this.sort;
    return type === GDcRunSortType.Setup && setup.length > 1 && GDcManager.instance.enableSort;
  }

  private sortLayer(layer: GDcNode[], index: number): void {
    if (this.sort.type === GDcRunSortType.Auto) this.sortForBatching(layer);
    if (!this.usesBuckets) return;
    // The first group comes last, so that it is drawn on top.
    for (const { type, textSortEnable, fixs } of [...this.sort.setup].reverse()) {
      // `layer` is still empty here, as the nodes went to the groups. The groups Lable, Sprite,
      // Auto are appended as Auto, Sprite, Lable.
      const taken = fixs[index]!;
      if (type === Auto) this.sortForBatching(taken);
      else if (textSortEnable && (type === Lable || type === Sprite)) GDcRunSort.nodes(type, taken);
      layer.push(...taken);
    }
  }

  private sortForBatching(list: GDcNode[]): void {
    const diff = GDcDataDiff.pool.take();
    GDcRunClassify.run(list, diff);
    // Counted before `unit` changes the order of `list` and `diff`. The sum covers all lists that
    // are sorted in this frame.
    this.count.dcBeforeBreak += diff.countBeforeBreak();
    GDcRunSort.unit(list, diff);
    GDcDataDiff.pool.give(diff);
  }

  /** Removes the children of a node until the frame is drawn. */
  private detachChildren(node: GDcNode): GDcDataBack {
    const back = GDcDataBack.pool.take();
    back.node = node;
    back.res = node.children;
    this.baks.push(back);
    swapChildren(node, back.run);
    return back;
  }
}
