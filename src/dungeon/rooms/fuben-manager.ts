import { isDungeon } from '../../core/constants/maps';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { Singleton } from '../../core/start/singleton';
import { UserConfigConst } from '../../core/user-config-const';
import { MsgId } from '../../net/message-proto';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { buildAffixMap } from '../affixes/affix-map';
import { realmConstTable } from '../realm/tables';
import { dungeonServices } from '../services';
import { fubenBossTable, fubenTable } from '../tables';
import { ChosenSkillSets } from './chosen-sets';
import { mentorPostOf, reportTeam } from './report-party';
import type { Room, RoomKind, RoomRequestIds } from './room-kinds';
import { Rooms } from './rooms';

/** How a team shares loot. With `Solo` the leader goes alone with partners. */
export const AllocationType = { Demand: 0, Gold: 1, Diamond: 2, Solo: 3, Personal: 4 } as const;
/** Team modes. `Team` is the leader mode, in which the members can follow their leader. */
export const FubenTeamType = { Default: 0, Team: 1 } as const;

const dungeonRequests: RoomRequestIds = {
  list: MsgId.C2S_301,
  create: MsgId.C2S_302,
  open: MsgId.C2S_303,
  join: MsgId.C2S_304,
  accept: MsgId.C2S_305,
  leave: MsgId.C2S_306,
  remove: MsgId.C2S_307,
  start: MsgId.C2S_309,
  match: MsgId.C2S_310,
  answer: MsgId.C2S_312,
  applicants: MsgId.C2S_313,
  autoAccept: MsgId.C2S_316,
  time: MsgId.C2S_317,
  withdraw: MsgId.C2S_322,
};

/** Requests for rooms in the great realm. */
const realmRequests: RoomRequestIds = {
  list: MsgId.C2S_787,
  create: MsgId.C2S_782,
  open: MsgId.C2S_790,
  join: MsgId.C2S_783,
  accept: MsgId.C2S_793,
  leave: MsgId.C2S_784,
  remove: MsgId.C2S_791,
  start: MsgId.C2S_797,
  match: MsgId.C2S_310,
  answer: MsgId.C2S_794,
  applicants: MsgId.C2S_786,
  autoAccept: MsgId.C2S_796,
  time: MsgId.C2S_795,
  withdraw: MsgId.C2S_785,
};

const dungeonRooms: RoomKind = {
  text: 'Dungeons',
  idsFor: (mapId) => (fubenTable.get(mapId)?.maxCeng ? realmRequests : dungeonRequests),
  isFor: (mapId) => !fubenTable.get(mapId)?.mainType,
  isMine: ({ playerInfo }) => playerInfo.some(({ playerMsg }) => playerMsg?.id === GlobalData.selfId),
  size: ({ playersNum }) => playersNum,
  dialogs: {
    room: DialogName.FubenRoomDlg,
    applicants: DialogName.FubenApplyDlg,
    ready: DialogName.FubenEnterDlg,
  },
  events: { room: 'FB_ROOM', match: 'FB_MATH' },
  sentences: {
    placed: (name) => `Join team of【${name}】. Go check it？`,
    removed: 'You have been removed from the Team by the leader',
    disbanded: 'Your dungeon Team has been disbanded',
  },
};

/**
 * Manager for dungeons: the player's room, first kills of bosses, and values that are kept from one dungeon to the
 * next.
 */
export class FubenManager extends Singleton {
  /** Whether a room was just created, so that the room dialog announces it once. */
  static isShareRoom = false;
  /** Time of the last announcement, in milliseconds. */
  static lastWorldShareTs = 0;
  /** Map id of the dungeon for which the hall opens the form for a new room by itself. */
  static jiheyuanzhengMapId = '';
  /** Whether the team is on its way into another run. Nobody can leave meanwhile. */
  static isNextFuben = false;
  /** Season of the great realm; 0 until the server has sent it. */
  static curSeason = 0;
  /** Floor of the great realm on which the player is. */
  static dmjLv = 1;
  /** Floor whose affixes were shown last. */
  static cengVal = 1;
  static readonly buildAffixMap = buildAffixMap;

  readonly rooms = new Rooms(dungeonRooms);
  /** Dungeons that are open only for a while: map id, end and start in seconds. */
  huodongFuBen: (readonly [mapId: string, end: number, start: number])[] = [];

  override _init(): void {
    this.on.addEvent(EventType.MAP_WILL_CHANGE, (mapId) => {
      if (isDungeon(mapId)) this.reportStart(mapId);
    });
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.rooms.forgetRoom());
  }

  /** Called when the design tables are loaded, to read the dungeon that an event has opened. */
  initData(): void {
    const event = dungeonServices.eventDungeon();
    this.huodongFuBen = event ? [event] : [];
  }

  get myRoomData(): Room | null {
    return this.rooms.currentRoom;
  }

  /** Returns 1 for a mentor, 2 for a trainee, and 0 for other players. */
  getPlayerPos(playerId: string): number {
    return mentorPostOf(this.myRoomData, playerId);
  }

  private reportStart(mapId: string): void {
    const room = this.myRoomData;
    const power = room?.playerInfo.reduce((sum, { playerMsg }) => sum + (playerMsg?.zhanli ?? 0), 0);
    if (room) reportTeam(mapId, room, power!);
    this.rooms.forgetRoom();
  }

  /** Whether the player is in the great realm, where everybody chooses loot freely. */
  static get isPersonPick(): boolean {
    return !!fubenTable.get(GlobalData.playerData.curMapId)?.maxCeng;
  }

  /** Returns a number of the great realm from the design table. */
  static getMiJingConf(key: string): number | undefined {
    const row = realmConstTable.get(key);
    return row && Number(row.value);
  }

  /**
   * Returns 0 before the first kill of a boss, 1 while the reward for it can be claimed, 2 afterwards, and -1 if the
   * boss isn't known on that map.
   */
  static getBossIsFirstKill(mapId: string, bossId: string): number {
    return GlobalData.playerData.bossInfoData.get(mapId)?.get(bossId)?.firstKill ?? -1;
  }

  static getCurDropIsRed(bossIds: readonly string[]): boolean {
    return bossIds.some((id) => {
      const row = fubenBossTable.get(id);
      return !!row && FubenManager.getBossIsFirstKill(row.mapId, id) === 1;
    });
  }

  static setFubenRed(): boolean {
    return fubenTable
      .all()
      .some(
        ({ ignore, isShow, boss }) => ignore !== 1 && isShow === NORMAL_DUNGEON && FubenManager.getCurDropIsRed(boss),
      );
  }

  static getAllBossFirstKill(): boolean {
    const maps = [...GlobalData.playerData.bossInfoData.values()];
    return maps.some((bosses) => [...bosses.values()].some(({ firstKill }) => firstKill !== 0));
  }

  /** Returns the skill set that the player has chosen for a partner; 0 is the first set. */
  static getPartnerProgramIndex(partnerId: string): number {
    return chosenSkillSets.get(partnerId);
  }

  static setPartnerProgramIndex(partnerId: string, index: number): void {
    chosenSkillSets.set(partnerId, index);
  }
}

const NORMAL_DUNGEON = 1;
const chosenSkillSets = new ChosenSkillSets(UserConfigConst.partnersProgramsSetTeamFuben, 'FubenManager ---');
