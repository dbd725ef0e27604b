import { EventType } from '../../core/events/event-type';
import { NetClient } from '../../net/net-client';
import { MsgManager } from '../../ui/messages/msg-manager';
import { type GiftPage, PagesDlg } from '../../ui/rewards/pages-dlg';
import { dotsOf, type Feast, tabOf } from './feast';
import { Garland } from './feast-head';
import { feasts } from './feasts';
import { managerOf } from './managers';

const askToWait = () => MsgManager.showText('Wait and see what you get!');

/** Where everything of a feast is. When it is over there is only its stall. */
export class FeastDlg extends PagesDlg {
  protected override parm = 0;
  protected override readonly backdrop;
  private readonly manager;
  private isLocked = false;
  /** What ends while it is open keeps its tabs. */
  private wasOn = false;

  constructor(private readonly feast: Feast) {
    super();
    this.backdrop = <Garland feast={feast} />;
    this.manager = managerOf(feast);
    this.title = feast.title;
    this.pages = feast.tabs.map(
      (tab): GiftPage => ({
        text: tab.text,
        title: tab.title,
        view: tab.view,
        dots: dotsOf(tab),
        isShown: () => tab.kind === 'stall' || this.wasOn || this.manager.isOn,
      }),
    );
  }

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.MAP_WILL_CHANGE, (mapId) => {
      if (feasts.some((feast) => tabOf(feast, 'beast')?.map === mapId)) this.close();
    });
    // Whoever plays a game that can't be left is kept here.
    this.on.addEvent(EventType.LABOUR_DAY_AWARD, (isBusy) => {
      const others = [...this.pages.keys()].filter((i) => i !== this.tab.selectIndex);
      this.tab.setToggleEnbale(others, !isBusy, askToWait);
      this.isLocked = isBusy;
    });
  }

  override refresh(page = 0): void {
    const { isOn } = this.manager;
    this.wasOn = isOn;
    const pass = tabOf(this.feast, 'pass');
    if (isOn && pass) NetClient.sendMsg(pass.state);
    this.updateOpenStatus();
    super.refresh(isOn ? page : this.pages.findIndex(({ isShown }) => isShown?.()));
  }

  override onClickCloseBtn(): void {
    if (this.isLocked) askToWait();
    else super.onClickCloseBtn();
  }
}
