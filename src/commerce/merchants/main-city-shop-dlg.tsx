import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import { SysOpenManager } from '../../hud/unlocking/sys-open-manager';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { Tab } from '../../ui/widgets/tab';
import { WagonScene } from './wagon-scene';

const shopTabs = [
  { label: 'Raid', opens: 'so_tuanbenshangdian', view: DialogName.ShenMiShopView },
  { label: 'M+', opens: 'so_damijingshangdian', view: DialogName.MiJingShopView },
  { label: 'Expedition Store', opens: 'so_yuanzhengshangdian', view: DialogName.ZhanlingShopView },
] as const;

/** Dialog of the mystery merchant, who sells for currencies from raids, Secret Realms and the battle pass. */
export class MainCityShopDlg extends BaseDialog<{ tab?: number | string } | undefined> {
  private readonly tabs = make(Tab, { tabs: shopTabs.map(({ label }) => label) });
  private readonly wagon = new WagonScene();
  private readonly page = make(Column, { grow: 1 });

  view = () => (
    <DialogFrame
      title="Mystery Merchant"
      tabs={this.tabs}
      onClose={this.onClickCloseBtn}
      pageStyle={{ paddingTop: 24 }}
    >
      <Column grow={1}>{[this.wagon, this.page]}</Column>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.addEvent(EventType.SHENMI_SHOP_TAB, (key) => {
      this.wagon.shop = key;
    });
    this.on.addEvent(EventType.SYSTEM_OPEN, () => this.updateOpenStatus());
    this.tabs.bindSelectHandler((tabSelect) =>
      this.showSubView(shopTabs[tabSelect]!.view, this.page, 1, { tabSelect }),
    );
  }

  /** Opens the wanted tab, also if its shop is still locked. Without one, the first unlocked tab opens. */
  override refresh(params?: { tab?: number | string }): void {
    const first = shopTabs.findIndex(({ opens }) => services.isOpenById(opens));
    const wanted = Number(params?.tab) || (first < 0 ? shopTabs.length - 1 : first);
    this.updateOpenStatus(wanted);
    this.tabs.selectIndexWithNotify(wanted);
  }

  private updateOpenStatus(wanted = this.tabs.selectIndex): void {
    for (const [index, { opens }] of shopTabs.entries()) {
      const isOpen = index === wanted || services.isOpenById(opens);
      this.tabs.setToggleEnbale(index, isOpen, () => SysOpenManager.showSySnoOpenTip(opens));
    }
  }
}
