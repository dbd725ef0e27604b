import type { EventProxy } from '../../../core/events/event-proxy';
import { EventType } from '../../../core/events/event-type';
import type { Component } from '../../../engine/component';
import { runTaskCommand } from '../../../hud/quests/run-task-command';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { type RequestSender, sendRequest } from '../../../net/send-request';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { PopManager } from '../../../ui/popups/pop-manager';
import { type RedPoint, RedPointId } from '../../../ui/red-dots/red-point-id';
import { showBoughtPacks } from '../../purchase/on-bought';
import { RechargeManager } from '../../purchase/recharge-manager';
import type { ListContent } from '../lists/lists';
import { ListsState } from '../lists/lists-state';
import { TabState } from '../tab-state';
import { homePackOf, packsOf } from './pack-list';
import type { ReturnActivityManager } from './return-activity-manager';
import { packTables, taskTable } from './tables';
import { tasksOf } from './task-list';

const [CLAIMABLE, MISSED] = [2, 6];
const HAS_FREE_PACK = 1;
/** Index of the list with packs for real money. */
const REAL_MONEY_LIST = 0;
const claimRequestIds = [MsgId.C2S_1338, MsgId.C2S_1337] as const;

/** State of the tab with rewards for the first days after the return. */
export class ReturnSignState extends TabState<'porch', Body<'QDInfo'>> {
  override subscribe(on: EventProxy): void {
    on.handleMessage(MsgId.S2C_1332, (info) => this.updateInfo(info));
  }

  override requestState(): void {
    NetClient.sendMsg(MsgId.C2S_1332);
  }

  override isLit(): boolean {
    return !!this.info?.awards.some(({ state }) => state === CLAIMABLE || state === MISSED);
  }
}

/** State of the tab with tasks. The server sends each change without a request. */
export class ReturnTasksState extends ListsState<'deeds'> {
  contentOf(list: number): ListContent {
    const { taskData = [], severType } = this.manager as ReturnActivityManager;
    const leave = () => LayerManager.instance?.closeDlg(this.manager.feast.hub);
    const tasks = tasksOf(taskTable.all(), taskData, severType, list + 1, (way) => runTaskCommand(way, leave));
    return { tasks, note: 'All Roles on server share progress' };
  }

  claimOrBuy(_list: number, str: string, button: Component, view: RequestSender): void {
    const { awards } = taskTable.get(str)!;
    sendRequest([button, view], MsgId.C2S_1335, { str }, () => PopManager.showRewardPanel([awards]));
  }

  override isLit(dot: RedPoint): boolean {
    const due = ((this.manager as ReturnActivityManager).taskData ?? []).filter(({ status }) => status === CLAIMABLE);
    const list = this.tab.shelves.findIndex((shelf) => RedPointId[shelf!.dot] === dot);
    return due.some(({ id }) => list < 0 || Number(taskTable.get(id)?.type) === list + 1);
  }
}

type Packs = Body<'TuanBenGiftResp'>['gift'];

/** State of the tab with packs. */
export class ReturnPacksState extends ListsState<'larder'> {
  private readonly packs: (Packs | undefined)[] = [];

  override subscribe(on: EventProxy): void {
    for (const [list, answer] of claimRequestIds.entries())
      on.handleMessage(answer, ({ gift }) => this.handlePacks(list, gift));
    showBoughtPacks(
      { on },
      packTables[REAL_MONEY_LIST].all().flatMap(({ giftId }) => giftId || []),
    );
  }

  override requestState(): void {
    for (const list of claimRequestIds.keys()) this.requestList(list);
  }

  override requestList(list: number): void {
    NetClient.sendMsgCallBack(MsgId.C2S_1336, { it: list + 1 }, (answer, code) => {
      if (code === 0 && answer) this.handlePacks(list, answer.gift);
    });
  }

  handlePacks(list: number, packs: Packs): void {
    this.packs[list] = packs;
    this.manager.emitChange();
  }

  contentOf(list: number): ListContent | undefined {
    const isReal = list === REAL_MONEY_LIST;
    const known = this.packs[list] && packsOf(packTables[list]!.all(), this.packs[list], isReal);
    return known && { packs: known.map(homePackOf), note: 'Event shared across all Roles.' };
  }

  claimOrBuy(list: number, str: string, button: Component): void {
    const { awards, currPrice, giftId = '' } = packTables[list]!.get(str)!;
    if (list === REAL_MONEY_LIST && currPrice) RechargeManager.sendRechargeById(giftId, null, button);
    else sendRequest(button, claimRequestIds[list]!, { str }, () => PopManager.showRewardPanel(awards));
  }

  override isLit(dot: RedPoint): boolean {
    const isFree =
      (list: number) =>
      ({ it1, it2 }: Packs[number]) =>
        it2 === HAS_FREE_PACK && packTables[list]!.get(it1)?.currPrice === 0;
    return this.tab.shelves.some(
      (shelf, list) =>
        (dot === RedPointId[shelf!.dot] || dot === RedPointId[this.tab.dot!]) && this.packs[list]?.some(isFree(list)),
    );
  }
}

/** State of the tab that gives back what the player has paid on an old server. */
export class InheritedPaymentsState extends TabState<'attic', Body<'Int3Msg'>> {
  override subscribe(on: EventProxy): void {
    for (const answer of [MsgId.S2C_1349, MsgId.S2C_1350] as const)
      on.handleMessage(answer, (info) => this.updateInfo(info));
    on.addEvent(EventType.RECHARGE_SUCCESS, () => this.manager.isOn && this.requestState());
  }

  override requestState(): void {
    NetClient.sendMsg(MsgId.C2S_1349);
  }

  override isLit(): boolean {
    return (this.info?.it3 ?? 0) > 0;
  }
}
