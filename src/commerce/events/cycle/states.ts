/*
 * Joins the rows of the design tables with what the tavern manager has heard from the server, to
 * give tabs their tasks and red dots. Nothing is cached here: rows and records are read again on
 * each call, so a change in the manager shows as soon as a tab asks again.
 */
import { table } from '../../../core/tables/table';
import type { Component } from '../../../engine/component';
import { taskOfCountedRow } from '../../../hud/tasks/counted-tasks';
import { MsgId } from '../../../net/message-proto';
import { type RequestSender, sendRequest } from '../../../net/send-request';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { PopManager } from '../../../ui/popups/pop-manager';
import { type RedPoint, RedPointId } from '../../../ui/red-dots/red-point-id';
import { compareByState, hasClaimable } from '../../../ui/rewards/gift-state';
import type { Task } from '../../../ui/rewards/task-row';
import { ListsState } from '../lists/lists-state';
import { TabState } from '../tab-state';
import type { GoalRow } from './tables';
import type { XunHuanManager } from './xun-huan-manager';

/** State of a tab with goals. The server sends each change without a request. */
export class GoalsState extends ListsState<'goals'> {
  contentOf(list: number): { tasks: readonly Task[] } {
    const leave = () => LayerManager.instance?.closeDlg(this.manager.feast.hub);
    const tasks = this.rowsOf(list).map((row) => {
      // A goal that the server has not reported yet has no record and counts as status 0 with no
      // progress. The progress is `it2` of the first entry in the record's list.
      const { status = 0, list: [one] = [] } = this.records.get(row.id) ?? {};
      return { ...taskOfCountedRow(row, status, one?.it2 ?? 0, leave), items: row.awards };
    });
    // Sorting in place only touches the new array made by `map`, so the table keeps its order.
    return { tasks: tasks.sort(compareByState) };
  }

  claimOrBuy(list: number, strValue: string, button: Component, view: RequestSender): void {
    // The id must come from a row of this same list, or `find` has nothing to destructure.
    const { awards } = this.rowsOf(list).find(({ id }) => id === strValue)!;
    sendRequest([button, view], MsgId.C2S_651, { intValue: 1, strValue }, () => PopManager.showRewardPanel(awards));
  }

  override isLit(dot: RedPoint): boolean {
    // The dot must belong to a shelf of this tab, as `rowsOf` has no table for −1.
    const list = this.tab.shelves.findIndex((shelf) => RedPointId[shelf.dot] === dot);
    // Goals without a record are dropped by `flatMap`, so they can't light the dot.
    return hasClaimable(this.rowsOf(list).flatMap(({ id }) => this.records.get(id) ?? []));
  }

  private get records(): XunHuanManager['tasks'] {
    return (this.manager as XunHuanManager).tasks;
  }

  private rowsOf(list: number): readonly Readonly<GoalRow>[] {
    return table<GoalRow>(this.tab.shelves[list]!.table).all();
  }
}

export class GameTabState extends TabState<'game'> {
  /** Whether the game can be played for free. */
  override isLit(): boolean {
    return (this.manager as XunHuanManager).isFree(this.tab.game);
  }
}
