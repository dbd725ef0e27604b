import { COLOR_CONST } from '../../core/constants/colours';
import { FloatingBtnType, ShortcutBtnType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import { queryServer } from '../../net/query-server';
import { sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { runUnlessAfk } from '../../ui/messages/run-unless-afk';
import { PopManager } from '../../ui/popups/pop-manager';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { fubenTable } from '../tables';
import type { Room, RoomKind, RoomRequestIds } from './room-kinds';

export const MAX_TEAM_SIZE = 5;

/** Matchmaking of the player: a map, and the loot modes that the player accepts. */
export interface Match {
  readonly mapId: string;
  readonly fpData: readonly number[];
}

const SINGLE_BUTTON_OPTIONS = { btnNum: 1 };

/** Rooms of one kind: the one in which the player is, and matchmaking. Contains no components. */
export class Rooms {
  match: Match | null = null;
  private own: Room | null = null;
  /** Question whether the player wants to see the room that matchmaking has found. */
  private invitation = '';

  constructor(readonly kind: RoomKind) {}

  get currentRoom(): Room | null {
    return this.own;
  }

  set currentRoom(room: Room | null) {
    this.own = room;
    this.kind.keep?.(room);
  }

  get isLeader(): boolean {
    return this.currentRoom?.leaderId === GlobalData.selfId;
  }

  requestIds(mapId: string): RoomRequestIds {
    return this.kind.idsFor(mapId);
  }

  /** Called when the player has created a room, or was accepted into one. */
  enterRoom(room: Room): void {
    this.match = null;
    this.currentRoom = room;
    this.addFloating();
    this.emitEvent('room', 1);
  }

  /** Called when the player has left the room or dismissed it. */
  leaveRoom(): void {
    this.forgetRoom();
    this.emitEvent('room', 0);
  }

  beginMatch(match: Match): void {
    this.match = match;
    this.addFloating();
    this.emitEvent('match', 1);
  }

  /** Repeats the request for matchmaking, which the server ends when a player is offline for long. */
  repeatMatch(): void {
    const { match } = this;
    if (!match) return;
    const { mapId, fpData: types } = match;
    const end = () => {
      if (this.match === match) this.endMatch();
    };
    sendRequest(unboundSender, this.requestIds(mapId).match, { mapId, types, type: 0 }, undefined, end);
  }

  endMatch(): void {
    this.match = null;
    LayerManager.instance?.removeFloatingBtn(FloatingBtnType.Fuben);
    this.emitEvent('match', 0);
  }

  addFloating(): void {
    LayerManager.instance?.addFloatingBtn(
      FloatingBtnType.Fuben,
      () => this.openOwnRoom(),
      false,
      this.memberCountText,
      true,
    );
  }

  /** Whether the floating button asks the player to open the room. */
  set isCalling(isCalling: boolean) {
    LayerManager.instance?.updateFloatingBtn({ type: FloatingBtnType.Fuben, showTips: isCalling });
  }

  /** Opens the player's room, or the dialog of the running matchmaking. */
  openOwnRoom(): void {
    runUnlessAfk(() => LayerManager.showDlgById(this.match ? DialogName.FubenMatchDlg : this.kind.dialogs.room));
  }

  /** Opens a room. The player can only look at the rooms of others. */
  openRoom(roomId: string, mapId: string): void {
    queryServer(this, this.requestIds(mapId).open, { str: roomId }, (room) => {
      const isOwn = this.currentRoom?.roomId === room.roomId;
      LayerManager.showDlgById(this.kind.dialogs.room, isOwn ? undefined : { viewType: 0, roomData: room });
    });
  }

  /** Stores the current state of the player's room. After a reconnect the server sends it again. */
  handleRoom(room: Room): void {
    if (!this.kind.isMine(room)) return;
    if (this.currentRoom) this.currentRoom = room;
    else this.enterRoom(room);
    const { instance } = LayerManager;
    instance?.updateFloatingBtn({ type: FloatingBtnType.Fuben, rich: this.memberCountText });
    if (this.kind.size(room) === MAX_TEAM_SIZE && instance?.isOpened(this.kind.dialogs.room)) this.isCalling = true;
  }

  /** Called when matchmaking has found a room, or when a leader has accepted the player. */
  handleRoomFound(room: Room): void {
    const { dialogs, sentences } = this.kind;
    const { instance } = LayerManager;
    this.enterRoom(room);
    if (instance?.isOpened(dialogs.room)) {
      instance.showDlg(dialogs.room);
      return;
    }
    const look = () => {
      if (this.currentRoom) instance?.showDlg(dialogs.room);
    };
    this.invitation = sentences.placed(fubenTable.get(room.mapId)?.name ?? '');
    this.isCalling = true;
    instance?.addTipsByShortcutBtn(ShortcutBtnType.Fuben, () => runUnlessAfk(look), dialogs.room);
    PopManager.showPop(this.invitation, () => {
      instance?.removeTipsShortcutBtn(ShortcutBtnType.Fuben);
      look();
    });
  }

  /** Opens the ready check that the leader has started. */
  handleReadyCheck(): void {
    PopManager.withdrawQuestion(this.invitation);
    LayerManager.instance?.showDlgUncovered(this.kind.dialogs.ready);
  }

  /** Called when the player was removed from the room, or when the leader has dismissed it. */
  handleMemberRemoved(playerId: string): void {
    const { removed, disbanded } = this.kind.sentences;
    const isRemoved = playerId === GlobalData.selfId;
    if (isRemoved || (this.currentRoom && !this.isLeader)) {
      PopManager.showPop(isRemoved ? removed : disbanded, null, null, SINGLE_BUTTON_OPTIONS);
    }
    this.leaveRoom();
  }

  /** Shows the red dot for applicants, unless the player is looking at their list. */
  handleApplicants(count: number): void {
    if (LayerManager.instance?.isOpened(this.kind.dialogs.applicants)) return;
    this.showApplicantsDot(count > 0);
    if (count && !LayerManager.instance?.isOpened(this.kind.dialogs.room)) this.isCalling = true;
  }

  /**
   * Forgets the room when the team has set out or the connection was lost. If the room still exists, the server sends
   * it again.
   */
  forgetRoom(): void {
    const { instance } = LayerManager;
    // Without a room, the floating button may belong to matchmaking or to another kind of room.
    if (!this.currentRoom) return;
    PopManager.withdrawQuestion(this.invitation);
    this.currentRoom = null;
    this.showApplicantsDot(false);
    instance?.closeDlg(this.kind.dialogs.ready);
    instance?.removeFloatingBtn(FloatingBtnType.Fuben);
    instance?.removeTipsShortcutBtn(ShortcutBtnType.Fuben);
  }

  private showApplicantsDot(isShow: boolean): void {
    EventCenter.instance.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.fubenApply, isShow });
  }

  private get memberCountText(): string {
    if (!this.currentRoom) return '';
    const size = HtmlUtils.addColor(`${this.kind.size(this.currentRoom)}`, COLOR_CONST.RED);
    return HtmlUtils.addOutline(`${size}/${MAX_TEAM_SIZE}`);
  }

  private emitEvent(about: keyof RoomKind['events'], value: 0 | 1): void {
    EventCenter.instance.emit(EventType[this.kind.events[about]], value);
  }
}
