import { COLOR_CONST } from '../../core/constants/colours';
import { FloatingBtnType, ShortcutBtnType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { HtmlUtils } from '../../core/html-utils';
import { GlobalData } from '../../core/record/global-data';
import { anybody, ask } from '../../net/ask';
import { look } from '../../net/look';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { whileFree } from '../../ui/messages/while-free';
import { PopManager } from '../../ui/popups/pop-manager';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { fubenTable } from '../tables';
import type { Room, RoomIds, RoomKind } from './room-kinds';

/** A party is complete. */
export const FULL = 5;

/** What he has asked to be placed in: a map, and the ways of sharing loot that he accepts. */
export interface Match {
  readonly mapId: string;
  readonly fpData: readonly number[];
}

const ONE_BUTTON = { btnNum: 1 };

/** The rooms of one kind: the one in which the player is, and the search for one. It knows no widgets. */
export class Rooms {
  match: Match | null = null;
  private own: Room | null = null;
  /** Asks whether he wants to see the room in which he has found a place. */
  private invitation = '';

  constructor(readonly kind: RoomKind) {}

  get held(): Room | null {
    return this.own;
  }

  set held(room: Room | null) {
    this.own = room;
    this.kind.keep?.(room);
  }

  get isLeader(): boolean {
    return this.held?.leaderId === GlobalData.selfId;
  }

  ids(mapId: string): RoomIds {
    return this.kind.idsFor(mapId);
  }

  /** He has made it himself, or was let in. */
  enter(room: Room): void {
    this.match = null;
    this.held = room;
    this.addFloating();
    this.tell('room', 1);
  }

  /** He has left it by himself, or has sent everybody home. */
  leave(): void {
    this.drop();
    this.tell('room', 0);
  }

  beginMatch(match: Match): void {
    this.match = match;
    this.addFloating();
    this.tell('match', 1);
  }

  /** Whoever was away for long is looked for no more: he asks again. */
  searchAgain(): void {
    const { match } = this;
    if (!match) return;
    const { mapId, fpData: types } = match;
    const end = () => {
      if (this.match === match) this.endMatch();
    };
    ask(anybody, this.ids(mapId).match, { mapId, types, type: 0 }, undefined, end);
  }

  endMatch(): void {
    this.match = null;
    LayerManager.instance?.removeFloatingBtn(FloatingBtnType.Fuben);
    this.tell('match', 0);
  }

  addFloating(): void {
    LayerManager.instance?.addFloatingBtn(FloatingBtnType.Fuben, () => this.openOwn(), false, this.count, true);
  }

  /** Whether its floating button asks him to look there. */
  set isCalling(isCalling: boolean) {
    LayerManager.instance?.updateFloatingBtn({ type: FloatingBtnType.Fuben, showTips: isCalling });
  }

  /** The room in which he is, or what he looks for. */
  openOwn(): void {
    whileFree(() => LayerManager.showDlgById(this.match ? DialogName.FubenMatchDlg : this.kind.dialogs.room));
  }

  /** Somebody else's room is only looked at. */
  open(roomId: string, mapId: string): void {
    look(this, this.ids(mapId).open, { str: roomId }, (room) => {
      const isOwn = this.held?.roomId === room.roomId;
      LayerManager.showDlgById(this.kind.dialogs.room, isOwn ? undefined : { viewType: 0, roomData: room });
    });
  }

  /** A room as it is now. After a lost connection the server tells of the own one again. */
  hear(room: Room): void {
    if (!this.kind.isMine(room)) return;
    if (this.held) this.held = room;
    else this.enter(room);
    const { instance } = LayerManager;
    instance?.updateFloatingBtn({ type: FloatingBtnType.Fuben, rich: this.count });
    if (this.kind.size(room) === FULL && instance?.isOpened(this.kind.dialogs.room)) this.isCalling = true;
  }

  /** The search is over, or somebody has let him in. */
  hearPlaced(room: Room): void {
    const { dialogs, sentences } = this.kind;
    const { instance } = LayerManager;
    this.enter(room);
    if (instance?.isOpened(dialogs.room)) {
      instance.showDlg(dialogs.room);
      return;
    }
    const look = () => {
      if (this.held) instance?.showDlg(dialogs.room);
    };
    this.invitation = sentences.placed(fubenTable.get(room.mapId)?.name ?? '');
    this.isCalling = true;
    instance?.addTipsByShortcutBtn(ShortcutBtnType.Fuben, () => whileFree(look), dialogs.room);
    PopManager.showPop(this.invitation, () => {
      instance?.removeTipsShortcutBtn(ShortcutBtnType.Fuben);
      look();
    });
  }

  /** The leader wants to begin: everybody is asked. */
  hearStart(): void {
    PopManager.takeBack(this.invitation);
    LayerManager.instance?.leadTo(this.kind.dialogs.ready);
  }

  /** He is out of his room, without having wished it. */
  hearOut(playerId: string): void {
    const { removed, disbanded } = this.kind.sentences;
    const isRemoved = playerId === GlobalData.selfId;
    if (isRemoved || (this.held && !this.isLeader)) {
      PopManager.showPop(isRemoved ? removed : disbanded, null, null, ONE_BUTTON);
    }
    this.leave();
  }

  /** Whoever looks at them already needs no dot. */
  hearApplicants(count: number): void {
    if (LayerManager.instance?.isOpened(this.kind.dialogs.applicants)) return;
    this.lightDot(count > 0);
    if (count && !LayerManager.instance?.isOpened(this.kind.dialogs.room)) this.isCalling = true;
  }

  /** The party has set out, or the connection was lost: the server tells of the room again if there still is one. */
  drop(): void {
    const { instance } = LayerManager;
    // The floating button may be that of a search, or of another kind of room.
    if (!this.held) return;
    PopManager.takeBack(this.invitation);
    this.held = null;
    this.lightDot(false);
    instance?.closeDlg(this.kind.dialogs.ready);
    instance?.removeFloatingBtn(FloatingBtnType.Fuben);
    instance?.removeTipsShortcutBtn(ShortcutBtnType.Fuben);
  }

  /** Of those who would like to come. */
  private lightDot(isShow: boolean): void {
    EventCenter.instance.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.fubenApply, isShow });
  }

  private get count(): string {
    if (!this.held) return '';
    const size = HtmlUtils.addColor(`${this.kind.size(this.held)}`, COLOR_CONST.RED);
    return HtmlUtils.addOutline(`${size}/${FULL}`);
  }

  private tell(about: keyof RoomKind['events'], value: 0 | 1): void {
    EventCenter.instance.emit(EventType[this.kind.events[about]], value);
  }
}
