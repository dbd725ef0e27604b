import { EventType } from '../../core/events/event-type';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import { SysOpenManager } from '../../hud/unlocking/sys-open-manager';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { Column } from '../../ui/kit/box';
import { HubFrame } from '../../ui/kit/hub-frame';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { Tab } from '../../ui/widgets/tab';

/** Pages in the order of their tabs. `system` is the feature that unlocks a page. */
const rolePages = [
  {
    text: 'Gear',
    view: DialogName.RoleZhuangBeiView,
    redPoints: [RedPointId.bagNewBetter, RedPointId.chenyi_shengji, RedPointId.chenyi_shengxing],
  },
  {
    text: 'Enhance',
    view: DialogName.RoleQiangHuaView,
    system: 'so_qianghua',
    redPoints: [RedPointId.strengthen, RedPointId.strengthenLink],
  },
  {
    text: 'Skill',
    view: DialogName.RoleSkillView,
    redPoints: [RedPointId.skillUp, RedPointId.fuwen_red, RedPointId.fuwen_fulired],
  },
  { text: 'Talents', view: DialogName.VocationTalentView, redPoints: [RedPointId.unusedTalentPoint] },
  {
    text: 'War Flag',
    view: DialogName.RoleZhanLuView,
    redPoints: [RedPointId.shengqi_qiling, RedPointId.shengqi_wuhun, RedPointId.shengqi_jinian],
  },
] as const;

const TAB_WIDTH = 130;

type RolePageParams = number | { parIndex?: number; btnClick?: string };

/** Role screen, with a tab for each page about the character: gear, enhancement, skills, talents and war flag. */
export class RoleInfoView extends BaseView<RolePageParams> {
  private readonly tab = make(Tab, { name: 'roleTabs', tabs: rolePages });
  private readonly page = make(Column, { name: 'rolePage', grow: 1 });

  view = () => <HubFrame tabs={this.tab}>{this.page}</HubFrame>;

  override onLoad(): void {
    this.tab.bindSelectHandler((index) => this.showPage(index));
    this.on.addEvent(EventType.SYSTEM_OPEN, this.updateLocks, this);
    this.on.addEvent(EventType.SYSTEM_CLOSE, this.updateLocks, this);
    for (const [index, { view }] of rolePages.entries()) {
      this.tab.setTabShowOrHide(index, !!dialogs.get(view));
      // Tabs keep the width that they have when all pages exist.
      const button = this.tab.getBtnNode(index);
      if (button) button.style = { maxWidth: TAB_WIDTH };
    }
    this.updateLocks();
  }

  /**
   * Opens a page, and presses the button `btnClick` there if it is given. If the page is locked, the player is told
   * when it unlocks.
   */
  override refresh(params: RolePageParams = 0): void {
    const { parIndex = 0, btnClick } = typeof params === 'number' ? { parIndex: params } : params;
    const page = rolePages[parIndex];
    const locked = page && 'system' in page && !services.isOpenById(page.system) && page.system;
    if (locked) SysOpenManager.showSySnoOpenTip(locked);
    const index = !locked && this.tab.getBtnShowOrHide(parIndex) ? parIndex : 0;
    this.tab.selectIndexWithoutNotify(index);
    this.showPage(index, btnClick);
  }

  private showPage(index: number, btnClick?: string): void {
    this.showSubView(rolePages[index]!.view, this.page, 1, btnClick);
  }

  private updateLocks(): void {
    for (const [index, page] of rolePages.entries()) {
      if (!('system' in page)) continue;
      const { system } = page;
      this.tab.setToggleEnbale(index, services.isOpenById(system), () => SysOpenManager.showSySnoOpenTip(system));
    }
  }
}
