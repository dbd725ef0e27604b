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

type RunResultMessage = Body<'CopyMapResultResp'>;

/** Values of `retryStatus`: there is no other run, one is being prepared, or the team can go in. */
export const NextRunStatus = { NONE: 0, PREPARING: 1, READY: 2 } as const;
/**
 * Seconds until the result of the last run opens, and seconds for which a result is shown before the loading screen.
 */
const RESULT_DELAY_SECONDS = 1;
const RESULT_READ_SECONDS = 5;

const { FubenReadyDlg, FubenReplayDlg, FubenLoadingDlg, FubenReward3Dlg } = DialogName;
const repeatableDungeonTypes: readonly (number | undefined)[] = [FubenMap.HEROIC, FubenMap.GREAT];

const closeDialog = (name: DialogName) => LayerManager.instance?.closeDlg(name);
/** Opens a dialog at once, also above rewards. */
const openDialogUncovered = (name: DialogName, params?: unknown) =>
  void takeTurn('alarm', { ...dialogTurn(name), open: () => LayerManager.instance?.showDlgUncovered(name, params) });

/** Another run of the same dungeon: from the leader's question to the team until everybody is inside. */
class NextRun {
  /** Whether the server has said that the current run is finished. */
  private isOver = false;
  /** Members who haven't refused the next run. */
  private team?: readonly PlayerLook[];
  /** Timer that opens the next dialog after a delay. */
  private timer = 0;

  private get isRepeatable(): boolean {
    return repeatableDungeonTypes.includes(zoneTable.get(GlobalData.playerData.curMapId)?.special);
  }

  /** Asks the server whether the run is finished, if the dungeon can be repeated. */
  requestStatus(): void {
    if (this.isRepeatable) NetClient.sendMsg(MsgId.C2S_350);
  }

  /** Whether the player is the leader and can ask the team for another run. */
  get canAskTeam(): boolean {
    const { bosses, unopened, leaderId } = currentRun;
    const isDone = bosses.length > 0 && bosses.every(({ death }) => death === 1) && unopened <= 0;
    return this.isOver && isDone && leaderId === GlobalData.selfId && !FubenManager.isNextFuben;
  }

  handleRunFinished(): void {
    this.isOver = this.isRepeatable;
  }

  /** Shows the leader which members are still in the dungeon. */
  handleTeam(room: Room): void {
    if (!LayerManager.instance?.isOpened(FubenReplayDlg))
      openDialogUncovered(FubenReplayDlg, { msg: room, playerLen: room.playerInfo.length });
  }

  /** Shows everybody the vote with the answers so far. */
  handleVote(room: Room): void {
    const { leaderId, allocationType, playerInfo, reject } = room;
    const { selfId } = GlobalData;
    this.team = membersOf(room, false).flatMap(({ id, look }) => (reject.includes(id) ? [] : look));
    if (leaderId === selfId) closeDialog(FubenReplayDlg);
    if (allocationType === AllocationType.Solo || playerInfo.length === 1 || reject.includes(selfId)) return;
    if (!LayerManager.instance?.isOpened(FubenReadyDlg)) openDialogUncovered(FubenReadyDlg, room);
  }

  /**
   * Shows the result of the run, the loading screen, or both. Dialogs that were scheduled for an earlier result don't
   * open any more.
   */
  handleResult(result: RunResultMessage): void {
    const { retry, retryStatus, items } = result;
    const showResult = () => openDialogUncovered(FubenReward3Dlg, result);
    const showWay = () => openDialogUncovered(FubenLoadingDlg, this.team);
    this.stopTimer();
    FubenManager.isNextFuben = retry === 1;
    if (retryStatus === NextRunStatus.READY) {
      closeDialog(FubenReward3Dlg);
      return;
    }
    closeDialog(FubenReadyDlg);
    if (retryStatus === NextRunStatus.NONE) {
      if (items.length) this.timer = TimeManager.doOnce(showResult, RESULT_DELAY_SECONDS);
    } else if (items.length) {
      showResult();
      this.timer = TimeManager.doOnce(showWay, RESULT_READ_SECONDS);
    } else showWay();
  }

  /**
   * Forgets the next run when the player leaves the map, and after a reconnect: the server sends the current state
   * again.
   */
  reset(): void {
    this.stopTimer();
    this.isOver = FubenManager.isNextFuben = false;
    this.team = undefined;
    for (const name of [FubenReadyDlg, FubenReplayDlg]) closeDialog(name);
  }

  private stopTimer(): void {
    TimeManager.clearTimer(this.timer);
  }
}

export const nextRun = new NextRun();
