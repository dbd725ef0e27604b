/*
 * Holds what the player has bought and earned in an event's lists of packs, and carries out claims
 * and purchases. Lists 0 and 1 hold packs, and list 2 holds tasks. `requestList` asks the server,
 * and the answers end in `handleCounts` or `handleTasks`, which store the data and emit a change
 * of the manager. `contentOf` and `isLit` combine this data with the tables. A tab without
 * messages of its own falls back on the shared tabs.
 */
import type { EventProxy } from '../../../core/events/event-proxy';
import { table } from '../../../core/tables/table';
import type { Component } from '../../../engine/component';
import type { Body } from '../../../net/bodies';
import { NetClient } from '../../../net/net-client';
import { type RequestSender, sendRequest } from '../../../net/send-request';
import { PopManager } from '../../../ui/popups/pop-manager';
import { type RedPoint, RedPointId } from '../../../ui/red-dots/red-point-id';
import { hasClaimable } from '../../../ui/rewards/gift-state';
import { showBoughtPacks } from '../../purchase/on-bought';
import { RechargeManager } from '../../purchase/recharge-manager';
import { TabNumber } from '../feast';
import type { ListContent } from '../lists/lists';
import { ListsState } from '../lists/lists-state';
import { countsOf, type Offer, offersOf } from '../offer-list';
import type { FeastPackRow, FeastTaskRow } from '../tables';
import { packOf } from './pack-of';
import { shownTasks } from './task-list';

/** Status of free offers that are still available. */
const STATUS_FREE = 2;
/** Index of the list with tasks. */
const TASK_LIST = 2;

export class PackState extends ListsState<'packs'> {
  /** Number of purchases of each pack, for each list. */
  readonly counts: (ReadonlyMap<string, number> | undefined)[] = [];
  /** Tasks that have packs as rewards. */
  private tasks: readonly Body<'Accepttask'>[] = [];
  /**
   * The initializer reads `this.tab`, so the base constructor must have set it. The index is that
   * of the list: list 1 uses tab number PACKS + 1.
   */
  private readonly shared = this.tab.shelves.map((_, list) => this.sharedTabAt(TabNumber.PACKS + list));

  override subscribe(on: EventProxy): void {
    const { shelves } = this.tab;
    // The task list is cut off because its table holds tasks, not packs. Packs with no `giftId`
    // then drop out of the ids.
    const packs = shelves.slice(0, TASK_LIST).flatMap((shelf) => table<FeastPackRow>(shelf!.table).all());
    showBoughtPacks(
      { on },
      packs.flatMap(({ giftId }) => giftId || []),
    );
    const deeds = shelves[TASK_LIST];
    if (!deeds) return;
    on.handleMessage(deeds.list, ({ robotTask }) => this.handleTasks(robotTask));
    // This message carries a single task. It replaces the record with the same id in a new array,
    // and an unknown id adds nothing.
    on.handleMessage(deeds.change, (task) =>
      this.handleTasks(this.tasks.map((one) => (one.id === task.id ? task : one))),
    );
  }

  override requestState(): void {
    for (const list of this.tab.shelves.keys()) this.requestList(list);
  }

  override requestList(list: number): void {
    const { state, shelves } = this.tab;
    if (list === TASK_LIST) NetClient.sendMsg(shelves[TASK_LIST]!.list);
    else if (state)
      NetClient.sendMsgCallBack(state, { it: list }, (answer, code) => {
        // A failed answer leaves the old counts in place.
        if (code === 0 && answer) this.handleCounts(list, answer.list);
      });
    else this.shared[list]?.requestState(({ huodongdata }) => this.handleCounts(list, huodongdata));
  }

  contentOf(list: number): ListContent | undefined {
    const { table: name } = this.tab.shelves[list]!;
    if (list === TASK_LIST)
      return shownTasks(table<FeastTaskRow>(name).all(), this.tasks, this.tab.shelves[TASK_LIST]!.hint);
    // Stays undefined until the counts of the list have arrived, so missing counts aren't shown as
    // zero purchases.
    return this.counts[list] && { packs: this.offersIn(list).map(packOf) };
  }

  claimOrBuy(list: number, id: string, button: Component, view: RequestSender): void {
    const { claim, take, shelves } = this.tab;
    if (list === TASK_LIST) {
      this.claimTask(id, [button, view]);
      return;
    }
    // The first way that exists wins: `giftId`, `take`, `claim`, then the shared tab. `thank`
    // isn't passed to a purchase by `giftId`; those ids were handed to `showBoughtPacks` in
    // `subscribe`.
    const { giftId, awards } = table<FeastPackRow>(shelves[list]!.table).get(id)!;
    const thank = () => {
      PopManager.showRewardPanel(awards);
      this.requestList(list);
    };
    if (giftId) RechargeManager.sendRechargeById(giftId, null, button);
    else if (take) sendRequest([button, view], take, { intValue: 1, strValue: id }, thank);
    else if (claim) sendRequest([button, view], claim, { intValue: list, strValue: id }, thank);
    else this.shared[list]?.claim(button, id, 1, thank);
  }

  override isLit(dot: RedPoint): boolean {
    const list = this.listOfDot(dot);
    if (list === TASK_LIST) return hasClaimable(this.tasks);
    return this.offersIn(list).some(({ status }) => status === STATUS_FREE);
  }

  override litByServer(dot: RedPoint): boolean | undefined {
    return this.shared[this.listOfDot(dot)]?.isLit;
  }

  private claimTask(strValue: string, askers: readonly RequestSender[]): void {
    const { table: name, reward } = this.tab.shelves[TASK_LIST]!;
    // Here `intValue` isn't the index of a list as for `claim`, but the row's `whetherCirculate`,
    // which is 1 for a repeatable task.
    const { awards, whetherCirculate: intValue } = table<FeastTaskRow>(name).get(strValue)!;
    sendRequest(askers, reward, { intValue, strValue }, () => PopManager.showRewardPanel(awards));
  }

  private offersIn(list: number): Offer<FeastPackRow>[] {
    // `isLit` can ask before the counts have arrived; the empty map then stands for no purchases.
    return offersOf(table<FeastPackRow>(this.tab.shelves[list]!.table).all(), this.counts[list] ?? new Map());
  }

  private listOfDot(dot: RedPoint): number {
    // Gives -1 for a dot that belongs to no shelf, so `isLit` must only get dots of this tab.
    return this.tab.shelves.findIndex((shelf) => RedPointId[shelf!.dot] === dot);
  }

  private handleCounts(list: number, counts: Parameters<typeof countsOf>[0]): void {
    this.counts[list] = countsOf(counts);
    this.manager.emitChange();
  }

  private handleTasks(tasks: readonly Body<'Accepttask'>[]): void {
    this.tasks = tasks;
    this.manager.emitChange();
  }
}
