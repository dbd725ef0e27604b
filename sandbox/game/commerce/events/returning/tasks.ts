/*
 * Keeps one task book for each homecoming event and links it to the game. returnTasksOf builds the
 * book on first use and stores it under the Homecoming object, so progress and claims are shared
 * by whoever reaches that object. Deeds of a character raise the open tasks and push those that
 * changed. A claim request pays a finished task once, and the listener for unclaimed rewards
 * collects what was finished but not fetched.
 */
import { TASK_STATUS } from '../../../../../src/core/record/quests.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { returnTasks } from '../../../../tables/returning.ts';
import { award } from '../../../characters/awards.ts';
import { characterEvents } from '../../../characters/events.ts';
import type { Role } from '../../../characters/role.ts';
import { TaskProgress } from '../../../quests/task-progress.ts';
import { svrTime } from '../../../server/clock.ts';
import { on } from '../../../server/handlers.ts';
import { refuse } from '../../../server/refusals.ts';
import { NOT_DUE } from '../event-book.ts';
import { Choice, checkHomecoming, type Homecoming, homecomingOf, unclaimedReturnRewards } from './homecoming.ts';
import { returnListeners } from './listeners.ts';

const taskRows = returnTasks.map((row) => ({ ...row, id: row.ID }));
type Task = TaskProgress<(typeof taskRows)[number]>;

/** Tasks of a returning account on one server, for all its characters together. */
class ReturnTasks {
  /**
   * Row ids of paid tasks. The task itself doesn't know that it was paid, so describe and the
   * claims must look here.
   */
  readonly claimed = new Set<string>();
  private readonly tasks: readonly Task[];

  constructor(
    private readonly home: Homecoming,
    role: Role,
  ) {
    // Each row gets its progress object here, whatever its serProgress is. openTasks then picks by
    // the current progress at each reading.
    this.tasks = taskRows.map((row) => new TaskProgress(row, role));
  }

  /** Tasks for a server with this progress. */
  get openTasks(): readonly Task[] {
    return this.tasks.filter(({ row }) => row.serProgress === this.home.progress);
  }

  describe(task: Task) {
    const said = task.describe(svrTime());
    return this.claimed.has(task.row.id) ? { ...said, status: TASK_STATUS.TASK_STATE_PASSED } : said;
  }

  completeByOrder(): void {
    for (const task of this.openTasks) task.completeByCommand();
  }

  get all() {
    return this.openTasks.map((task) => this.describe(task));
  }
}

const tasksByEvent = new WeakMap<Homecoming, ReturnTasks>();
/**
 * Gives undefined without a homecoming, after another choice, or when the event isn't on. Callers
 * treat that as an empty list.
 */
export function returnTasksOf(role: Role): ReturnTasks | undefined {
  const home = homecomingOf(role);
  if (home?.choice !== Choice.HOMECOMING || !home.isOn) return undefined;
  const book = tasksByEvent.get(home) ?? new ReturnTasks(home, role);
  tasksByEvent.set(home, book);
  return book;
}

characterEvents.performsAction.add('homecoming', (role, deed) => {
  const book = role.player && returnTasksOf(role);
  if (!book) return;
  for (const task of book.openTasks) {
    task.countDeed(deed);
    // A claimed task is still counted and checked, but no longer reported to the client.
    if (task.checkChanged() && !book.claimed.has(task.row.id)) role.player?.push(MsgId.S2C_1342, book.describe(task));
  }
});

characterEvents.enters.add('homecoming tasks', (role) => {
  const hgHuoDongTask = returnTasksOf(role)?.all ?? [];
  role.extension = { ...role.extension, hgHuoDongTask, hgSerProgress: homecomingOf(role)?.progress ?? 1 };
});

/** Sends the list of all tasks. Red dots are only updated by a message about a task, which follows. */
export function sendTasks(role: Role): void {
  const taskData = returnTasksOf(role)?.all ?? [];
  role.player?.push(MsgId.S2C_1351, { taskData, serProgress: homecomingOf(role)?.progress ?? 1 });
  const [task] = taskData;
  if (task) role.player?.push(MsgId.S2C_1342, task);
}
returnListeners.add('tasks', sendTasks);

on(MsgId.C2S_1335, (player, { str }) => {
  const { role } = player;
  checkHomecoming(role);
  const book = returnTasksOf(role)!;
  const task = book.openTasks.find(({ row }) => row.id === str);
  if (!task?.isDone || book.claimed.has(str)) refuse(NOT_DUE);
  award(player, [task.row.awards]);
  // Marked only after award has returned, so an award that throws leaves the task claimable.
  book.claimed.add(str);
  player.push(MsgId.S2C_1342, book.describe(task));
  return { str };
});

unclaimedReturnRewards.add('tasks', (home) => {
  // Reads the map directly, because returnTasksOf gives nothing for an event that isn't on. An
  // event without a book yields an empty list.
  const book = tasksByEvent.get(home);
  const done = book?.openTasks.filter(({ isDone, row }) => isDone && !book.claimed.has(row.id)) ?? [];
  // Marking the tasks here means that a second call returns nothing.
  for (const { row } of done) book!.claimed.add(row.id);
  return done.map(({ row }) => row.awards);
});
