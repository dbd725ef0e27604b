import type { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { BaseDialog } from '../dialogs/base-dialog';
import type { DialogName } from '../dialogs/dialog-name';
import { Column } from '../kit/box';
import { DialogFrame } from '../kit/frame';
import { TabButton } from '../kit/tabs';
import { RedPointManager } from '../red-dots/red-point-manager';
import { Tab } from '../widgets/tab';

export interface GiftPage {
  text: string;
  view: DialogName;
  /** Something there can be claimed. */
  isLit?: () => boolean;
}

/** All that an event, or a host, gives to players: a tab for each page, lit while something waits there. */
export class PagesDlg extends BaseDialog {
  title = '';
  pages: readonly GiftPage[] = [];
  /** What can be claimed has changed. */
  news!: EventType;
  private readonly tab = new Tab();
  private readonly content = make(Column, { grow: 1 });

  view = () => {
    this.tab.tabs = this.pages.map(({ text }) => ({ text, redPoints: [] }));
    return (
      <DialogFrame title={this.title} tabs={this.tab} onClose={this.onClickCloseBtn}>
        {this.content}
      </DialogFrame>
    );
  };

  override onLoad(): void {
    super.onLoad();
    this.tab.bindSelectHandler((index) => this.showSubView(this.pages[index]!.view, this.content, 1));
    this.on.addEvent(this.news, this.light, this);
  }

  override refresh(): void {
    this.tab.selectIndexWithNotify(this.tab.selectIndex);
    this.light();
  }

  private light(): void {
    this.pages.forEach(({ isLit }, index) => {
      const button = this.tab.getBtnNode(index)?.getComponent(TabButton);
      if (button) RedPointManager.showOrHideRed(button, isLit?.() ?? false);
    });
  }
}
