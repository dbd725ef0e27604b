/*
 * Answers questions about the character's quests from three collections in
 * `GlobalData.playerData`: active records, acceptable rows and finished ids. The collections are
 * read anew at every query, so results follow their current state. Active records carry their
 * table row as `config`, while finished ids must first be looked up in the quest table. Both are
 * thus filtered by the same type check, and the sorting helpers accept records and rows alike.
 */
import { GlobalData } from '../../core/record/global-data';
import { TASK_STATUS, TASK_TYPE, type TaskRecord, type TaskRow } from '../../core/record/quests';
import { Singleton } from '../../core/start/singleton';
import { firstChargeTable, taskTable, trainingTable } from './task-tables';

const { TASK_MAINLINE, TASK_BRANCH } = TASK_TYPE;

/** Quest at an NPC. Type 1: active, to be handed in there. Type 2: available there. */
export type NpcTask = { type: 1; task: TaskRecord } | { type: 2; task: TaskRow };

/**
 * Either limit is enough, and 0 or a missing value counts as none. The sorting below looks at
 * `reTaksTimes` alone, so a quest with just `weekReTaks` is repeatable but isn't moved to the end.
 */
export const isRepeatable = ({ reTaksTimes, weekReTaks }: Partial<TaskRow>): boolean => !!(reTaksTimes || weekReTaks);

const compareByOrder = (a: TaskRow, b: TaskRow): number => a.order - b.order;

/** Quests of the character: active, available and finished ones. */
export class TaskStore extends Singleton {
  static getTaskById(id: string): TaskRecord | null {
    return GlobalData.playerData.tasks.get(id) ?? null;
  }

  static hasTask(id: string): boolean {
    return GlobalData.playerData.tasks.has(id);
  }

  static getAcceptableTask(id: string): TaskRow | null {
    return GlobalData.playerData.acceptabletasks.get(id) ?? null;
  }

  static hasFinishTask(id: string): boolean {
    return GlobalData.playerData.finishTaskList.has(id);
  }

  static removeFinishTask(id: string): void {
    GlobalData.playerData.finishTaskList.delete(id);
  }

  /** Status of a quest. `undefined`: the quest can't be accepted yet. */
  static getTaskStatus(id: string): number | undefined {
    const { tasks, acceptabletasks } = GlobalData.playerData;
    // The order decides for a quest that is in several collections: an active one reports its live
    // status even if it was finished before, and a finished one counts as passed even if it can be
    // accepted again.
    const task = tasks.get(id);
    if (task) return task.status;
    if (TaskStore.hasFinishTask(id)) return TASK_STATUS.TASK_STATE_PASSED;
    return acceptabletasks.has(id) ? TASK_STATUS.TASK_STATE_CAN_ACCEPT : undefined;
  }

  static getTaskConfigById(id: string): TaskRow | undefined {
    return taskTable.get(id);
  }

  static getMainTask(): TaskRecord | null {
    return TaskStore.getAllTaskByType(TASK_MAINLINE)[0] ?? null;
  }

  static getAllTaskByType(type: number, subType?: number): TaskRecord[] {
    return [...GlobalData.playerData.tasks.values()].filter(({ config }) => isOfType(config, type, subType));
  }

  static hasTaskByType(type: number): boolean {
    return TaskStore.getAllTaskByType(type).length > 0;
  }

  static getAllFinishTaskByType(type: number, subType?: number, sortsByQuality = false): TaskRow[] {
    // The filter returns a new array, so sorting it in place, here or in a caller, leaves the
    // player's data alone.
    const rows = finishedRows().filter((row) => isOfType(row, type, subType));
    return sortsByQuality ? rows.sort((a, b) => a.quality - b.quality) : rows;
  }

  /** Returns the last finished main quest of the story. */
  static getLastFinishMainTaskCfg(): TaskRow | null {
    // "Last" means the highest `order`, not the latest in time: orders 10, 30 and 20 give the
    // quest with 30.
    return TaskStore.getAllFinishTaskByType(TASK_MAINLINE).sort(compareByOrder).at(-1) ?? null;
  }

