/*
 * Shows the pages for the character's appearance as tabs of one dialog. A tab is visible while its
 * feature is open and its view is registered, and the page itself is a sub-view put into
 * `viewNode` with the params of the dialog. `refresh` picks the tab, and the select handler then
 * shows the page. The transmog page is kept in `fitting`, so that a tap on another tab can be held
 * back while tried-on appearances are unpaid.
 */
import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import type { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { PopManager } from '../../ui/popups/pop-manager';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { Tab } from '../../ui/widgets/tab';

const { touxiang, chenghao, pifu, huanhuaRed, chuanjiabao } = RedPointId;

/** Pages of the dialog, with the features that unlock them. */
const appearancePages = [
  { text: 'Transmog', view: DialogName.HuanhuaView, system: 'so_huanhua', redPoints: [huanhuaRed] },
  { text: 'Personal', view: DialogName.GeXingHuaView, system: 'so_waiguan', redPoints: [touxiang, chenghao, pifu] },
  { text: 'Heirlooms', view: DialogName.ChuanJiaBaoView, system: 'so_chuanjiabao', redPoints: [chuanjiabao] },
] as const;
/**
 * Index in `appearancePages`, so it must change if the pages are reordered.
 */
const TRANSMOG_PAGE = 0;

/** Transmog page. Appearances that the player tries on there aren't paid yet; `allCost` is their price. */
interface TransmogPage extends BaseView {
  allCost?: number;
  onResetClick?: () => void;
}

type Params = number | string | { tab?: number | string; subtab?: number };

/** Dialog with everything that changes the character's appearance. */
export class HuanhuaDlg extends BaseDialog<Params | undefined> {
  private readonly tab = make(Tab, { name: 'looksTabs', tabs: appearancePages });
  private readonly viewNode = make(Column, { name: 'viewNode', grow: 1 });
  /**
   * Kept from the last `refresh`, because tabs chosen later pass the same params to their pages.
   */
  private params: Params | undefined;
  private fitting?: TransmogPage;

  view = () => (
    <DialogFrame
      title="Appearance"
      tabs={this.tab}
      onRules={() => this.onRuleBtnEvent('huanhua')}
      onClose={this.onClickCloseBtn}
    >
      {this.viewNode}
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // Returning false here keeps the current tab selected.
    this.tab.bindBeforeSelectHandler((index) => this.confirmLeave(index));
    this.tab.bindSelectHandler((index) => this.showPage(index));
    this.on.addEvent(EventType.SYSTEM_OPEN, this.updateTabs, this);
  }

  /** Opens the page in `params`, or the first one that is unlocked. */
  override refresh(params?: Params): void {
    this.params = params;
    this.updateTabs();
    // In an object, a `tab` of 0 counts as not given and the selected tab stays, while a bare 0
    // asks for the first page.
    const asked = typeof params === 'object' ? params.tab || undefined : params;
    const wanted = Number(asked ?? this.tab.selectIndex);
    const first = appearancePages.findIndex((_, index) => this.isOpen(index));
    // An index that is NaN or out of range has no page, so it falls back to the first open one. If
    // none is open, `first` is -1 and index 0 is selected.
    this.tab.selectIndexWithNotify(this.isOpen(wanted) ? wanted : Math.max(0, first));
  }

  private isOpen(index: number): boolean {
    const page = appearancePages[index];
    return !!page && services.isOpenById(page.system) && !!dialogs.get(page.view);
  }

  private updateTabs(): void {
    for (const index of appearancePages.keys()) this.tab.setTabShowOrHide(index, this.isOpen(index));
  }

  private showPage(index: number): void {
    const { view } = appearancePages[index]!;
    const page = dialogs.get(view) && this.showSubView(view, this.viewNode, 1, this.params);
    if (index === TRANSMOG_PAGE) this.fitting = page;
  }

  private confirmLeave(index: number): boolean {
    const { fitting } = this;
    // A price of 0 or `undefined` means that nothing is unpaid, so the player may leave without a
    // question.
    if (this.tab.selectIndex !== TRANSMOG_PAGE || index === TRANSMOG_PAGE || !fitting?.allCost) return true;
    const question =
      "Your new Transmog isn't applied. Click [Apply Transmog] to confirm, or abandon changes. Confirm abandon?";
    // The switch waits for the answer: the tab stays for now, and confirming first resets the page
    // and then selects the tab that was tapped.
    PopManager.showPop(question, () => {
      fitting.onResetClick?.();
      this.tab.selectIndexWithNotify(index);
    });
    return false;
  }
}
