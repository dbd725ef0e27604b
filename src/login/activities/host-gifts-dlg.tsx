/*
 * Shows several pages in one dialog, with a tab for each. Selecting a tab puts the page's view
 * into `content`, and the dots on the tabs are set again on each refresh and whenever the `news`
 * event comes. `pages` and `news` have to be set before the dialog is built and loaded.
 */
import type { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import type { DialogName } from '../../ui/dialogs/dialog-name';
import { Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { TabButton } from '../../ui/kit/tabs';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { Tab } from '../../ui/widgets/tab';

export interface GiftPage {
  text: string;
  view: DialogName;
  /** Something there can be claimed. */
  isLit?: () => boolean;
}

/** All that a host with a club gives to players, page by page. */
export class HostGiftsDlg extends BaseDialog {
  pages: readonly GiftPage[] = [];
  /** What can be claimed has changed. */
  news!: EventType;
  private readonly tab = new Tab();
  private readonly content = make(Column, { grow: 1 });

  view = () => {
    this.tab.tabs = this.pages.map(({ text }) => ({ text, redPoints: [] }));
    return (
      <DialogFrame title="Club Gifts" tabs={this.tab} onClose={this.onClickCloseBtn}>
        {this.content}
      </DialogFrame>
    );
  };

  override onLoad(): void {
    super.onLoad();
    // The tabs are mapped one to one from `pages`, so a tab's index is also the index of its page.
    this.tab.bindSelectHandler((index) => this.showSubView(this.pages[index]!.view, this.content, 1));
    this.on.addEvent(this.news, this.light, this);
  }

  override refresh(): void {
    // Selects the current tab once more, because the select handler is what shows the page.
    this.tab.selectIndexWithNotify(this.tab.selectIndex);
    this.light();
  }

  private light(): void {
    this.pages.forEach(({ isLit }, index) => {
      const button = this.tab.getBtnNode(index)?.getComponent(TabButton);
      // A tab without a button is skipped, and a page without `isLit` has its dot switched off.
      if (button) RedPointManager.showOrHideRed(button, isLit?.() ?? false);
    });
  }
}
