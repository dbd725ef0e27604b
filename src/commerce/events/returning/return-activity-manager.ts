import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { dialogTurn, takeTurn } from '../../../ui/turns/turns';
import { tabOf } from '../feast';
import { FeastManager } from '../feast-manager';
import { nowInSeconds } from '../time-windows';
import { homecoming } from './homecoming';
import type { ReturnPacksState } from './states';
import { bannerTable, constantTable } from './tables';

declare module '../../../core/events/event-center' {
  interface EventArgs {
    /** Sent when the player's form of the event has changed: see `startActType`. */
    OPEN_HG_ACT: [];
    RETURN_ACTIVITY_TASK_UPDATE: [];
  }
}

type Task = Body<'Accepttask'>;
type Packs = Body<'TuanBenGiftResp'>;

/** Value of the choice for players on a new server. On an old one it is 2. */
export const NEW_SERVER_CHOICE = 1;
/**
 * Form of the event that the player has chosen: to take over payments from an old server, or to go on with the current
 * character.
 */
export const ReturnEventType = { HERITAGE: 1, HOMECOMING: 2 } as const;

/** Manager of the event for players who come back after a long time. The server decides who they are. */
export class ReturnActivityManager extends FeastManager {
  override readonly feast = homecoming;
  /** Ends of the event and of its stall, in milliseconds of the server's clock. */
  static ACT_endTimer = 0;
  static ACT_DH_endTimer = 0;
  startActType = 0;
  /** Progress of the server, on which tasks and prizes depend. */
  severType = 1;
  taskData?: readonly Task[];
  /** Choice that the player still has to make; 0: none. */
  private openChoice = 0;

  override _init(): void {
    ReturnActivityManager.ACT_endTimer = 0;
    ReturnActivityManager.ACT_DH_endTimer = 0;
    super._init();
    this.on.handleMessage(MsgId.S2C_1342, (task) => this.updateTask(task));
    this.on.handleMessage(MsgId.S2C_1344, (answer) => {
      const isAsked =
        this.openChoice === answer.it && LayerManager.instance?.isOpened(DialogName.ReturnActivitySelectDlg);
      this.openChoice = answer.it;
      if (!answer.it) this.requestState();
      else if (!isAsked) this.requestServerChoice();
    });
    this.on.handleMessage(MsgId.S2C_1351, (info) => {
      this.taskData = info.taskData;
      this.severType = info.serProgress;
      this.emitChange();
    });
  }

  /** Reads the data from the login. */
  initReturnActivityTask({ hgHuoDongTask, hgSerProgress }: Body<'LoginPlayerExtendRes'>): void {
    this.taskData = hgHuoDongTask;
    this.severType = hgSerProgress;
    this.emitChange();
  }

  override get isOn(): boolean {
    return this.end > nowInSeconds();
  }

  override get isStallOpen(): boolean {
    return this.stallEnd > nowInSeconds();
  }

  override get end(): number {
    return ReturnActivityManager.ACT_endTimer / 1000;
  }

  override get stallEnd(): number {
    return ReturnActivityManager.ACT_DH_endTimer / 1000;
  }

  /** Called when the player has chosen a form of the event, now or earlier. */
  startEvent(type: number, end: string, exchangeEnd: string): void {
    this.openChoice = 0;
    this.startActType = type;
    ReturnActivityManager.ACT_endTimer = Number(end);
    ReturnActivityManager.ACT_DH_endTimer = Number(exchangeEnd);
    this.initData();
  }

  getADIMG(key: string): string | undefined {
    return bannerTable.get(key)?.value;
  }

  onGetAprilFoolsCostValue(key: string): string | undefined {
    return constantTable.get(key)?.value;
  }

  showPop(msg: string, okFun: () => void): void {
    LayerManager.showDlgById(DialogName.ReturnActivityConfirmDlg, { msg, okFun });
  }

  updateTask(task: Task): void {
    const tasks = this.taskData ?? [];
    const isKnown = tasks.some(({ id }) => id === task.id);
    this.taskData = isKnown ? tasks.map((one) => (one.id === task.id ? task : one)) : [...tasks, task];
    this.emitChange();
    EventCenter.instance.emit(EventType.RETURN_ACTIVITY_TASK_UPDATE);
  }

  onSetGift1Red({ gift }: Packs): void {
    this.stateOf<ReturnPacksState>(tabOf(homecoming, 'larder')!).handlePacks(0, gift);
  }

  onSetGift2Red({ gift }: Packs): void {
    this.stateOf<ReturnPacksState>(tabOf(homecoming, 'larder')!).handlePacks(1, gift);
  }

  /**
   * Requests the open choice. If the player chose just before a connection was lost, that may have reached the server.
   */
  override requestUpdate(): void {
    NetClient.sendMsg(MsgId.C2S_1344);
  }

  /** Opens the dialog with the choice, before everything else that waits for the player except for the guide. */
  private requestServerChoice(): void {
    if (this.startActType) {
      this.startActType = 0;
      EventCenter.instance.emit(EventType.OPEN_HG_ACT);
    }
    const name = DialogName.ReturnActivitySelectDlg;
    if (LayerManager.instance?.isOpened(name)) LayerManager.showDlgById(name, this.openChoice);
    else
      takeTurn('visitor', {
        ...dialogTurn(name, () => this.openChoice),
        key: name,
        endsAt: 0,
        isOver: () => !this.openChoice,
        waitsFor: ['fight', 'death', 'dialog', 'talk', 'feast'],
      });
  }

  private requestState(): void {
    for (const name of [DialogName.ReturnActivitySelectSeverDlg, DialogName.ReturnActivitySelectDlg])
      LayerManager.instance?.closeDlg(name);
    NetClient.sendMsgCallBack(MsgId.C2S_1331, null, (state, code) => {
      if (code !== 0 || !state) return;
      this.startEvent(state.intValue, state.strValue, state.strValue2);
      EventCenter.instance.emit(EventType.OPEN_HG_ACT);
    });
  }
}
