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
import { nowInSeconds } from '../windows';
import { homecoming } from './homecoming';
import type { LarderState } from './states';
import { bannerTable, constantTable } from './tables';

declare module '../../../core/events/event-center' {
  interface EventArgs {
    /** Which form of the event the player has, or that it is none. */
    OPEN_HG_ACT: [];
    RETURN_ACTIVITY_TASK_UPDATE: [];
  }
}

type Task = Body<'Accepttask'>;
type Packs = Body<'TuanBenGiftResp'>;

/** The choice that somebody on a new server has; on an old one it is 2. */
export const ON_NEW_SERVER = 1;
/** What he has chosen: to take along what he had, or to go on where he was. */
export const ActType = { HERITAGE: 1, HOMECOMING: 2 } as const;

/** Knows how it is with whoever comes back after a long time. The server decides who that is. */
export class ReturnActivityManager extends FeastManager {
  override readonly feast = homecoming;
  /** In milliseconds of the server's clock. */
  static ACT_endTimer = 0;
  static ACT_DH_endTimer = 0;
  startActType = 0;
  /** How far the server is: by that there are other tasks, and other prizes. */
  severType = 1;
  taskData?: readonly Task[];
  /** 0: there is nothing to choose any more. */
  private choice = 0;

  override _init(): void {
    ReturnActivityManager.ACT_endTimer = 0;
    ReturnActivityManager.ACT_DH_endTimer = 0;
    super._init();
    this.on.hear(MsgId.S2C_1342, (task) => this.updateTask(task));
    this.on.hear(MsgId.S2C_1344, (answer) => {
      const isAsked = this.choice === answer.it && LayerManager.instance?.isOpened(DialogName.ReturnActivitySelectDlg);
      this.choice = answer.it;
      if (!answer.it) this.askState();
      else if (!isAsked) this.letChoose();
    });
    this.on.hear(MsgId.S2C_1351, (info) => {
      this.taskData = info.taskData;
      this.severType = info.serProgress;
      this.tell();
    });
  }

  /** What the login has told. */
  initReturnActivityTask({ hgHuoDongTask, hgSerProgress }: Body<'LoginPlayerExtendRes'>): void {
    this.taskData = hgHuoDongTask;
    this.severType = hgSerProgress;
    this.tell();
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

  /** He has chosen, or had chosen before. */
  begin(type: number, end: string, exchangeEnd: string): void {
    this.choice = 0;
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
    this.tell();
    EventCenter.instance.emit(EventType.RETURN_ACTIVITY_TASK_UPDATE);
  }

  onSetGift1Red({ gift }: Packs): void {
    this.stateOf<LarderState>(tabOf(homecoming, 'larder')!).hearPacks(0, gift);
  }

  onSetGift2Red({ gift }: Packs): void {
    this.stateOf<LarderState>(tabOf(homecoming, 'larder')!).hearPacks(1, gift);
  }

  /** What he has chosen just before a break may have got there. */
  override ask(): void {
    NetClient.sendMsg(MsgId.C2S_1344);
  }

  /** Before everything else that waits for the player; the guide has time. */
  private letChoose(): void {
    if (this.startActType) {
      this.startActType = 0;
      EventCenter.instance.emit(EventType.OPEN_HG_ACT);
    }
    const name = DialogName.ReturnActivitySelectDlg;
    if (LayerManager.instance?.isOpened(name)) LayerManager.showDlgById(name, this.choice);
    else
      takeTurn('visitor', {
        ...dialogTurn(name, () => this.choice),
        key: name,
        endsAt: 0,
        isOver: () => !this.choice,
        waitsFor: ['fight', 'death', 'dialog', 'talk', 'feast'],
      });
  }

  private askState(): void {
    for (const name of [DialogName.ReturnActivitySelectSeverDlg, DialogName.ReturnActivitySelectDlg])
      LayerManager.instance?.closeDlg(name);
    NetClient.sendMsgCallBack(MsgId.C2S_1331, null, (state, code) => {
      if (code !== 0 || !state) return;
      this.begin(state.intValue, state.strValue, state.strValue2);
      EventCenter.instance.emit(EventType.OPEN_HG_ACT);
    });
  }
}
