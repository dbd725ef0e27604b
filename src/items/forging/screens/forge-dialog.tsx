/*
 * Switches between forge pages inside a common frame. A page is built when its tab is first
 * needed, then kept and only hidden, so it outlives a change of tab. Leaving a page by tab or by
 * the close button first goes through its confirmLeaving. Subclasses supply the pages and decide
 * which piece moves along.
 */
import type { Child } from '../../../engine/component';
import { make } from '../../../engine/make';
import { QuietGains } from '../../../hud/gains/quiet-gains';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { Tab } from '../../../ui/widgets/tab';
import type { OwnPiece } from '../../model/piece';
import type { Bench } from '../benches/bench';

export interface BenchTab {
  text: string;
  make: () => Bench;
}

/**
 * Base class of the dialogs that have a forge page on each tab. Before the player leaves a page, he decides about an
 * unsaved roll.
 */
export abstract class ForgeDialog<Params = unknown> extends BaseDialog<Params> {
  protected readonly tab: Tab;
  /** Content above the pages. */
  protected above?: Child;
  private readonly panel = make(Column, { grow: 1 });
  /**
   * Filled by tab index as pages are needed, so entries of tabs that were never opened are
   * missing.
   */
  private readonly benches: (Bench | undefined)[] = [];
  private openIndex = 0;

  constructor(
    private readonly title: string,
    private readonly pages: readonly BenchTab[],
  ) {
    super();
    this.tab = make(Tab, { tabs: pages.map(({ text }) => text) });
  }

  view = () => (
    <DialogFrame
      title={this.title}
      pageStyle={{ gap: 14 }}
      tabs={this.tab}
      onRules={() => this.onRuleBtnEvent(this.bench.operation.rule)}
      onClose={this.onClickCloseBtn}
    >
      {this.above}
      {this.panel}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.node.addComponent(QuietGains);
    // The page gets a function that repeats the selection, for the case that the player has to
    // decide first.
    this.tab.bindBeforeSelectHandler((index) =>
      this.bench.confirmLeaving('tab', () => this.tab.selectIndexWithNotify(index)),
    );
    this.tab.bindSelectHandler((index) => this.showBench(index));
  }

  override onClickCloseBtn(): void {
    // If the page agrees at once, the dialog closes here; otherwise closing is left to the
    // function passed in.
    if (this.bench.confirmLeaving('close', () => this.close())) this.close();
  }

  /** Forge page of the open tab. */
  protected get bench(): Bench {
    return this.benchAt(this.openIndex);
  }

  /** Uuid of the piece that stays chosen when another tab is opened; "" if none does. */
  protected abstract keptPieceUuid(from: number, to: number, piece: OwnPiece | undefined): string;

  private showBench(index: number): void {
    const from = this.openIndex;
    // Must run before openIndex changes, because this.bench would then be the new page and the old
    // page's piece would be lost.
    const uuid = this.keptPieceUuid(from, index, this.bench.piece);
    this.openIndex = index;
    for (const [i, bench] of this.benches.entries()) if (bench && i !== index) bench.visible = false;
    const bench = this.benchAt(index);
    bench.visible = true;
    // Called even with "", so a page that is shown again doesn't keep its earlier piece.
    bench.setPiece(uuid);
  }

  private benchAt(index: number): Bench {
    let bench = this.benches[index];
    if (!bench) {
      bench = this.pages[index]!.make();
      bench.visible = index === this.openIndex;
      this.benches[index] = bench;
      this.panel.children = bench;
    }
    return bench;
  }
}
