import { OtherMoneyType } from '../../../core/constants/codes';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import { MoneyTopView } from '../../../ui/currencies/money-top-view';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { Column } from '../../../ui/kit/box';
import { DialogFrame } from '../../../ui/kit/frame';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { Tab } from '../../../ui/widgets/tab';
import { ArenaCrossServerManager, battlefrontLevel } from '../arena-cross-server-manager';
import { arenas } from '../arenas';

const [local, cross] = arenas;

/** In the order of their tabs. */
const modes = [
  { ...local, view: DialogName.ArenaThisSeverView, money: OtherMoneyType.Arena },
  { ...cross, view: DialogName.ArenaCrossServerView, money: OtherMoneyType.crossArena },
  { title: 'Arena', view: DialogName.BattlefrontMainView, rule: 'moxizhanchang', money: 0, askRanking: () => {} },
] as const;
const TEAMS = 1;
const BATTLEFRONT = 2;

/** All fights between players: one against one, three against three, and the battleground. */
export class ArenaDlg extends BaseDialog<{ tab?: number | string } | undefined> {
  private readonly ModeTab = make(Tab, {
    name: 'ModeTab',
    tabs: [
      { text: '1v1', redPoints: [RedPointId.arenaAllred] },
      { text: '3v3', redPoints: [RedPointId.crossArenaAllred] },
      { text: 'Battle field', redPoints: [RedPointId.moxi_task_red] },
    ],
  });
  private readonly monetTop = make(MoneyTopView, { name: 'monetTop' });
  private readonly viewNode = make(Column, { grow: 1 });
  private readonly frame = make(DialogFrame, {
    title: local.title,
    tabs: this.ModeTab,
    pageStyle: { gap: 10, paddingTop: 16, paddingBottom: 16 },
    onClose: this.onClickCloseBtn,
    onRules: () => this.onRuleBtnEvent(this.mode.rule),
    children: [this.monetTop, this.viewNode],
  });

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    this.ModeTab.bindSelectHandler((index) => this.onModeTabEvent(index));
    const isBuilt = !!dialogs.get(DialogName.BattlefrontMainView);
    this.ModeTab.setTabShowOrHide(BATTLEFRONT, isBuilt && this.state.isBattlefrontOpen());
    this.on.addEvent(EventType.ROLE_ATTR_LEVEL_CHANGE, () => {
      if (this.state.isCrossArenaOpen()) this.ModeTab.setToggleEnbale(TEAMS, true);
      if (this.state.isEnterBattlefront()) this.ModeTab.setToggleEnbale(BATTLEFRONT, true);
    });
    // Weeks end, and answers are lost.
    for (const event of [EventType.DAY_UPDATE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => this.mode.askRanking());
  }

  /** Whoever is led to a tab finds it open. */
  override refresh({ tab }: { tab?: number | string } = {}): void {
    const wanted = Number(tab ?? 0);
    if (tab === undefined) this.lock();
    this.ModeTab.selectIndexWithNotify(this.ModeTab.getBtnShowOrHide(wanted) ? wanted : 0);
  }

  private get state(): ArenaCrossServerManager {
    return ArenaCrossServerManager.getInstance();
  }

  private get mode() {
    return modes[this.ModeTab.selectIndex] ?? modes[0];
  }

  private lock(): void {
    const refuse = (why: string) => () => MsgManager.showErrorText(why);
    this.ModeTab.setToggleEnbale(
      TEAMS,
      this.state.isCrossArenaOpen(),
      refuse('Req: Server Day 15+ and any character Lv50+'),
    );
    this.ModeTab.setToggleEnbale(
      BATTLEFRONT,
      this.state.isEnterBattlefront(),
      refuse(`Unlock when Lv ${battlefrontLevel()}`),
    );
  }

  private onModeTabEvent(index: number): void {
    const { title, view, money, askRanking } = this.mode;
    GlobalData.playerData.arenaType = index;
    this.frame.title = title;
    this.monetTop.refreshMoneyType(money);
    this.monetTop.visible = money > 0;
    this.showSubView(view, this.viewNode, 1);
    askRanking();
  }
}
