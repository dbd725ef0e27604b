import { ShortcutBtnType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { SetManager } from '../../core/set-manager';
import { Singleton, SingletonManager } from '../../core/start/singleton';
import { LanguageConst } from '../../core/texts/language-const';
import { UserConfigConst } from '../../core/user-config-const';
import { escapeRich } from '../../engine/rich-text/parse';
import type { Body } from '../../net/bodies';
import { type Answers, MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { boxStateOf } from '../../ui/rewards/gift-state';
import { dialogTurn, takeTurn } from '../../ui/turns/turns';
import {
  duel,
  getGuildBattleConst,
  requestGuildTeams,
  requestOwnTeams,
  requestVault,
  resetDuel,
  updateDuel,
  updateGuildTeamsDot,
  updateOwnTeamsDot,
  updateSignUpDot,
} from './duel';
import { donationTable, guildConstTable, purviewTable } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Sent when the record of the player's guild has changed. */
    FAMILY_INFO: [];
    FAMILY_LV_CHANGE: [];
    /** Sent when the applications to the guild have changed. */
    FAMILY_APPLY: [];
    FAMILY_JOB_CHANGE: [];
    /** Sent when the events page opens the bosses (0) or the duel (1). */
    GUILD_HUODONG: [about: { type: number }];
  }
}

/** Record of the player's guild, without the applicants. */
export type GuildInfo = Partial<Omit<Answers[233], 'list'>>;
export type Member = Answers[240]['list'][number];
export type Applicant = Body<'BangPaiApplyList'>;
export type GuildBoss = Answers[274]['bossInfo'][number];

/** Jobs of the members in a guild. */
export const GuildJob = { Leader: 1, Officer: 2, Elite: 3, Member: 4 } as const;

/** Dialogs that only members of a guild can use. */
const memberDialogs: readonly DialogName[] = [
  DialogName.GuildJuanXianUI,
  DialogName.GuildUpLvUI,
  DialogName.GuildDongTaiDlg,
  DialogName.GuildApplyListDlg,
  DialogName.GuildBossHarmDlgUI,
  DialogName.GuildZhaoJi,
  DialogName.GuildGather,
  // Dialogs of the guild duel.
  DialogName.GuildDuiJueDlg,
  DialogName.GuildTarInfoDlg,
  DialogName.GuildPlayerBuZhenDlg,
  DialogName.GuildBuZhenDlg,
  DialogName.GuildZhenXingInfoDlg,
  DialogName.GuildBattleRiZhiDlg,
  DialogName.GuildPKResultInfoDlg,
  DialogName.GuildPKBaokuDlg,
  DialogName.GuildBaoKuReardPreDlg,
];

const { instance: events } = EventCenter;
/** Id of the guilds in the table of the game's features that players unlock. */
export const GUILD_FEATURE_ID = 'so_family';

/** Manages the player's guild: its record, members, applications, and red dots. */
export class GuildManager extends Singleton {
  /** Number of donations for each day: of gold, and of diamonds. */
  static erveryJuanXianCount = 0;
  static goldJuanXianCount = 0;
  /** Whether the events page shows a single event. It then opens with that event again. */
  static isOpenBoss = false;

  guildApplyList: readonly Applicant[] = [];
  /** Members of the guild, as the server has last sent them. */
  members: readonly Member[] = [];
  /** Whether the guild's record has arrived since the start. */
  isFirstEnter = false;
  private record: GuildInfo = {};

