import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import { yongbingConstTable } from './tables';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Sent when the player's company or its registered teams have changed. */
    YONGBING_INFO_CHANGE: [];
    /** Sent when the number of companies that the player can still hire this week has changed. */
    YONGBING_RECRUIT_NUM_CHANGE: [];
    /** Sent when the player's company was hired, or when he has claimed its earnings. */
    YONGBING_REWARD_INFO_CHANGE: [];
    /** Sent when the selection of partners for a raid has changed. */
    YONGBING_PARTNER_NUM_CHANGE: [];
  }
}

type Partner = Body<'ViewPlayer'>;
type Registration = Body<'TeamDungeonMercenaryInfoList'>['list'][number];

/**
 * Keeps the player's mercenary company: where it can be hired, what it earns, and how many companies he can hire
 * himself.
 */
export class YongbingManager extends Singleton {
  /** Partners that are selected in the open registration dialog, by id. */
  static readonly cachePlayerInfoMap = new Map<string, Partner>();

  soldierInfo: Body<'SoldierInfo'> | null = null;
  friendCoin = 0;
  ybFriendCoinMax = 0;
  soldierDengjiList: Body<'TeamDungeonMercenaryInfoList'> | null = null;
  soldierRewardInfoList: Body<'SoldierRewardInfoList'> | null = null;
  private readonly registered = new Map<string, Registration>();
  private recruitsLeft = 0;

  /** Number of companies that the player can still hire this week. */
  get cacheRecruitNum(): number {
    return this.recruitsLeft;
  }

  set cacheRecruitNum(count: number) {
    this.recruitsLeft = count;
    EventCenter.instance.emit(EventType.YONGBING_RECRUIT_NUM_CHANGE);
  }

  get hasCompany(): boolean {
    return !!this.soldierInfo?.teamId;
  }

  /** Whether the player can claim earnings of his company. */
  get hasWages(): boolean {
    const { canReceiveBindCoin = 0, canReceiveFriendCoin = 0 } = this.soldierRewardInfoList ?? {};
    return canReceiveBindCoin > 0 || canReceiveFriendCoin > 0;
  }

  /** All teams that the player has registered, the last one at the end. */
  getAllTeamArr(): Registration[] {
    return [...this.registered.values()];
  }

  getTeamInfoMap(mapId: string): Registration | undefined {
    return this.registered.get(mapId);
  }

  /** Returns whether a group of raids is open, and when it will be. */
  getGroupStatusInfo(group: number): Body<'Int2StrMsg'> | undefined {
    return this.soldierDengjiList?.tuanbenGroupStatus.find(({ intValue }) => intValue === group);
  }

  getYongbingConst(key: string): string {
    return yongbingConstTable.get(key)?.value ?? '';
  }

  onGetYongbingRewardInfo(): void {
    NetClient.sendMsg(MsgId.C2S_1001);
  }

  /** Requests the registered teams, and which groups of raids are open. */
  onAskTeams(): void {
    NetClient.sendMsg(MsgId.C2S_1003);
  }

  handleInfo(info: Body<'SoldierInfo'>): void {
    this.friendCoin = info.friendCoin;
    this.ybFriendCoinMax = info.friendCoinMax;
    this.storeInfo(info);
  }

  handleFounded(info: Body<'SoldierInfo'>): void {
    this.storeInfo(info);
    LayerManager.instance?.closeDlg(DialogName.YongbingCreateTeamDlg);
    MsgManager.showText('Team creation successfully');
    LayerManager.showDlgById(DialogName.YongbingTeamFubenDlg);
  }

  private storeInfo(info: Body<'SoldierInfo'>): void {
    this.soldierInfo = info;
    this.cacheRecruitNum = Number(this.getYongbingConst('weekRecruitTimes')) - info.recruitNum;
    EventCenter.instance.emit(EventType.YONGBING_INFO_CHANGE);
  }

  requestAll(): void {
    this.onGetYongbingRewardInfo();
    this.onAskTeams();
    NetClient.sendMsg(MsgId.C2S_1007);
  }

  handleTeams(teams: Body<'TeamDungeonMercenaryInfoList'>): void {
    this.soldierDengjiList = teams;
    this.handleRegistered(teams);
  }

  handleQuickApply(teams: Body<'TeamDungeonMercenaryInfoList'>): void {
    this.handleRegistered(teams);
    LayerManager.instance?.closeDlg(DialogName.YongbingRegDlg);
  }

  handleRegistered({ list }: Body<'TeamDungeonMercenaryInfoList'>): void {
    for (const team of list) {
      this.registered.delete(team.id);
      this.registered.set(team.id, team);
    }
    EventCenter.instance.emit(EventType.YONGBING_INFO_CHANGE);
  }

  handleWages(wages: Body<'SoldierRewardInfoList'>): void {
    this.soldierRewardInfoList = wages;
    EventCenter.instance.emit(EventType.YONGBING_REWARD_INFO_CHANGE);
  }
}
