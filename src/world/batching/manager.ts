import { drawEvents, updateViews } from '../../engine/drawing';
import { stage } from '../../engine/game';
import type { GDcConfig } from './config';
import { GDcCount, type GDcNode, GDcRect } from './records';
import type { GDcRun } from './run';
import { type GDcCoverEntry, type GDcEntry, type GDcRunEntry, GDcRunSort } from './sort';
import { GDcTool } from './tool';
import { GDcCutType, GDcRunMode } from './types';
import type { GDcUnit } from './unit';

/**
 * Changes the order in which nodes are drawn, to need fewer draw calls. The game doesn't use it: all three switches are
 * off, and without a `GDcRun` nothing here runs in a frame.
 */
export class GDcManager {
  static readonly instance = new GDcManager();
  enable = false;
  /** Whether nodes are sorted. Otherwise only nodes that can't be seen are left out. */
  enableSort = false;
  /** Hides everything below each `GDcRun`. */
  hide = false;
  count = new GDcCount();
  private readonly units = new Set<GDcRun>();
  private readonly cnfs = new Set<GDcConfig>();
  /** All `GDcRun` and `GDcConfig` components of the current frame, in drawing order. */
  private runing: GDcEntry[] = [];
  /**
   * Covers (nodes with a `GDcConfig`) that are still to be drawn in this frame. They hide only what is drawn before
   * them.
   */
  private global: GDcCoverEntry[] = [];

  add(run: GDcRun): void {
    if (!this.units.size) drawEvents.on('before', this.drawBefore, this).on('after', this.drawAfter, this);
    this.units.add(run);
  }

  del(run: GDcRun): void {
    if (!this.units.delete(run)) return;
    run.unit.handleReset();
    if (this.units.size) return;
    drawEvents.off('before', this.drawBefore, this).off('after', this.drawAfter, this);
    this.drawAfter();
  }

  addCnf(cover: GDcConfig): void {
    this.cnfs.add(cover);
  }

  delCnf(cover: GDcConfig): void {
    this.cnfs.delete(cover);
  }

  /** Processes the `GDcRun` of a node, if it has one, before the nodes that follow. Returns whether it has one. */
  runRun(node: GDcNode): boolean {
    const run = this.runing.find((entry): entry is GDcRunEntry => entry.isRun && entry.o.node === node);
    if (run) this.runUnit(run);
    return !!run;
  }

  /**
   * Removes covers that have been drawn in this frame, so that they hide nothing that is drawn later: the cover on this
   * node, and with `withBelow` those on the nodes below it.
   */
  passCovers(node: GDcNode, withBelow = false): void {
    const isPassed = ({ o, path }: GDcCoverEntry) => o.node === node || (withBelow && path.includes(node));
    while (this.global[0] && isPassed(this.global[0])) this.global.shift();
  }

  /** Called for a node that isn't drawn, so that nothing below it is processed. */
  handleCutNode(node: GDcNode): void {
    this.passCovers(node, true);
    for (const entry of this.runing) if (entry.isRun && entry.path.includes(node)) entry.live = false;
  }

  /** Whether a node with this rectangle lies behind a cover. */
  handleCnfCut(node: GDcNode, rect: GDcRect): boolean {
    for (const { o, path, cut } of this.global) {
      if (path.includes(node)) return false;
      if (o.cover === GDcCutType.All || (cut && GDcTool.rectCoverRect(cut, rect))) return true;
    }
    return false;
  }

  private drawBefore(): void {
    if (!this.enable && !this.hide) return;
    updateViews(stage);
    for (const run of this.units) run.setUp();
    if (this.enable) this.processEntries();
    else for (const { unit } of this.units) unit.handleHide();
  }

  private processEntries(): void {
    this.runing = GDcRunSort.run(this.units, this.cnfs);
    this.global = this.runing.filter((entry) => !entry.isRun);
    for (const entry of this.runing) {
      if (entry.isRun) this.runUnit(entry);
      else this.passCovers(entry.o.node);
    }
    this.count = new GDcCount();
    for (const { unit } of this.units) sumUp(this.count, unit);
  }

  private runUnit(run: GDcRunEntry): void {
    if (!run.live) return;
    run.live = false;
    const { mode, unit } = run.o;
    if (mode === GDcRunMode.No) return;
    if (mode === GDcRunMode.Hide) unit.handleHide(true);
    else if (mode !== GDcRunMode.Normal && this.isHidden(run)) unit.handleHide();
    else unit.handleStart();
  }

  /** Whether a `GDcRun` lies behind the last cover that is drawn after it. */
  private isHidden(run: GDcRunEntry): boolean {
    const last = this.global.findLast((cover) => GDcRunSort.compAllEnd(cover, run));
    if (!last?.cut) return last?.o.cover === GDcCutType.All;
    const { cnf } = run.o.unit;
    GDcTool.getRectCnf(cnf);
    return GDcTool.rectCoverRect(last.cut, cnf.cutRect);
  }

  private drawAfter(): void {
    for (const { unit } of this.units) unit.handleReset();
    for (const entry of this.runing.splice(0)) {
      GDcTool.delNodeData(entry.o.node);
      if (!entry.isRun && entry.cut) GDcRect.pool.give(entry.cut);
    }
  }
}

function sumUp(sum: GDcCount, { count, child }: GDcUnit): void {
  let name: keyof GDcCount;
  for (name in count) sum[name] += count[name];
  for (const unit of child) sumUp(sum, unit);
}
