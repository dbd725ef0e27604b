import type { EventProxy } from '../../../core/events/event-proxy';
import { table } from '../../../core/tables/table';
import type { Component } from '../../../engine/component';
import { type Asker, ask } from '../../../net/ask';
import type { Body } from '../../../net/bodies';
import { NetClient } from '../../../net/net-client';
import { PopManager } from '../../../ui/popups/pop-manager';
import { type RedPoint, RedPointId } from '../../../ui/red-dots/red-point-id';
import { hasClaimable } from '../../../ui/rewards/gift-state';
import { thankForPacks } from '../../purchase/on-bought';
import { RechargeManager } from '../../purchase/recharge-manager';
import { Place } from '../feast';
import type { Content } from '../lists/lists';
import { ListsState } from '../lists/lists-state';
import { countsOf, type Offer, offersOf } from '../offer-list';
import type { FeastPackRow, FeastTaskRow } from '../tables';
import { packOf } from './pack-of';
import { shownTasks } from './task-list';

/** An offer that is free, and still there. */
const FREE = 2;
/** The third list is one of tasks. */
const TASKS = 2;

export class PackState extends ListsState<'packs'> {
  /** Of each list, how often he has had its packs. */
  readonly counts: (ReadonlyMap<string, number> | undefined)[] = [];
  /** Deeds that bring packs. */
  private tasks: readonly Body<'Accepttask'>[] = [];
  private readonly shared = this.tab.shelves.map((_, list) => this.sharedAt(Place.PACKS + list));

  override follow(on: EventProxy): void {
    const { shelves } = this.tab;
    const packs = shelves.slice(0, TASKS).flatMap((shelf) => table<FeastPackRow>(shelf!.table).all());
    thankForPacks(
      { on },
      packs.flatMap(({ giftId }) => giftId || []),
    );
    const deeds = shelves[TASKS];
    if (!deeds) return;
    on.hear(deeds.list, ({ robotTask }) => this.hearTasks(robotTask));
    on.hear(deeds.change, (task) => this.hearTasks(this.tasks.map((one) => (one.id === task.id ? task : one))));
  }

  override ask(): void {
    for (const list of this.tab.shelves.keys()) this.askList(list);
  }

  override askList(list: number): void {
    const { state, shelves } = this.tab;
    if (list === TASKS) NetClient.sendMsg(shelves[TASKS]!.list);
    else if (state)
      NetClient.sendMsgCallBack(state, { it: list }, (answer, code) => {
        if (code === 0 && answer) this.hearCounts(list, answer.list);
      });
    else this.shared[list]?.ask(({ huodongdata }) => this.hearCounts(list, huodongdata));
  }

  contentOf(list: number): Content | undefined {
    const { table: name } = this.tab.shelves[list]!;
    if (list === TASKS) return shownTasks(table<FeastTaskRow>(name).all(), this.tasks, this.tab.shelves[TASKS]!.hint);
    return this.counts[list] && { packs: this.offersIn(list).map(packOf) };
  }

  take(list: number, id: string, button: Component, view: Asker): void {
    const { claim, take, shelves } = this.tab;
    if (list === TASKS) {
      this.claimTask(id, [button, view]);
      return;
    }
    const { giftId, awards } = table<FeastPackRow>(shelves[list]!.table).get(id)!;
    const thank = () => {
      PopManager.showRewardPanel(awards);
      this.askList(list);
    };
    if (giftId) RechargeManager.sendRechargeById(giftId, null, button);
    else if (take) ask([button, view], take, { intValue: 1, strValue: id }, thank);
    else if (claim) ask([button, view], claim, { intValue: list, strValue: id }, thank);
    else this.shared[list]?.claim(button, id, 1, thank);
  }

  override isLit(dot: RedPoint): boolean {
    const list = this.listOf(dot);
    if (list === TASKS) return hasClaimable(this.tasks);
    return this.offersIn(list).some(({ status }) => status === FREE);
  }

  override isTold(dot: RedPoint): boolean | undefined {
    return this.shared[this.listOf(dot)]?.isLit;
  }

  private claimTask(strValue: string, askers: readonly Asker[]): void {
    const { table: name, reward } = this.tab.shelves[TASKS]!;
    const { awards, whetherCirculate: intValue } = table<FeastTaskRow>(name).get(strValue)!;
    ask(askers, reward, { intValue, strValue }, () => PopManager.showRewardPanel(awards));
  }

  private offersIn(list: number): Offer<FeastPackRow>[] {
    return offersOf(table<FeastPackRow>(this.tab.shelves[list]!.table).all(), this.counts[list] ?? new Map());
  }

  private listOf(dot: RedPoint): number {
    return this.tab.shelves.findIndex((shelf) => RedPointId[shelf!.dot] === dot);
  }

  private hearCounts(list: number, counts: Parameters<typeof countsOf>[0]): void {
    this.counts[list] = countsOf(counts);
    this.manager.tell();
  }

  private hearTasks(tasks: readonly Body<'Accepttask'>[]): void {
    this.tasks = tasks;
    this.manager.tell();
  }
}
