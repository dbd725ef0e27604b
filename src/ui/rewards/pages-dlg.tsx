import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import { BaseDialog } from '../dialogs/base-dialog';
import type { BaseView } from '../dialogs/base-view';
import type { DialogName } from '../dialogs/dialog-name';
import { Column } from '../kit/box';
import { DialogFrame } from '../kit/frame';
import type { RedPoint } from '../red-dots/red-point-id';
import { Tab } from '../widgets/tab';

export interface GiftPage {
  text: string;
  /** Over the page, where the dialog has none for all of them. */
  title?: string;
  view: DialogName;
  /** The function that has to be unlocked: until then there is no such tab. */
  system?: string;
  /** The same for another reason. */
  isShown?: () => boolean;
  /** Something there can be claimed: the red dots that say so, or an answer. */
  dots?: readonly RedPoint[];
  isLit?: () => boolean;
}

/** A page that can be explained. */
interface Explained extends BaseView {
  explain?: () => void;
}

/** All that an event, or a host, gives to players: a tab for each page, lit while something waits there. */
export class PagesDlg extends BaseDialog<number> {
  title = '';
  pages: readonly GiftPage[] = [];
  /** What can be claimed has changed, where no red dots say so. */
  news: EventType | readonly EventType[] = [];
  /** Each tab has the room that its words need. */
  protected readonly isDense: boolean = true;
  /** Over all pages. */
  protected readonly head?: Child;
  protected readonly tab = new Tab();
  /** On the cover, behind the title. */
  protected readonly backdrop?: Child;
  /** What each page is shown with. */
  protected parm?: number;
  private readonly content = make(Column, { grow: 1 });
  protected readonly frame = make(DialogFrame, { tabs: this.tab, onClose: this.onClickCloseBtn });

  view = () => {
    this.tab.isDense = this.isDense;
    this.tab.tabs = this.pages.map(({ text, dots }) => ({ text, redPoints: dots }));
    if (this.isDense) for (const i of this.pages.keys()) this.tab.getBtnNode(i)!.style = { flexBasis: 'auto' };
    this.frame.title = this.title;
    this.frame.backdrop = this.backdrop;
    if (this.head) this.frame.pageStyle = { paddingTop: 20, gap: 14 };
    this.frame.children = [this.head, this.content];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    this.tab.bindSelectHandler((index) => this.onSelectTab(index));
    for (const event of [this.news].flat()) this.on.addEvent(event, this.light, this);
    for (const event of [EventType.SYSTEM_OPEN, EventType.SYSTEM_CLOSE] as const)
      this.on.addEvent(event, this.updateOpenStatus, this);
    this.updateOpenStatus();
  }

  /** Opens one of them, or the one that was seen last. */
  override refresh(page = this.tab.selectIndex): void {
    this.tab.selectIndexWithNotify(page);
    this.light();
  }

  protected onSelectTab(index: number): void {
    const { view, title = this.title } = this.pages[index]!;
    this.frame.title = title;
    const page = this.showSubView(view, this.content, 1, this.parm) as Explained | undefined;
    this.frame.onRules = page?.explain && (() => page.explain?.());
  }

  protected updateOpenStatus(): void {
    for (const [i, { system, isShown }] of this.pages.entries())
      this.tab.setTabShowOrHide(i, (!system || services.isOpenById(system)) && (isShown?.() ?? true));
    if (!this.isDense) return;
    // One that is alone is no wider than its word.
    const buttons = [...this.pages.keys()].map((i) => this.tab.getBtnNode(i)!);
    const isAlone = buttons.filter(({ visible }) => visible).length === 1;
    for (const button of buttons) button.style = { flexGrow: isAlone ? 0 : 1 };
  }

  private light(): void {
    for (const [i, { isLit }] of this.pages.entries()) if (isLit) this.tab.setSeal(i, isLit());
  }
}
