import { EventType } from '../../../core/events/event-type';
import { make } from '../../../engine/make';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import type { BaseView } from '../../../ui/dialogs/base-view';
import { Column } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { dotsOf, type FeastTab } from '../feast';
import { FootTabs } from './foot-tabs';
import './icons';
import { veterans } from './veterans';
import { XunHuanManager } from './xun-huan-manager';

const manager = () => XunHuanManager.getInstance();
const isGameTab = ({ kind }: FeastTab): boolean => kind === 'game';
/** Returns the index of the tab's first list with a red dot; −1: none. */
const firstLitList = (tab: FeastTab): number => dotsOf(tab).findIndex((dot) => manager().checkRedPoint(dot));
const PAGE_PADDING = 12;

/** Dialog of the tavern event, with supplies, packs, goals and the game of the week. */
export class XunHuanDlg extends BaseDialog<number> {
  private readonly page = make(Column, { grow: 1 });
  private readonly tabs = make(FootTabs, { name: 'bottomTab', onSelect: (index) => this.openPage(index) });
  private readonly frame = make(DialogFrame, {
    title: veterans.title,
    onClose: this.onClickCloseBtn,
    pageStyle: { gap: PAGE_PADDING, paddingBottom: 22 },
    children: [this.page, this.tabs],
  });
  private shown?: FeastTab;

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    drawnBy(this, () => this.draw(), { on: [EventType.LZ_HUODONG_UPDATE] });
  }

  /** Opens a page. A running game comes first, then the wanted page, then one with a red dot. */
  override refresh(page?: number): void {
    const { pages } = this;
    const due = pages.findIndex((tab) => firstLitList(tab) >= 0);
    this.showTabs();
    this.tabs.selectTab(manager().isPlaying ? pages.length - 1 : (page ?? Math.max(0, due)));
  }

  /** Pages of the event. The game of the week comes last. */
  private get pages(): readonly FeastTab[] {
    const { game } = manager();
    return veterans.tabs.filter((tab) => tab.kind !== 'game' || tab.game === game?.id);
  }

  private draw(): void {
    this.showTabs();
    const page = this.pages[this.tabs.selected];
    if (page !== this.shown) this.openPage(this.tabs.selected);
  }

  private showTabs(): void {
    const { game, isPlaying } = manager();
    this.tabs.tabs = this.pages.map((tab) => ({ text: tab.text || game!.name, icon: tab.icon!, dots: dotsOf(tab) }));
    this.tabs.visible = !isPlaying || !this.shown || !isGameTab(this.shown);
  }

  private openPage(index: number): void {
    const page = this.pages[index];
    this.shown = page;
    if (!page) return;
    // A game fills the page up to the edges.
    const edge = isGameTab(page) ? -PAGE_PADDING : 0;
    this.page.style = { marginHorizontal: edge, marginTop: edge };
    const lists = { subtab: Math.max(0, firstLitList(page)) };
    const view = this.showSubView(page.view, this.page, 1, lists) as (BaseView & { explain?: () => void }) | undefined;
    this.frame.onRules = view?.explain && (() => view.explain?.());
    this.showTabs();
  }
}
