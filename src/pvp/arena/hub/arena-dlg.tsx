/*
 * Builds a dialog with one tab per mode of fighting between players. The index of the tab ties
 * everything together: it picks the entry of arenaModes, the button in ModeTab and the arenaType
 * kept in the player's record. refresh chooses a tab with notification, which runs onModeTabEvent;
 * that sets title and currency, shows the mode's view inside viewNode and asks for its ranking.
 * The handler is bound in onLoad, so a selection before that would draw nothing.
 */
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
import { ArenaCrossServerManager, battlefrontUnlockLevel } from '../arena-cross-server-manager';
import { arenas } from '../arenas';

const [local, cross] = arenas;

/** Arenas and the battleground in the order of their tabs. */
const arenaModes = [
  { ...local, view: DialogName.ArenaThisSeverView, money: OtherMoneyType.Arena },
  { ...cross, view: DialogName.ArenaCrossServerView, money: OtherMoneyType.crossArena },
  { title: 'Arena', view: DialogName.BattlefrontMainView, rule: 'moxizhanchang', money: 0, askRanking: () => {} },
] as const;
/**
 * These indices must match the positions in both arenaModes and the tabs of ModeTab, so a new mode
 * has to be inserted in all three places.
 */
const TEAMS_TAB = 1;
const BATTLEFRONT_TAB = 2;

/** Dialog for all fights between players: 1v1, 3v3, and the battleground. */
export class ArenaDlg extends BaseDialog<{ tab?: number | string } | undefined> {
  /**
   * Must stay above frame, whose initializer reads this field and monetTop and viewNode: class
   * fields are set from top to bottom.
   */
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
    // The mode is read at the tap, so the rules are those of the tab that is open then.
    onRules: () => this.onRuleBtnEvent(this.selectedMode.rule),
    children: [this.monetTop, this.viewNode],
  });

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    this.ModeTab.bindSelectHandler((index) => this.onModeTabEvent(index));
    // The battleground's view is looked up by name, and its tab stays hidden while no dialog is
    // registered under that name.
    const isBuilt = !!dialogs.get(DialogName.BattlefrontMainView);
    this.ModeTab.setTabShowOrHide(BATTLEFRONT_TAB, isBuilt && this.state.isBattlefrontOpen());
    // A new level only unlocks tabs here: both calls pass true, and a failed condition changes
    // nothing.
    this.on.addEvent(EventType.ROLE_ATTR_LEVEL_CHANGE, () => {
      if (this.state.isCrossArenaOpen()) this.ModeTab.setToggleEnbale(TEAMS_TAB, true);
      if (this.state.isEnterBattlefront()) this.ModeTab.setToggleEnbale(BATTLEFRONT_TAB, true);
    });
    // Requests the ranking again: it starts anew each week, and an answer may have been lost with the connection.
    for (const event of [EventType.DAY_UPDATE, EventType.SOCKET_RECONNECT_SUCCEED] as const)
      this.on.addEvent(event, () => this.selectedMode.askRanking());
  }

  /** Opens the given tab. Without one, it opens the first, and locks those that the player can't use yet. */
  override refresh({ tab }: { tab?: number | string } = {}): void {
    // A tab can come as text, so '1' becomes 1. A hidden tab falls back to 0.
    const wanted = Number(tab ?? 0);
    if (tab === undefined) this.lockTabs();
    this.ModeTab.selectIndexWithNotify(this.ModeTab.getBtnShowOrHide(wanted) ? wanted : 0);
  }

  private get state(): ArenaCrossServerManager {
    return ArenaCrossServerManager.getInstance();
  }

  private get selectedMode() {
    // Falls back to the first mode when the selected index has no entry.
    return arenaModes[this.ModeTab.selectIndex] ?? arenaModes[0];
  }

  private lockTabs(): void {
    const refuse = (why: string) => () => MsgManager.showErrorText(why);
    this.ModeTab.setToggleEnbale(
      TEAMS_TAB,
      this.state.isCrossArenaOpen(),
      refuse('Req: Server Day 15+ and any character Lv50+'),
    );
    this.ModeTab.setToggleEnbale(
      BATTLEFRONT_TAB,
      this.state.isEnterBattlefront(),
      refuse(`Unlock when Lv ${battlefrontUnlockLevel()}`),
    );
  }

  private onModeTabEvent(index: number): void {
    const { title, view, money, askRanking } = this.selectedMode;
    // Code outside the dialog reads the current kind of fight from here, so it is set on each
    // change of tab, even if a guild duel left another value.
    GlobalData.playerData.arenaType = index;
    this.frame.title = title;
    this.monetTop.refreshMoneyType(money);
    // The battleground has 0 as its currency, which hides the bar.
    this.monetTop.visible = money > 0;
    this.showSubView(view, this.viewNode, 1);
    askRanking();
  }
}
