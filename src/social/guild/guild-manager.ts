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
  checkGuildTeams,
  checkOwnTeams,
  checkVault,
  duel,
  forgetDuel,
  getGuildBattleConst,
  judgeDuel,
  judgeGuildTeams,
  judgeOwnTeams,
  judgeSignUp,
} from './duel';
import { donationTable, guildConstTable, purviewTable } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Something of the guild's record has changed. */
    FAMILY_INFO: [];
    FAMILY_LV_CHANGE: [];
    /** Somebody would like to join, or doesn't any more. */
    FAMILY_APPLY: [];
    FAMILY_JOB_CHANGE: [];
    /** The tab of events shows the bosses (0) or the duel (1). */
    GUILD_HUODONG: [about: { type: number }];
  }
}

/** The guild as its members know it, without those who would like to join. */
export type GuildInfo = Partial<Omit<Answers[233], 'list'>>;
export type Member = Answers[240]['list'][number];
export type Applicant = Body<'BangPaiApplyList'>;
export type GuildBoss = Answers[274]['bossInfo'][number];

/** What somebody is in a guild. */
export const GuildJob = { Leader: 1, Officer: 2, Elite: 3, Member: 4 } as const;

/** What only its members look at. */
const ofMembers: readonly DialogName[] = [
  DialogName.GuildJuanXianUI,
  DialogName.GuildUpLvUI,
  DialogName.GuildDongTaiDlg,
  DialogName.GuildApplyListDlg,
  DialogName.GuildBossHarmDlgUI,
  DialogName.GuildZhaoJi,
  DialogName.GuildGather,
  // The duel.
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
/** The function of the game that opens it. */
export const GUILD = 'so_family';

/** What the player knows of his guild. */
export class GuildManager extends Singleton {
  /** Donations a day: of gold, and of diamonds. */
  static erveryJuanXianCount = 0;
  static goldJuanXianCount = 0;
  /** The tab of events shows one of its panels, and comes back to it. */
  static isOpenBoss = false;

  guildApplyList: readonly Applicant[] = [];
  /** All who belong to it, as they were told last. */
  members: readonly Member[] = [];
  /** The first record since the start has come. */
  isFirstEnter = false;
  private record: GuildInfo = {};

  override _init(): void {
    this.record = {};
    GuildManager.isOpenBoss = false;
    forgetDuel();
    const [gold, diamonds] = donationTable.all();
    GuildManager.erveryJuanXianCount = gold?.everyCount ?? 0;
    GuildManager.goldJuanXianCount = diamonds?.everyCount ?? 0;
    // Whoever is sent away gets no answer that says so.
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      if (changes[NET_ATT.net_guild_id]?.newValue !== '') return;
      // He may be in the middle of a fight for it.
      MsgManager.showFate(`You are no longer in ${this.nameToRead}`);
      this.hearLeft();
    });
  }

  private get nameToRead(): string {
    return escapeRich(this.record.bangpaiName ?? 'your guild');
  }

  // What others ask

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

  /** Whether a job lets somebody send a message of that number. */
  static canSend(job: number, id: number): boolean {
    return purviewTable.get(job)?.list.includes(`${id}`) ?? false;
  }

  static get isOfficer(): boolean {
    const { rank = 0 } = GuildManager.getGuildInfo();
    return rank === GuildJob.Leader || rank === GuildJob.Officer;
  }

  static getJuanXianCountRed(): boolean {
    const { moneyJXNum = 0 } = GuildManager.getGuildInfo();
    return GlobalData.playerData.hasGuild && GuildManager.erveryJuanXianCount > moneyJXNum;
  }

  static getJuanXianCountGoldRed(): boolean {
    const { goldJXNum = 0 } = GuildManager.getGuildInfo();
    return GlobalData.playerData.hasGuild && GuildManager.goldJuanXianCount > goldJXNum;
  }

  /** One of the characters of the player's account. */
  static getPlayerInfo(id: string): Answers[279]['playerInfo'][number] | undefined {
    const kin = GlobalData.playerData.roleInfo as Answers[279]['playerInfo'];
    return kin.find(({ playerMsg }) => playerMsg?.id === id);
  }

  /** The player has seen how the duel has ended. */
  static onSetIsOpenPKResult(): void {
    const seen = SetManager.getConfigVal(UserConfigConst.guildPKResult) ?? [];
    SetManager.setConfig(UserConfigConst.guildPKResult, [...seen, GlobalData.selfId]);
  }

  /** Whether one of the bosses has something for him. */
  static onGetBossListData(): void {
    if (GlobalData.playerData.hasGuild) NetClient.sendMsg(MsgId.C2S_274);
  }

  static onSetGuildBossRed(bosses: readonly GuildBoss[]): void {
    if (!services.isOpenById(GUILD)) return;
    const isWorth = ({ enable, myFreeCount, lefttimeBox, myAwardStatus }: GuildBoss) =>
      enable === 1 &&
      (boxStateOf(myAwardStatus) === 'claimable' || (myFreeCount > 0 && (lefttimeBox > 0 || myAwardStatus === 0)));
    events.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.guildbossChallenge, isShow: bosses.some(isWorth) });
  }

  getIsHaveApply(): boolean {
    return this.guildApplyList.length > 0;
  }

  // The duel

  static get guildPKPlayerInfo(): Answers[1109] | null {
    return duel.fighters;
  }
  static get guildPKComList(): Answers[1113] | null {
    return duel.logs;
  }
  static get curPKIndex(): number {
    return duel.round;
  }
  static get isShowPKSignRed(): boolean {
    return duel.isShowPKSignRed;
  }
  static get isShowBuZhenRed(): boolean {
    return duel.isShowBuZhenRed;
  }
  static get isShowLeaderBuZhenRed(): boolean {
    return duel.isShowLeaderBuZhenRed;
  }
  static get isShowBaokuRed(): boolean {
    return duel.isShowBaokuRed;
  }

  isShowGuildPkSignRed(activity: Answers[1101]): void {
    judgeDuel(activity, this.record.lv ?? 0, this.job, GlobalData.selfId);
  }
  private get job(): number {
    return GlobalData.playerData.getNetNumber(NET_ATT.net_guild_job);
  }
  isCheckPlayerTeams(): void {
    checkOwnTeams(GlobalData.selfId);
  }
  readonly isCheckPlayBuZhenRed = judgeOwnTeams;
  readonly isCheckLeaderBuZhen = checkGuildTeams;
  readonly isCheckLeaderPKBuZhen = judgeGuildTeams;
  readonly isCheckGuildPkBaoKuRed = checkVault;

  // What the server says

  /** A field that is -1 hasn't changed. */
  setGuildInfo(body: object): void {
    const news = Object.entries(body).filter(([key, value]) => !key.startsWith('$') && `${value}` !== '-1');
    Object.assign(this.record, Object.fromEntries(news.filter(([, value]) => value !== undefined)));
  }

  hearRecord({ list, ...record }: Answers[233]): void {
    if (record.count) this.guildApplyList = list;
    this.setGuildInfo(record);
    judgeSignUp(this.record.lv ?? 0, this.job);
    events.emit(EventType.FAMILY_INFO);
    this.isFirstEnter = true;
  }

  hearChange(news: Answers[234]): void {
    this.setGuildInfo(news);
    if (news.lv && news.lv !== -1) events.emit(EventType.FAMILY_LV_CHANGE);
    events.emit(EventType.FAMILY_INFO);
  }

  /** So many would like to join. */
  hearApplications({ it: count }: Answers[235]): void {
    const { playerData } = GlobalData;
    playerData.familyApply = count;
    playerData.bangHui_shenHePoint = Number(count > 0);
    NetClient.sendMsg(MsgId.C2S_250);
    const { GuildApplyListDlg } = DialogName;
    if (count) noteFor(GuildApplyListDlg, count);
    else LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Guild, GuildApplyListDlg);
    events.emit(EventType.FAMILY_APPLY);
  }

  hearApplicants({ list }: Answers[250]): void {
    this.guildApplyList = list;
    events.emit(EventType.FAMILY_APPLY);
  }

  /** He is in a guild now: it shows itself when he is free for that. Or it doesn't want him. */
  hearDecision({ intValue: isRefused }: Answers[252]): void {
    if (isRefused) {
      MsgManager.showFate('A guild has turned down your application');
      return;
    }
    takeTurn('visitor', {
      key: 'guild',
      ...dialogTurn(DialogName.GuildDlg),
      // He is there already, as when he has joined it from the list.
      isOver: () => !!LayerManager.instance?.isOpened(DialogName.GuildDlg),
    });
    GuildManager.sendMsgGetGuildInfo();
  }

  hearInvitation(): void {
    noteFor(DialogName.GuildInviteListDlg);
  }

  /** He has left it: nothing of it stays open, and no notice leads there. */
  hearLeft(): void {
    GlobalData.playerData.family_zhaoji_msglist = [];
    for (const name of ofMembers) {
      LayerManager.instance?.closeDlg(name);
      LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Guild, name);
    }
    RedPointManager.run('checkGuildJuanxian');
    RedPointManager.run('checkGuildJuanxianGold');
    this.forgetApplicants();
    SetManager.setConfig(UserConfigConst.guildOneKeyIndex, 0);
    events.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.guildbossChallenge, isShow: false });
  }

  /** Other guilds have a roster, too. One that doesn't say whose it is counts as his when he stands in it. */
  hearMembers({ guildId, list }: Answers[240]): void {
    const isOwn = guildId
      ? guildId === GlobalData.playerData.getNetString(NET_ATT.net_guild_id)
      : list.some(({ id }) => id === GlobalData.selfId);
    if (!isOwn) return;
    this.members = list;
    this.record.count = list.length;
  }

  /** Somebody has another job. Who isn't an officer any more has no filter in the bank. */
  hearJob({ id, rank }: Answers[236]): void {
    this.members = this.members.map((member) => (member.id === id ? { ...member, rank } : member));
    if (id !== GlobalData.selfId) return;
    if (this.record.rank && this.record.rank !== rank)
      MsgManager.showFate(`You are now ${LanguageConst.familyTitle[rank]} of ${this.nameToRead}`);
    this.record.rank = rank;
    if (rank <= GuildJob.Officer) return;
    SetManager.setConfig(UserConfigConst.guildOneKeyIndex, 0);
    this.forgetApplicants();
  }

  /** He lets nobody in any more: neither a notice nor a red dot leads to them. */
  private forgetApplicants(): void {
    LayerManager.instance?.removeTipsShortcutBtn(ShortcutBtnType.Guild, DialogName.GuildApplyListDlg);
    if (this.guildApplyList.length) this.hearApplicants({ list: [] });
  }

  /** Answers about others leave the own characters as they are. */
  hearKin({ playerInfo }: Answers[279]): void {
    if (playerInfo.some(({ playerMsg }) => playerMsg?.id === GlobalData.selfId))
      GlobalData.playerData.roleInfo = playerInfo;
  }
}

/** A button over the main screen, one for each matter. */
function noteFor(dialog: DialogName, count = 0): void {
  const open = () => LayerManager.instance?.showOrHideDlg(dialog);
  LayerManager.instance?.addTipsByShortcutBtn(ShortcutBtnType.Guild, open, dialog, count, false, dialog);
}
