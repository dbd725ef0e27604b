import { isDungeon } from '../../core/constants/maps';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { Singleton } from '../../core/start/singleton';
import { DateUtils } from '../../core/time/date-utils';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { UserConfigConst } from '../../core/user-config-const';
import { ChosenSkillSets } from '../../dungeon/rooms/chosen-sets';
import { mentorPostOf, reportTeam } from '../../dungeon/rooms/report-party';
import type { Room, RoomKind, RoomRequestIds } from '../../dungeon/rooms/room-kinds';
import { type Match, Rooms } from '../../dungeon/rooms/rooms';
import { type FubenRow, fubenTable } from '../../dungeon/tables';
import { getAllItemCountById } from '../../items/model/owned-items';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { groupRaids } from './raid-groups';
import { raidTeamsOf } from './raid-teams';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Sent when the status of raids has changed. `fbId`: map id of one raid, or "all". */
    TEAMFUBEN_SING_UPDATE: [about: { fbId: string }];
    /** Sent when the player's raid room has changed. */
    ROOM_TEAM_UPDATE: [];
    /** Sent when a boss offers extra loot for a payment, or when the offer is over. */
    TEAMFB_EWAI_REWARD: [about: { type: 'start' | 'end' }];
  }
}

type RaidStatus = Body<'TeamFuBenStatus'>['teamFubenlist'][number];
type HiredCompany = Body<'SoldierRecruitInfo'>;

const roomMessageIds: RoomRequestIds = {
  list: MsgId.C2S_701,
  create: MsgId.C2S_702,
  open: MsgId.C2S_703,
  join: MsgId.C2S_704,
  accept: MsgId.C2S_705,
  leave: MsgId.C2S_706,
  remove: MsgId.C2S_707,
  start: MsgId.C2S_709,
  match: MsgId.C2S_710,
  answer: MsgId.C2S_712,
  applicants: MsgId.C2S_713,
  autoAccept: MsgId.C2S_714,
  time: MsgId.C2S_715,
  withdraw: MsgId.C2S_716,
};

const chosenSkillSets = new ChosenSkillSets(UserConfigConst.partnersProgramsSetTuan, 'TeamFubenManger ---');

/**
 * Keeps the state of raids: the player's room, the attempts that are left this week, and the current offer of extra
 * loot.
 */
export class TeamFubenManager extends Singleton {
  static readonly TeamFuBenQuanId = 'I0020002';
  static readonly TeamFuLimitBenQuanId = 'I0020007';
  static readonly TeamSyFuBenQuanId = 'I0020008';
  static readonly TeamSyFuLimitBenQuanId = 'I0020010';
  static readonly XingYunBi = 'I0020006';
  static readonly sysId = 'so_teamfuben';
  static readonly giftId = '132';
  static readonly sygiftId = '133';
  static readonly teamBuffId = 'tbjdbybuff';
  /** Last known team at the training ground. `time`: when its time ends, on the server's clock. */
  static muZhuangTeam: Body<'MzTeam'> | null = null;
  /** Companies that the player has hired into his room, by the id of their first member. */
  static readonly myYongbingTeams = new Map<string, HiredCompany>();

  readonly rooms = new Rooms(this.makeRoomKind());
  teamFubenStatus: RaidStatus[] = [];
  /** Current offer of extra loot from a boss. */
  ewaiReward: Body<'TeamOtherReward'> | null = null;
  /** First raid of each group, and all raids by `mainType`. Then the same for the abyss. */
  typeTeam: readonly FubenRow[] = [];
  teamGroup: ReadonlyMap<number, readonly FubenRow[]> = new Map();
  syTypeTeam: readonly FubenRow[] = [];
  syTeamGroup: ReadonlyMap<number, readonly FubenRow[]> = new Map();

