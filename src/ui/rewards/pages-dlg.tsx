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
  /** Title of the dialog while the page is open, if the dialog has none for all pages. */
  title?: string;
  view: DialogName;
  /** Id of the feature that has to be unlocked for the tab to appear. */
  system?: string;
  /** Further condition for the tab to appear. */
  isShown?: () => boolean;
  /** Red dots that light the tab, or a function that decides it: something can be claimed there. */
  dots?: readonly RedPoint[];
  isLit?: () => boolean;
}

/** Page that has an explanation for the rules button. */
interface ExplainedPage extends BaseView {
  explain?: () => void;
}

/**
 * Dialog with all rewards of an event or a host app. Has a tab for each page, with a red dot while something waits
 * there.
 */
export class PagesDlg extends BaseDialog<number> {
  title = '';
  pages: readonly GiftPage[] = [];
  /** Events after which `isLit` of the pages is called again. */
  news: EventType | readonly EventType[] = [];
  /** Each tab is as wide as its text. */
  protected readonly isDense: boolean = true;
  /** Component above all pages, such as the amounts of money that the player has. */
  protected readonly head?: Child;
  protected readonly tab = new Tab();
  /** Picture on the cover, behind the title. */
  protected readonly backdrop?: Child;
  /** Parameter with which each page is shown. */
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
    for (const event of [this.news].flat()) this.on.addEvent(event, this.updateDots, this);
    for (const event of [EventType.SYSTEM_OPEN, EventType.SYSTEM_CLOSE] as const)
      this.on.addEvent(event, this.updateOpenStatus, this);
    this.updateOpenStatus();
  }

  /** Opens a page by its index; by default, the page that was open last. */
  override refresh(page = this.tab.selectIndex): void {
    this.tab.selectIndexWithNotify(page);
    this.updateDots();
  }

  protected onSelectTab(index: number): void {
    const { view, title = this.title } = this.pages[index]!;
    this.frame.title = title;
    const page = this.showSubView(view, this.content, 1, this.parm) as ExplainedPage | undefined;
    this.frame.onRules = page?.explain && (() => page.explain?.());
  }

  protected updateOpenStatus(): void {
    for (const [i, { system, isShown }] of this.pages.entries())
      this.tab.setTabShowOrHide(i, (!system || services.isOpenById(system)) && (isShown?.() ?? true));
    if (!this.isDense) return;
    // A single tab is no wider than its text.
    const buttons = [...this.pages.keys()].map((i) => this.tab.getBtnNode(i)!);
    const isAlone = buttons.filter(({ visible }) => visible).length === 1;
    for (const button of buttons) button.style = { flexGrow: isAlone ? 0 : 1 };
  }

  private updateDots(): void {
    for (const [i, { isLit }] of this.pages.entries()) if (isLit) this.tab.setSeal(i, isLit());
  }
}
