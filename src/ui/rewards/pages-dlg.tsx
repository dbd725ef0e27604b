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
export class PagesDlg extends BaseDialog<number> {
  title = '';
  pages: readonly GiftPage[] = [];
  /** What can be claimed has changed. */
  news!: EventType | readonly EventType[];
  private readonly tab = new Tab();
  private readonly content = make(Column, { grow: 1 });

  view = () => {
    this.tab.isDense = true;
    this.tab.tabs = this.pages.map(({ text }) => ({ text, redPoints: [] }));
    // Each has the room that its words need.
    for (const i of this.pages.keys()) this.tab.getBtnNode(i)!.style = { flexBasis: 'auto' };
    return (
      <DialogFrame title={this.title} tabs={this.tab} onClose={this.onClickCloseBtn}>
        {this.content}
      </DialogFrame>
    );
  };

  override onLoad(): void {
    super.onLoad();
    this.tab.bindSelectHandler((index) => this.showSubView(this.pages[index]!.view, this.content, 1));
    for (const event of [this.news].flat()) this.on.addEvent(event, this.light, this);
  }

  /** Opens one of them, or the one that was seen last. */
  override refresh(page = this.tab.selectIndex): void {
    this.tab.selectIndexWithNotify(page);
    this.light();
  }

  private light(): void {
    this.pages.forEach(({ isLit }, index) => {
      const button = this.tab.getBtnNode(index)?.getComponent(TabButton);
      if (button) RedPointManager.showOrHideRed(button, isLit?.() ?? false);
    });
  }
}
