import { EventType } from '../../core/events/event-type';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { type GiftPage, PagesDlg } from '../../ui/rewards/pages-dlg';
import { dotsOf, type Feast, tabOf } from './feast';
import { Garland } from './feast-head';
import { managerOf } from './managers';
import { outlastsEvent } from './tab-kinds';

const showWaitMessage = () => MsgManager.showText('Wait for your prize first');

/** Dialog with all pages of a seasonal event. When the event is over, only its stall is left. */
export class FeastDlg extends PagesDlg {
  protected override parm = 0;
  protected override readonly backdrop;
  private readonly manager;
  private isLocked = false;
  private wasOn = false;
  private wasStallOpen = false;

  constructor(
    private readonly feast: Feast,
    backdrop = <Garland feast={feast} />,
  ) {
    super();
    this.backdrop = backdrop;
    this.manager = managerOf(feast);
    this.title = feast.title;
    this.pages = feast.tabs.map(
      (tab): GiftPage => ({
        text: tab.text,
        title: tab.title,
        view: tab.view,
        dots: dotsOf(tab),
        isShown: () => !!tab.text && (outlastsEvent(tab) || this.manager.isOn),
      }),
    );
  }

  override onLoad(): void {
    super.onLoad();
    // Some draws can't be interrupted: until the end of such a draw, the player stays on the page.
    this.on.addEvent(EventType.LABOUR_DAY_AWARD, (isBusy) => {
      const others = [...this.pages.keys()].filter((i) => i !== this.tab.selectIndex);
      this.tab.setToggleEnbale(others, !isBusy, showWaitMessage);
      this.isLocked = isBusy;
      this.leaveEndedPages();
    });
    this.on.addEvent(EventType.FEAST_CHANGE, this.leaveEndedPages, this);
  }

  override refresh(page = 0): void {
    const { isOn, isStallOpen } = this.manager;
    this.wasOn = isOn;
    this.wasStallOpen = isStallOpen;
    this.updateOpenStatus();
    super.refresh(isOn ? page : this.pages.findIndex(({ isShown }) => isShown?.()));
  }

  /**
   * Called when the event has changed. If the event has just ended, closes the dialogs that sell something for the
   * event, and shows the stall.
   */
  private leaveEndedPages(): void {
    const { isOn, isStallOpen } = this.manager;
    if (this.isLocked) return;
    if (this.wasStallOpen && !isStallOpen) this.closeOffers(tabOf(this.feast, 'stall')?.buy);
    this.wasStallOpen = isStallOpen;
    if (!this.wasOn || isOn) return;
    this.closeOffers(
      tabOf(this.feast, 'board')?.choice,
      DialogName.ShopBuyDlg,
      DialogName.BuyPackDlg,
      DialogName.SpringBuyVitDlg,
      DialogName.RechargePopDlg,
      DialogName.YuanjingRechargePopDlg,
    );
    this.refresh();
  }

  /** Closes dialogs that offer something which isn't available any more. */
  private closeOffers(...questions: readonly (DialogName | undefined)[]): void {
    for (const name of questions) if (name) LayerManager.instance?.closeDlg(name);
  }

  override onClickCloseBtn(): void {
    if (this.isLocked) showWaitMessage();
    else super.onClickCloseBtn();
  }
}
