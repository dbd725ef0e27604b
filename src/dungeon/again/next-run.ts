import { GlobalData } from '../../core/record/global-data';
import { TimeManager } from '../../core/time/time-manager';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import type { PlayerLook } from '../../ui/model/user-model-comp';
import { dialogTurn, takeTurn } from '../../ui/turns/turns';
import { zoneTable } from '../../world/maps/map-tables';
import { AllocationType, FubenManager } from '../rooms/fuben-manager';
import type { Room } from '../rooms/room-kinds';
import { currentRun } from '../run/current-run';
import { FubenMap } from '../run/fuben-kinds';
import { membersOf } from '../team-member';

type Result = Body<'CopyMapResultResp'>;

/** Values of `retryStatus`. */
export const Retry = { NONE: 0, MAKING: 1, READY: 2 } as const;
/** Seconds until a result is shown that has come with the end of a vote, and those in which it is read. */
const REST = 1;
const READING = 5;

const { FubenReadyDlg, FubenReplayDlg, FubenLoadingDlg, FubenReward3Dlg } = DialogName;
const places: readonly (number | undefined)[] = [FubenMap.HEROIC, FubenMap.GREAT];

const close = (name: DialogName) => LayerManager.instance?.closeDlg(name);
/** Also over what has just been won. */
const open = (name: DialogName, params?: unknown) =>
  void takeTurn('alarm', { ...dialogTurn(name), open: () => LayerManager.instance?.leadTo(name, params) });

/** The same place once more: from the leader's question until the party stands there. */
class NextRun {
  /** The server has said that nothing is left of this run. */
  private isOver = false;
  /** Who comes along, as far as they have said so. */
  private party?: readonly PlayerLook[];
  /** What opens a little later. */
  private timer = 0;

  private get isRepeatable(): boolean {
    return places.includes(zoneTable.get(GlobalData.playerData.curMapId)?.special);
  }

  /** Asks how it stands, where there can be another one. */
  look(): void {
    if (this.isRepeatable) NetClient.sendMsg(MsgId.C2S_350);
  }

  /** Whether the player may ask his party. */
  get canAsk(): boolean {
    const { bosses, unopened, leaderId } = currentRun;
    const isDone = bosses.length > 0 && bosses.every(({ death }) => death === 1) && unopened <= 0;
    return this.isOver && isDone && leaderId === GlobalData.selfId && !FubenManager.isNextFuben;
  }

  offer(): void {
    this.isOver = this.isRepeatable;
  }

  /** The leader sees whom he would ask. */
  hearParty(room: Room): void {
    if (!LayerManager.instance?.isOpened(FubenReplayDlg))
      open(FubenReplayDlg, { msg: room, playerLen: room.playerInfo.length });
  }

  /** Everybody is asked, and sees what the others say. */
  hearVote(room: Room): void {
    const { leaderId, allocationType, playerInfo, reject } = room;
    const { selfId } = GlobalData;
    this.party = membersOf(room, false).flatMap(({ id, look }) => (reject.includes(id) ? [] : look));
    if (leaderId === selfId) close(FubenReplayDlg);
    if (allocationType === AllocationType.Solo || playerInfo.length === 1 || reject.includes(selfId)) return;
    if (!LayerManager.instance?.isOpened(FubenReadyDlg)) open(FubenReadyDlg, room);
  }

  /** What is still to come from an earlier one isn't true any more. */
  hearResult(result: Result): void {
    const { retry, retryStatus, items } = result;
    const showResult = () => open(FubenReward3Dlg, result);
    const showWay = () => open(FubenLoadingDlg, this.party);
    this.stop();
    FubenManager.isNextFuben = retry === 1;
    if (retryStatus === Retry.READY) {
      close(FubenReward3Dlg);
      return;
    }
    close(FubenReadyDlg);
    if (retryStatus === Retry.NONE) {
      if (items.length) this.timer = TimeManager.doOnce(showResult, REST);
    } else if (items.length) {
      showResult();
      this.timer = TimeManager.doOnce(showWay, READING);
    } else showWay();
  }

  /** The player is elsewhere, or the connection was lost: the server tells him anew how it stands. */
  forget(): void {
    this.stop();
    this.isOver = FubenManager.isNextFuben = false;
    this.party = undefined;
    for (const name of [FubenReadyDlg, FubenReplayDlg]) close(name);
  }

  private stop(): void {
    TimeManager.clearTimer(this.timer);
  }
}

export const nextRun = new NextRun();