  static getAcceptableMainTask(): TaskRow | null {
    return acceptableRows().find(({ type }) => type === TASK_MAINLINE) ?? null;
  }

  static getAcceptableBranchTask(): TaskRow | null {
    const rows = TaskStore.mainTaskUISort(acceptableRows());
    // Quests with `reTaksTimes` are never returned, even if no other branch quest is left.
    return rows.find(({ type, reTaksTimes }) => type === TASK_BRANCH && !reTaksTimes) ?? null;
  }

  static getNpcTask(npcId: string): NpcTask[] {
    const { tasks } = GlobalData.playerData;
    // The status isn't checked, so a quest still in progress is listed too. Those to hand in come
    // before those to take.
    const toHandIn = [...tasks.values()].filter(({ config }) => config.relayNpcId === npcId);
    const toTake = acceptableRows().filter(({ acceptNpcId }) => acceptNpcId === npcId);
    return [
      ...toHandIn.map((task): NpcTask => ({ type: 1, task })),
      ...toTake.map((task): NpcTask => ({ type: 2, task })),
    ];
  }

  /** Whether the tracker has a row for quests of this type. */
  static checkTaskShow(type: number): boolean {
    return type === TASK_MAINLINE || type === TASK_BRANCH;
  }

  /** Returns the hardest quest of the training ground that the character has, or can accept. */
  static getTuiJianTaskConfig(): { id: string } | undefined {
    const { tasks, acceptabletasks } = GlobalData.playerData;
    // Searches from the end, which gives the hardest quest only while the table is sorted from
    // easy to hard. With the first row active and the second acceptable, the second wins.
    return trainingTable.all().findLast(({ id }) => tasks.has(id) || acceptabletasks.has(id));
  }

  static isHaveShouChongTipTask(id: string): boolean {
    // Only pairs of kind '2' count. Without the row the list is empty, and the answer is false.
    const relations = firstChargeTable.get('tishi001')?.relayRelation ?? [];
    return relations.some(([kind, taskId]) => kind === '2' && taskId === id);
  }

  // Sorting

  /** Sorts quests that repeat every day last. */
  static mainTaskUISort(rows: readonly TaskRow[]): TaskRow[] {
    return repeatedLast(rows, (row) => row);
  }

  /** Same as `mainTaskUISort`, for entries that begin with a quest. */
  static moveRepeatToEnd<Entry extends readonly [TaskRecord | TaskRow, ...unknown[]]>(
    entries: readonly Entry[],
  ): Entry[] {
    // Just active records have a `config`; an available quest is itself the row.
    return repeatedLast(entries, ([task]) => ('config' in task ? task.config : task));
  }
}

/**
 * Leaving out `subType` matches every subtype. The comparison with undefined keeps 0 usable as a
 * subtype of its own.
 */
const isOfType = (row: Partial<TaskRow>, type: number, subType?: number): boolean =>
  row.type === type && (subType === undefined || row.subType === subType);

/** Available quests, without those that the table doesn't know. */
export const acceptableRows = (): TaskRow[] =>
  [...GlobalData.playerData.acceptabletasks.values()].filter((row) => row !== undefined);

/**
 * Ids that the quest table doesn't know are dropped, so the result can be shorter than the list of
 * finished quests.
 */
const finishedRows = (): TaskRow[] =>
  [...GlobalData.playerData.finishTaskList.keys()].map((id) => taskTable.get(id)).filter((row) => row !== undefined);

/**
 * Splits instead of sorting, so both groups keep their relative order: a, R1, b, R2 becomes a, b,
 * R1, R2. The result is a new array, and `entries` stays as it was.
 */
function repeatedLast<Entry>(entries: readonly Entry[], rowOf: (entry: Entry) => Partial<TaskRow>): Entry[] {
  const isRepeated = (entry: Entry) => !!rowOf(entry).reTaksTimes;
  return [...entries.filter((entry) => !isRepeated(entry)), ...entries.filter(isRepeated)];
}
