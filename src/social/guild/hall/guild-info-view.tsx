/*
 * Connects the guild's two pages, hall and member list, to the server. Events and messages redraw
 * the pages or request fresh data, and refresh() asks for everything again. Member answers pass
 * through requestMembers(), which sorts them, stores them with their period, and hands them to
 * both pages. The stored list is then compared with the guild record's count to notice when it is
 * out of date.
 */
import { GongXianType } from '../../../core/constants/codes';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { type RequestSender, sendRequest } from '../../../net/send-request';
import { BaseView } from '../../../ui/dialogs/base-view';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { Tab } from '../../../ui/widgets/tab';
import { GuildManager, type Member } from '../guild-manager';
import { GuildHome } from './guild-home';
import { GuildRoster } from './guild-roster';
import { sortMembers } from './members';

/**
 * These indices follow the order of the entries in viewTabs, so reordering the tabs means changing
 * them too.
 */
const [HALL_TAB, MEMBERS_TAB] = [0, 1];
const { GONGXIAN_ZHOU, GONGXIAN_ALL } = GongXianType;
const { FAMILY_INFO, FAMILY_JOB_CHANGE, FAMILY_APPLY, RED_POINT_CHANGE } = EventType;

/** First tab of the guild dialog: the guild's hall, or the list of its members. */
export class GuildInfoView extends BaseView {
  /**
   * Sorted members from the last accepted answer, empty until then. The length also decides
   * whether a leader sees the button for leaving.
   */
  private datas: readonly Member[] = [];
  /** Period for which the members' contributions are shown: this week, or all time. */
  private gongxianType: number = GONGXIAN_ZHOU;
  private readonly viewTabs = make(Tab, {
    name: 'faces',
    look: 'inner',
    tabs: ['Guild Hall', { text: 'Members', redPoints: [RedPointId.guildApply] }],
  });
  private readonly home = make(GuildHome, {});
  private readonly roster = make(GuildRoster, {
    visible: false,
    // Asks for the period that isn't shown now. The button itself is passed as the sender of the
    // request, in place of this view.
    onTime: (button) => this.requestMembers(button, this.gongxianType === GONGXIAN_ZHOU ? GONGXIAN_ALL : GONGXIAN_ZHOU),
  });

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 14 };
    return [this.viewTabs, this.home, this.roster];
  };

  override onLoad(): void {
    this.viewTabs.bindSelectHandler((face) => {
      this.home.visible = face === HALL_TAB;
      this.roster.visible = face === MEMBERS_TAB;
      // Requests the members again, as their contributions may have changed.
      if (this.roster.visible) this.requestMembers();
    });
    drawnBy(this, () => this.drawRecord(), { on: [FAMILY_INFO, FAMILY_JOB_CHANGE, MsgId.S2C_236] });
    drawnBy(this, () => this.drawButtons(), { on: [FAMILY_APPLY, RED_POINT_CHANGE] });
    // drawRecord() also runs on this message, but it requests members only if the roster is open
    // or the count differs. This handler requests them in the other cases too.
    this.on.addEvent(MsgId.S2C_236, () => this.requestMembers());
    // Any intValue other than 1 leaves the plaque as it is. The funds come as text and are
    // converted before display.
    this.on.handleMessage(
      MsgId.S2C_238,
      ({ intValue, strValue }) => intValue === 1 && this.home.showRaisedLevel(Number(strValue)),
    );
    this.on.handleMessage(MsgId.S2C_274, ({ bossInfo }) => this.home.occasions.showBosses(bossInfo));
    this.on.handleMessage(MsgId.S2C_1101, (activity) => this.home.occasions.showDuel(activity));
    queryServer(this, MsgId.C2S_250);
  }

  override refresh(): void {
    GuildManager.sendMsgGetGuildInfo();
    queryServer(this, MsgId.C2S_279, { str: GlobalData.selfId });
    this.requestMembers();
    this.drawRecord();
    GuildManager.onGetBossListData();
    queryServer(this, MsgId.C2S_1101, { str: ownGuildId() });
  }

  private drawRecord(): void {
    const { count } = GuildManager.getGuildInfo();
    this.home.draw();
    this.drawButtons();
    // Home and buttons are drawn even without a guild, so that they reflect its loss. The log and
    // the members are requested only for a player who has one.
    if (!GlobalData.playerData.hasGuild) return;
    queryServer(this, MsgId.C2S_263, { it: 0 }, ({ list }) => {
      this.home.entries = list;
    });
    // Requests the members again if one may have joined, left, or donated.
    if (this.roster.visible || count !== this.datas.length) this.requestMembers();
  }

  private drawButtons(): void {
    this.home.occasions.draw();
    this.roster.drawButtons(this.datas.length);
  }

  /**
   * The wanted period is a parameter and is stored only once its answer has been accepted. While a
   * request for all time is under way, gongxianType still says week, in agreement with the rows on
   * screen.
   */
  private requestMembers(asker: RequestSender = this, time = this.gongxianType): void {
    if (!GlobalData.playerData.hasGuild) return;
    sendRequest(asker, MsgId.C2S_240, { strValue: ownGuildId(), intValue: time }, (roster, { strValue }) => {
      // Ignores the answer if the player is in another guild by now.
      if (strValue !== ownGuildId()) return;
      this.gongxianType = time;
      this.datas = sortMembers(roster.list);
      const own = this.datas.find(({ id }) => id === GlobalData.selfId);
      // Copies the player's rank from the fresh list into his own data before the pages are
      // redrawn. If he isn't in the list, the job stays unchanged.
      if (own) GlobalData.playerData.netData.setValue(NET_ATT.net_guild_job, own.rank);
      this.roster.show(this.datas, time);
      this.home.members = roster;
      this.home.draw();
    });
  }
}

/**
 * Read anew on each call, because requestMembers() compares the id at the time of the answer with
 * the one it sent.
 */
const ownGuildId = () => GlobalData.playerData.getNetString(NET_ATT.net_guild_id);