  override _init(): void {
    [this.typeTeam, this.teamGroup] = groupRaids(fubenTable.all(), false);
    [this.syTypeTeam, this.syTeamGroup] = groupRaids(fubenTable.all(), true);
    this.on.addEvent(EventType.MAP_WILL_CHANGE, (mapId) => {
      if (isDungeon(mapId)) this.enterRaid(mapId);
    });
    // Forgets the room after a reconnect: if it still exists, the server sends it again.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => {
      this.rooms.forgetRoom();
      this.endOffer();
    });
  }

  get myRoomData(): Room | null {
    return this.rooms.currentRoom;
  }

  set myRoomData(room: Room | null) {
    this.rooms.currentRoom = room;
  }

  get fubenMatchData(): Match | null {
    return this.rooms.match;
  }

  onGetFuBenStatus(): void {
    NetClient.sendMsg(MsgId.C2S_721);
  }

  /** Returns how often the player may still enter a raid this week, and whether he may enter it at all. */
  getSingFuBenStatus(mapId: string): RaidStatus | null {
    return this.teamFubenStatus.findLast(({ strValue }) => strValue === mapId) ?? null;
  }

  addFloating(): void {
    this.rooms.addFloating();
  }

  openFBRoom(roomId: string): void {
    this.rooms.openRoom(roomId, '');
  }

  /** Returns 1 for a mentor, 2 for a trainee, 0 for others. */
  getPlayerPos(playerId: string): number {
    return mentorPostOf(this.myRoomData, playerId);
  }

  /** Updates the room. Also emits the event that updates the number of teams in the dialogs for hiring. */
  handleRoom(room: Room): void {
    const wasThere = !!this.myRoomData;
    this.rooms.handleRoom(room);
    if (wasThere && this.myRoomData === room) EventCenter.instance.emit(EventType.FB_ROOM_TEAM, room);
  }

  handleStatuses({ teamFubenlist }: Body<'TeamFuBenStatus'>): void {
    this.teamFubenStatus = teamFubenlist;
    EventCenter.instance.emit(EventType.TEAMFUBEN_SING_UPDATE, { fbId: 'all' });
  }

  handleStatus(status: RaidStatus): void {
    const { strValue: fbId } = status;
    this.teamFubenStatus = this.teamFubenStatus.map((one) => (one.strValue === fbId ? status : one));
    EventCenter.instance.emit(EventType.TEAMFUBEN_SING_UPDATE, { fbId });
  }

  handleOffer(offer: Body<'TeamOtherReward'>): void {
    if (!TeamFubenManager.isTeamFuBenMap(GlobalData.playerData.curMapId)) return;
    this.ewaiReward = offer;
    EventCenter.instance.emit(EventType.TEAMFB_EWAI_REWARD, { type: 'start' });
  }

  endOffer(): void {
    this.ewaiReward = null;
    EventCenter.instance.emit(EventType.TEAMFB_EWAI_REWARD, { type: 'end' });
  }

  private enterRaid(mapId: string): void {
    const room = this.myRoomData;
    const power = room?.ginfoList.reduce((sum, { zhanli }) => sum + zhanli, 0);
    if (room) reportTeam(mapId, room, power!);
    this.rooms.forgetRoom();
  }

  private makeRoomKind(): RoomKind {
    const { isTeamFuBenMap } = TeamFubenManager;
    return {
      text: 'Raids',
      idsFor: () => roomMessageIds,
      isFor: isTeamFuBenMap,
      isMine: ({ ginfoList, zzIds }) =>
        ginfoList.some(({ gid, isrobot }) => gid === GlobalData.selfId && !isrobot) ||
        zzIds.includes(GlobalData.selfId),
      size: ({ playersNum }) => playersNum,
      keep(room) {
        // Hired companies are known only as long as they are in the room.
        const teams = new Set(room && raidTeamsOf(room).map(({ gid }) => gid));
        for (const [id, { teamId }] of TeamFubenManager.myYongbingTeams)
          if (!teams.has(teamId)) TeamFubenManager.myYongbingTeams.delete(id);
        if (!room) NetClient.sendMsg(MsgId.C2S_1001);
        EventCenter.instance.emit(EventType.ROOM_TEAM_UPDATE);
      },
      dialogs: {
        room: DialogName.TeamFubenRoomDlg,
        applicants: DialogName.TeamFubenApplyDlg,
        ready: DialogName.TeamFubenEnterDlg,
      },
      events: { room: 'FB_ROOM_TEAM', match: 'FB_MATH_TEAM' },
      sentences: {
        placed: (name) => `Join raid 【${name}】 team. Go and check it？`,
        removed: 'You have been removed from the Team by the leader',
        disbanded: 'Your team of dungeons has been disbanded',
      },
    };
  }

  /** Number of free attempts per week. The privilege adds one, but not in the abyss. */
  static getFuBenchallengeCount({ challengeCount = 0, isTuanBenSy }: FubenRow): number {
    return challengeCount + Number(!isTuanBenSy && GlobalData.playerData.isMysteryDiantang);
  }

  static getFuBenEnterCost({ tickets }: FubenRow): readonly [item: string, count: string] | undefined {
    return tickets.at(-1);
  }

  /** Whether the player has enough tickets, all kinds together. */
  static isCanEnterTuanBen({ tickets }: FubenRow): boolean {
    const owned = tickets.reduce((sum, [id]) => sum + getAllItemCountById(id, false), 0);
    return owned >= Number(tickets.at(-1)?.[1] ?? 0);
  }

  static isOpenTuanBen(): boolean {
    return services.isOpenById(TeamFubenManager.sysId);
  }

  static isTeamFuBenMap(mapId: string): boolean {
    return !!fubenTable.get(mapId)?.mainType;
  }

  static isTeamFuBenSyMap(mapId: string): boolean {
    const row = fubenTable.get(mapId);
    return !!row?.mainType && !!row.isTuanBenSy;
  }

  static isMiJingMap(mapId: string): boolean {
    return !!fubenTable.get(mapId)?.maxCeng;
  }

  /** Date on which a raid opens; "" if it is open already. */
  static isOverTime({ opentime = 0 }: FubenRow): string {
    const isAhead = opentime > 0 && SvrTimeUtils.svrCurTime < opentime * 1000;
    return isAhead ? DateUtils.formatDay(opentime * 1000) : '';
  }

  /**
   * Index of the skill set that the player has chosen for a partner. It counts in raids, in the illusion realm and for
   * mercenaries.
   */
  static getPartnerProgramIndex(partnerId: string): number {
    return chosenSkillSets.get(partnerId);
  }

  static setPartnerProgramIndex(partnerId: string, index: number): void {
    chosenSkillSets.set(partnerId, index);
  }

  static teamFubenMuZhuangPlayerArr(team: Body<'MzTeam'> | null): void {
    TeamFubenManager.muZhuangTeam = team;
  }
}
