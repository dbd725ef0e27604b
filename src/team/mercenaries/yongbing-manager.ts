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
    /** The player's company is another one, or waits elsewhere. */
    YONGBING_INFO_CHANGE: [];
    /** He can hire more companies this week, or fewer. */
    YONGBING_RECRUIT_NUM_CHANGE: [];
    /** Somebody has hired his own, or he has claimed what that has brought. */
    YONGBING_REWARD_INFO_CHANGE: [];
    /** Somebody else is chosen for a raid. */
    YONGBING_PARTNER_NUM_CHANGE: [];
  }
}

type Partner = Body<'ViewPlayer'>;
type Registration = Body<'TeamDungeonMercenaryInfoList'>['list'][number];

/** The player's mercenary company: where it can be hired, what it earns, and how many others he can hire himself. */
export class YongbingManager extends Singleton {
  /** Who is chosen in the open registration, by their ids. */
  static readonly cachePlayerInfoMap = new Map<string, Partner>();

  soldierInfo: Body<'SoldierInfo'> | null = null;
  friendCoin = 0;
  ybFriendCoinMax = 0;
  soldierDengjiList: Body<'TeamDungeonMercenaryInfoList'> | null = null;
  soldierRewardInfoList: Body<'SoldierRewardInfoList'> | null = null;
  private readonly registered = new Map<string, Registration>();
  private recruitsLeft = 0;

  /** How many companies he can still hire this week. */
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

  /** Something can be claimed for hires of his company. */
  get hasWages(): boolean {
    const { canReceiveBindCoin = 0, canReceiveFriendCoin = 0 } = this.soldierRewardInfoList ?? {};
    return canReceiveBindCoin > 0 || canReceiveFriendCoin > 0;
  }

  /** All that he has registered, the last one at the end. */
  getAllTeamArr(): Registration[] {
    return [...this.registered.values()];
  }

  getTeamInfoMap(mapId: string): Registration | undefined {
    return this.registered.get(mapId);
  }

  /** Whether a place is open, and when it will be. */
  getGroupStatusInfo(group: number): Body<'Int2StrMsg'> | undefined {
    return this.soldierDengjiList?.tuanbenGroupStatus.find(({ intValue }) => intValue === group);
  }

  getYongbingConst(key: string): string {
    return yongbingConstTable.get(key)?.value ?? '';
  }

  onGetYongbingRewardInfo(): void {
    NetClient.sendMsg(MsgId.C2S_1001);
  }

  /** Where his own wait, and which places are open. */
  onAskTeams(): void {
    NetClient.sendMsg(MsgId.C2S_1003);
  }

  // What the server tells

  hearInfo(info: Body<'SoldierInfo'>): void {
    this.friendCoin = info.friendCoin;
    this.ybFriendCoinMax = info.friendCoinMax;
    this.keep(info);
  }

  hearFounded(info: Body<'SoldierInfo'>): void {
    this.keep(info);
    LayerManager.instance?.closeDlg(DialogName.YongbingCreateTeamDlg);
    MsgManager.showText('Team creation successfully');
    LayerManager.showDlgById(DialogName.YongbingTeamFubenDlg);
  }

  private keep(info: Body<'SoldierInfo'>): void {
    this.soldierInfo = info;
    this.cacheRecruitNum = Number(this.getYongbingConst('weekRecruitTimes')) - info.recruitNum;
    EventCenter.instance.emit(EventType.YONGBING_INFO_CHANGE);
  }

  askAll(): void {
    this.onGetYongbingRewardInfo();
    this.onAskTeams();
    NetClient.sendMsg(MsgId.C2S_1007);
  }

  hearTeams(teams: Body<'TeamDungeonMercenaryInfoList'>): void {
    this.soldierDengjiList = teams;
    this.hearRegistered(teams);
  }

  hearQuickApply(teams: Body<'TeamDungeonMercenaryInfoList'>): void {
    this.hearRegistered(teams);
    LayerManager.instance?.closeDlg(DialogName.YongbingRegDlg);
  }

  hearRegistered({ list }: Body<'TeamDungeonMercenaryInfoList'>): void {
    for (const team of list) {
      this.registered.delete(team.id);
      this.registered.set(team.id, team);
    }
    EventCenter.instance.emit(EventType.YONGBING_INFO_CHANGE);
  }

  hearWages(wages: Body<'SoldierRewardInfoList'>): void {
    this.soldierRewardInfoList = wages;
    EventCenter.instance.emit(EventType.YONGBING_REWARD_INFO_CHANGE);
  }
}