  override _init(): void {
    this.record = {};
    GuildManager.isOpenBoss = false;
    resetDuel();
    const [gold, diamonds] = donationTable.all();
    GuildManager.erveryJuanXianCount = gold?.everyCount ?? 0;
    GuildManager.goldJuanXianCount = diamonds?.everyCount ?? 0;
    // Recognises by the guild id that the player was expelled, as there is no message about that.
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[NET_ATT.net_guild_id]?.newValue !== '') return;
      // `showNewsAboutPlayer` shows the notice also during a fight.
      MsgManager.showNewsAboutPlayer(`You are no longer in ${this.displayName}`);
      this.handleLeftGuild();
    });
  }

  private get displayName(): string {
    return escapeRich(this.record.bangpaiName ?? 'your guild');
  }

  static getGuildInfo(): GuildInfo {
    return SingletonManager.find(GuildManager)?.record ?? {};
  }

  static getGuildInfoByKey<Key extends keyof GuildInfo>(key: Key): GuildInfo[Key] | null {
    return GuildManager.getGuildInfo()[key] || null;
  }

  static reSetGuildInfoByKey<Key extends keyof GuildInfo>(key: Key, value: GuildInfo[Key]): void {
    Object.assign(GuildManager.getGuildInfo(), { [key]: value });
  }

  static sendMsgGetGuildInfo(): void {
    NetClient.sendMsg(MsgId.C2S_233);
  }

  static getGuildConst(key: string): string {
    return guildConstTable.get(key)?.value ?? '';
  }

  static readonly getGuildBattleConst = getGuildBattleConst;

  /** Whether a guild job allows a request, by the number of its message. */
  static canSend(job: number, id: number): boolean {
    return purviewTable.get(job)?.list.includes(`${id}`) ?? false;
  }

  static get isOfficer(): boolean {
    const { rank = 0 } = GuildManager.getGuildInfo();
    return rank === GuildJob.Leader || rank === GuildJob.Officer;
  }

  /** Whether the player can still donate gold today. */
  static getJuanXianCountRed(): boolean {
    const { moneyJXNum = 0 } = GuildManager.getGuildInfo();
    return GlobalData.playerData.hasGuild && GuildManager.erveryJuanXianCount > moneyJXNum;
  }

  /** Whether the player can still donate diamonds today. */
  static getJuanXianCountGoldRed(): boolean {
    const { goldJXNum = 0 } = GuildManager.getGuildInfo();
    return GlobalData.playerData.hasGuild && GuildManager.goldJuanXianCount > goldJXNum;
  }

  /** Character of the player's account with the given id. */
  static getPlayerInfo(id: string): Answers[279]['playerInfo'][number] | undefined {
    const kin = GlobalData.playerData.roleInfo as Answers[279]['playerInfo'];
    return kin.find(({ playerMsg }) => playerMsg?.id === id);
  }

  /** Remembers that the player has seen the result of the duel. */
  static onSetIsOpenPKResult(): void {
    const seen = SetManager.getConfigVal(UserConfigConst.guildPKResult) ?? [];
    SetManager.setConfig(UserConfigConst.guildPKResult, [...seen, GlobalData.selfId]);
  }

  /** Requests the guild's bosses, whose answer updates their red dot. */
  static onGetBossListData(): void {
    if (GlobalData.playerData.hasGuild) NetClient.sendMsg(MsgId.C2S_274);
  }

  static onSetGuildBossRed(bosses: readonly GuildBoss[]): void {
    if (!services.isOpenById(GUILD_FEATURE_ID)) return;
    const isWorth = ({ enable, myFreeCount, lefttimeBox, myAwardStatus }: GuildBoss) =>
      enable === 1 &&
      (boxStateOf(myAwardStatus) === 'claimable' || (myFreeCount > 0 && (lefttimeBox > 0 || myAwardStatus === 0)));
    events.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.guildbossChallenge, isShow: bosses.some(isWorth) });
  }

  getIsHaveApply(): boolean {
    return this.guildApplyList.length > 0;
  }

  /** Fighters in all rounds of the duel's fight that is shown. */
  static get guildPKPlayerInfo(): Answers[1109] | null {
    return duel.fighters;
  }
  /** Logs of all rounds of the duel's fight that is shown. */
  static get guildPKComList(): Answers[1113] | null {
    return duel.logs;
  }
  /** Index of the round that is shown. */
  static get curPKIndex(): number {
    return duel.round;
  }
  /** Whether an officer can register the guild for the duel. */
  static get isShowPKSignRed(): boolean {
    return duel.isShowPKSignRed;
  }
  /** Whether the player's own formation for the duel is empty. */
  static get isShowBuZhenRed(): boolean {
    return duel.isShowBuZhenRed;
  }
  /** Whether the guild's formation for the duel is empty. */
  static get isShowLeaderBuZhenRed(): boolean {
    return duel.isShowLeaderBuZhenRed;
  }
  /** Whether the player can still open boxes in the duel's vault. */
  static get isShowBaokuRed(): boolean {
    return duel.isShowBaokuRed;
  }

  /** Updates the state of the duel and its red dots. */
  isShowGuildPkSignRed(activity: Answers[1101]): void {
    updateDuel(activity, this.record.lv ?? 0, this.ownJob, GlobalData.selfId);
  }
  private get ownJob(): number {
    return GlobalData.playerData.getNetNumber(NET_ATT.net_guild_job);
  }
  /** Requests the player's own formation, to update its red dot. */
  isCheckPlayerTeams(): void {
    requestOwnTeams(GlobalData.selfId);
  }
  /** Updates the red dots after answers from the server, or requests what they need. */
  readonly isCheckPlayBuZhenRed = updateOwnTeamsDot;
  readonly isCheckLeaderBuZhen = requestGuildTeams;
  readonly isCheckLeaderPKBuZhen = updateGuildTeamsDot;
  readonly isCheckGuildPkBaoKuRed = requestVault;

  /** Updates the guild's record. Fields with the value -1 haven't changed. */
  setGuildInfo(body: object): void {
    const news = Object.entries(body).filter(([key, value]) => !key.startsWith('$') && `${value}` !== '-1');
    Object.assign(this.record, Object.fromEntries(news.filter(([, value]) => value !== undefined)));
  }

  handleGuildInfo({ list, ...record }: Answers[233]): void {
    if (record.count) this.guildApplyList = list;
    this.setGuildInfo(record);
    updateSignUpDot(this.record.lv ?? 0, this.ownJob);
    events.emit(EventType.FAMILY_INFO);
    this.isFirstEnter = true;
  }

  handleGuildChange(news: Answers[234]): void {
    this.setGuildInfo(news);
    if (news.lv && news.lv !== -1) events.emit(EventType.FAMILY_LV_CHANGE);
    events.emit(EventType.FAMILY_INFO);
  }

  /** Handles the number of open applications. */
  handleApplicationCount({ it: count }: Answers[235]): void {
    const { playerData } = GlobalData;
    playerData.familyApply = count;
    playerData.bangHui_shenHePoint = Number(count > 0);
    NetClient.sendMsg(MsgId.C2S_250);
    const { GuildApplyListDlg } = DialogName;
    if (count) showNoticeButton(GuildApplyListDlg, count);
    else LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Guild, GuildApplyListDlg);
    events.emit(EventType.FAMILY_APPLY);
  }

  handleApplicants({ list }: Answers[250]): void {
    this.guildApplyList = list;
    events.emit(EventType.FAMILY_APPLY);
  }

  /** Handles the answer to the player's application. After an acceptance, the guild dialog opens once he is free. */
  handleApplicationDecision({ intValue: isRefused }: Answers[252]): void {
    if (isRefused) {
      MsgManager.showNewsAboutPlayer('A guild has turned down your application');
      return;
    }
    takeTurn('visitor', {
      key: 'guild',
      ...dialogTurn(DialogName.GuildDlg),
      // The dialog is already open if the player has joined from the list of guilds.
      isOver: () => !!LayerManager.instance?.isOpened(DialogName.GuildDlg),
    });
    GuildManager.sendMsgGetGuildInfo();
  }

  handleInvitation(): void {
    showNoticeButton(DialogName.GuildInviteListDlg);
  }

  /** Cleans up after the player has left his guild: closes its dialogs, and removes its notices. */
  handleLeftGuild(): void {
    GlobalData.playerData.family_zhaoji_msglist = [];
    for (const name of memberDialogs) {
      LayerManager.instance?.closeDlg(name);
      LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Guild, name);
    }
    RedPointManager.run('checkGuildJuanxian');
    RedPointManager.run('checkGuildJuanxianGold');
    this.clearApplicants();
    SetManager.setConfig(UserConfigConst.guildOneKeyIndex, 0);
    events.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.guildbossChallenge, isShow: false });
  }

  /**
   * Stores the members if the list belongs to the player's guild. A list without a guild id belongs to it if the player
   * is on the list.
   */
  handleMembers({ guildId, list }: Answers[240]): void {
    const isOwn = guildId
      ? guildId === GlobalData.playerData.getNetString(NET_ATT.net_guild_id)
      : list.some(({ id }) => id === GlobalData.selfId);
    if (!isOwn) return;
    this.members = list;
    this.record.count = list.length;
  }

  /** Handles a member's new job. Players who aren't officers any more lose their filter in the bank. */
  handleJobChange({ id, rank }: Answers[236]): void {
    this.members = this.members.map((member) => (member.id === id ? { ...member, rank } : member));
    if (id !== GlobalData.selfId) return;
    if (this.record.rank && this.record.rank !== rank)
      MsgManager.showNewsAboutPlayer(`You are now ${LanguageConst.familyTitle[rank]} of ${this.displayName}`);
    this.record.rank = rank;
    if (rank <= GuildJob.Officer) return;
    SetManager.setConfig(UserConfigConst.guildOneKeyIndex, 0);
    this.clearApplicants();
  }

  /** Clears the applications, with their notice and red dot, as the player can't answer them any more. */
  private clearApplicants(): void {
    LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Guild, DialogName.GuildApplyListDlg);
    if (this.guildApplyList.length) this.handleApplicants({ list: [] });
  }

  /** Stores the characters of the player's account. Answers about other accounts are ignored. */
  handleOwnCharacters({ playerInfo }: Answers[279]): void {
    if (playerInfo.some(({ playerMsg }) => playerMsg?.id === GlobalData.selfId))
      GlobalData.playerData.roleInfo = playerInfo;
  }
}

/** Shows a button over the main screen that opens a dialog, with one button for each dialog. */
function showNoticeButton(dialog: DialogName, count = 0): void {
  const open = () => LayerManager.instance?.showOrHideDlg(dialog);
  LayerManager.instance?.addTipsByShortcutBtn(ShortcutBtnType.Guild, open, dialog, count, false, dialog);
}
