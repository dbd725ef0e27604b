/*
 * Extends the hours that a character can be AFK through tasks, whose rewards count only once they
 * are claimed. Deeds of the character advance the tasks, ticks push those that have changed, and a
 * claim adds the task's id to a set. The hours are calculated from this set on each call, so no
 * total has to be kept in step. Handlers, events and the command all reach the same state through
 * one lookup by role.
 */
import { TASK_STATUS } from '../../../../src/core/record/quests.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { AfkTimeTaskRow } from '../../../../src/team/hosting/tables.ts';
import { longerTasks } from '../../../tables/afk.ts';
import { constants } from '../../../tables/constants.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { TaskProgress } from '../../quests/task-progress.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';

const NOT_EARNED = addReason(11590, 'Finish this task first.');

/** Tasks with which players extend a character's AFK time. */
class AfkTimeTasks {
  private readonly tasks: readonly TaskProgress<AfkTimeTaskRow>[];
  private readonly claimed = new Set<string>();

  constructor(private readonly role: Role) {
    this.tasks = longerTasks.map((row) => new TaskProgress(row, role));
  }

  /**
   * Starts from the basic time and adds each claimed task. With a basic time of 8 and claimed
   * tasks of 2 and 4, the result is 14; a task that is done but unclaimed adds nothing.
   */
  get hours(): number {
    const claimed = longerTasks.filter(({ id }) => this.claimed.has(id));
    return claimed.reduce((sum, { addTimeLimit }) => sum + addTimeLimit, constants.tuoguanTime);
  }

  countDeed(deed: string): void {
    for (const task of this.tasks) task.countDeed(deed);
  }

  completeByCommand(word: string): void {
    for (const task of this.tasks) if (word === 'all' || word === task.row.id) task.completeByCommand();
  }

  sendChanges(now: number): void {
    for (const task of this.tasks)
      if (task.checkChanged()) this.role.player?.push(MsgId.S2C_411, this.describeTask(task, now));
  }

  /**
   * An unknown id, an unfinished task and a second claim are all refused with the same reason, so
   * a task can't add its hours twice.
   */
  claim(id: string): void {
    const task = this.tasks.find(({ row }) => row.id === id);
    if (!task?.isDone || this.claimed.has(id)) refuse(NOT_EARNED);
    this.claimed.add(id);
  }

  describe = (now: number) => this.tasks.map((task) => this.describeTask(task, now));

  /**
   * The progress knows nothing of claims, so the status is replaced here for claimed tasks.
   */
  private describeTask(task: TaskProgress<AfkTimeTaskRow>, now: number) {
    const told = task.describe(now);
    return this.claimed.has(told.id) ? { ...told, status: TASK_STATUS.TASK_STATE_PASSED } : told;
  }
}

const afkTimeTasksOf = oneForEach((role: Role) => new AfkTimeTasks(role));

/** Returns the hours that a character can be AFK at a time. */
export const maxAfkHours = (role: Role): number => afkTimeTasksOf(role).hours;

// Deeds count only while the role has a player.
characterEvents.performsAction.add('hosting', (role, deed) => {
  if (role.player) afkTimeTasksOf(role).countDeed(deed);
});
characterEvents.ticks.add('hosting', (role) => afkTimeTasksOf(role).sendChanges(Date.now()));

on(MsgId.C2S_410, ({ role }) => ({ robotTask: afkTimeTasksOf(role).describe(Date.now()) }));

on(MsgId.C2S_412, ({ role }, { str }) => {
  afkTimeTasksOf(role).claim(str);
  return { str };
});

// Completes tasks without claiming them, so the hours don't change until the player claims.
// Without a word, all tasks are completed.
addWorldCommand('hosttask', 'Longer hosting', 'A task such as tg01, or "all", is done', ({ role }, [word = 'all']) =>
  afkTimeTasksOf(role).completeByCommand(word),
);
