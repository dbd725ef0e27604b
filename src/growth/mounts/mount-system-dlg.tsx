/*
 * Switches between the mounts and the stable inside one dialog frame. `refresh` only sets the
 * selected tab; the tab's handler then calls `showPage`, which creates a page the first time it is
 * needed and later takes it from `pages`.
 */
import type { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { CurrencyStrip } from '../../ui/currencies/currency-strip';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { turnPage } from '../../ui/kit/turn-page';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { Tab } from '../../ui/widgets/tab';
import { MountView } from './mount-view';
import { StableView } from './stable-view';

/**
 * The order must match the tabs below, because the tab's index picks the class: 0 for the mounts,
 * 1 for the stable.
 */
const pageClasses = [MountView, StableView];

/** Dialog with two pages: the player's mounts, and the stable. */
export class MountSystemDlg extends BaseDialog {
  private readonly tabs = make(Tab, {
    tabs: [
      { text: 'Mounts', redPoints: [RedPointId.getNewMount] },
      { text: 'Stable', redPoints: [RedPointId.majiuUpgrade] },
    ],
  });
  private readonly content = make(Column, { grow: 1 });
  private readonly pages: MyComponent[] = [];
  private touchedAt = 0;

  view = () => (
    <DialogFrame
      title="Mounts"
      tabs={this.tabs}
      onRules={() => this.onRuleBtnEvent('zuoqi')}
      onClose={this.onClickCloseBtn}
    >
      <CurrencyStrip style={{ marginBottom: 14 }} />
      {this.content}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler((index) => this.showPage(index));
  }

  /** Without a parameter the open page stays open. */
  override refresh(page = this.tabs.selectIndex): void {
    // A parameter of "1" opens the stable; text that isn't a number becomes NaN and opens the
    // mounts.
    this.tabs.selectIndex = Number(page) || 0;
  }

  private showPage(index: number): void {
    const before = this.pages.find(({ visible }) => visible);
    let page = this.pages[index];
    if (!page) {
      page = new pageClasses[index]!();
      this.pages[index] = page;
      this.content.children = page;
    }
    for (const other of this.pages) if (other) other.visible = other === page;
    // The turn runs only when a different page was visible before, so not for the first page.
    // `before` has to be found ahead of the loop, which changes what is visible.
    if (before && before !== page) this.touchedAt = turnPage(page.node, this.touchedAt);
  }
}
