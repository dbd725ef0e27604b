import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { Singleton } from '../../../core/start/singleton';
import { SvrTimeUtils } from '../../../core/time/svr-time-utils';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { type RedPoint, RedPointId } from '../../../ui/red-dots/red-point-id';
import { RedPointManager } from '../../../ui/red-dots/red-point-manager';
import { dialogTurn, takeTurn } from '../../../ui/turns/turns';
import { thankForPacks } from '../../purchase/on-bought';
import { bannerTable, constantTable, packTables, taskTable } from './tables';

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

const [CLAIMABLE, MISSED] = [2, 6];
const HAS_FREE = 1;
const taskDots = [RedPointId.HGAct_task_1, RedPointId.HGAct_task_2, RedPointId.HGAct_task_3];
/** By the type of the packs. */
const packDots = { 1: RedPointId.HGAct_gifit_2, 2: RedPointId.HGAct_gifit_1 } as const;

/** Knows how it is with whoever comes back after a long time. The server decides who that is. */
export class ReturnActivityManager extends Singleton {
  /** In milliseconds of the server's clock. */
  static ACT_endTimer = 0;
  static ACT_DH_endTimer = 0;
  startActType = 0;
  /** How far the server is: by that there are other tasks, and other prizes. */
  severType = 1;
  taskData?: readonly Task[];
  private readonly lit = new Set<RedPoint>();
  /** 0: there is nothing to choose any more. */
  private choice = 0;

  override _init(): void {
    ReturnActivityManager.ACT_endTimer = 0;
    ReturnActivityManager.ACT_DH_endTimer = 0;
    this.on.hear(MsgId.S2C_1342, (task) => this.updateTask(task));
    this.on.addEvent(MsgId.S2C_1332, (code, info) => {
      if (code === 0 && info)
        this.light(
          RedPointId.HGAct_signed,
          info.awards.some(({ state }) => state === CLAIMABLE || state === MISSED),
        );
    });
    this.on.hear(MsgId.S2C_1337, (packs) => this.onSetGift2Red(packs));
    this.on.hear(MsgId.S2C_1338, (packs) => this.onSetGift1Red(packs));
    this.on.hear(MsgId.S2C_1350, (crystals) => this.onCrystals(crystals));
    this.on.hear(MsgId.S2C_1344, (answer) => {
      const isAsked = this.choice === answer.it && LayerManager.instance?.isOpened(DialogName.ReturnActivitySelectDlg);
      this.choice = answer.it;
      if (!answer.it) this.askState();
      else if (!isAsked) this.letChoose();
    });
    this.on.hear(MsgId.S2C_1351, (info) => {
      this.taskData = info.taskData;
      this.severType = info.serProgress;
    });
    const packs = packTables[0].all().flatMap(({ giftId }) => giftId || []);
    thankForPacks(this, packs);
    // What was chosen just before may have got there.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.ask());
    this.ask();
  }

  /** What the login has told. */
  initReturnActivityTask({ hgHuoDongTask, hgSerProgress }: Body<'LoginPlayerExtendRes'>): void {
    this.taskData = hgHuoDongTask;
    this.severType = hgSerProgress;
  }

  get isOver(): boolean {
    return ReturnActivityManager.ACT_endTimer <= SvrTimeUtils.svrCurTime;
  }

  /** He has chosen, or had chosen before. */
  begin(type: number, end: string, exchangeEnd: string): void {
    this.choice = 0;
    this.startActType = type;
    ReturnActivityManager.ACT_endTimer = Number(end);
    ReturnActivityManager.ACT_DH_endTimer = Number(exchangeEnd);
  }

  checkRedPoint(id: RedPoint): boolean {
    if (id === RedPointId.HGAct_gifit) return Object.values(packDots).some((dot) => this.lit.has(dot));
    return this.lit.has(id);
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
    const due = this.taskData.filter(({ status }) => status === CLAIMABLE);
    const types = due.map(({ id }) => Number(taskTable.get(id)?.type));
    for (const [i, dot] of taskDots.entries()) this.set(dot, types.includes(i + 1));
    this.light(RedPointId.HGAct_task, due.length > 0);
    EventCenter.instance.emit(EventType.RETURN_ACTIVITY_TASK_UPDATE);
  }

  onSetGift1Red(packs: Packs): void {
    this.lookForGift(1, packs);
  }

  onSetGift2Red(packs: Packs): void {
    this.lookForGift(2, packs);
  }

  private ask(): void {
    for (const it of [1, 2] as const)
      NetClient.sendMsgCallBack(MsgId.C2S_1336, { it }, (packs, code) => {
        if (code === 0 && packs) this.lookForGift(it, packs);
      });
    NetClient.sendMsg(MsgId.C2S_1344);
    NetClient.sendMsgCallBack(MsgId.C2S_1349, null, (crystals, code) => {
      if (code === 0 && crystals) this.onCrystals(crystals);
    });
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
      NetClient.sendMsgCallBack(MsgId.C2S_1340, null, (exchange, refusal) => {
        if (refusal === 0 && exchange) this.light(RedPointId.HGAct_DH, exchange.ydAllcount > 0 && this.isOver);
      });
      EventCenter.instance.emit(EventType.OPEN_HG_ACT);
    });
  }

  private onCrystals({ it3 }: Body<'Int3Msg'>): void {
    this.light(RedPointId.HGAct_YJ, it3 > 0);
  }

  private lookForGift(type: 1 | 2, { gift }: Packs): void {
    const isFree = ({ it1, it2 }: Packs['gift'][number]) =>
      it2 === HAS_FREE && packTables[type - 1]!.get(it1)?.currPrice === 0;
    this.light(packDots[type], gift.some(isFree));
  }

  private light(dot: RedPoint, isLit: boolean): void {
    this.set(dot, isLit);
    RedPointManager.run('checkReturnActRed');
  }

  private set(dot: RedPoint, isLit: boolean): void {
    if (isLit) this.lit.add(dot);
    else this.lit.delete(dot);
  }
}
