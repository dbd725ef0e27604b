/*
 * Keeps the weekly tasks of the valley in one list per account and pays for them. Deeds told
 * through characterEvents advance the tasks, and each task that has changed is pushed to the
 * characters of the account. Requests from players list the tasks or claim one. At the end of the
 * week, rewards that nobody has claimed are mailed, and the list starts anew.
 */
import { TASK_STATUS } from '../../../../src/core/record/quests.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { ValleyTaskRow } from '../../../../src/pvp/battlefront/tables.ts';
import { valleyTasks } from '../../../tables/battlegrounds.ts';
import { award } from '../../characters/awards.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, oneForFamily } from '../../growth/account.ts';
import { TaskProgress } from '../../quests/task-progress.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf } from '../../server/periods.ts';
import type { Player } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { mailReceivers, sendLeftovers } from '../../social/leftovers.ts';

const NOT_DONE = addReason(11970, 'Finish this task first.');

/** The weekly tasks of the battleground "valley", which all characters of an account share. */
class ValleyTaskList {
  private tasks: readonly TaskProgress<ValleyTaskRow>[] = [];
  /**
   * Holds row ids, not task objects. The list has to be cleared with every new week, as the new
   * tasks come from the same rows.
   */
  private readonly claimed = new Set<string>();

  startWeek(role: Role): void {
    this.tasks = valleyTasks.map((row) => new TaskProgress(row, role));
    this.claimed.clear();
  }

  /**
   * An empty list means that no week has started yet, so the first access starts one.
   */
  private tasksFor(role: Role): readonly TaskProgress<ValleyTaskRow>[] {
    if (!this.tasks.length) this.startWeek(role);
    return this.tasks;
  }

  /**
   * Tells every character of the family, because they share the progress. Without a family, only
   * the acting role is told.
   */
  countDeed(role: Role, deed: string): void {
    for (const task of this.tasksFor(role)) {
      task.countDeed(deed);
      if (task.checkChanged())
        for (const one of familyOf(role) ?? [role]) one.player?.push(MsgId.S2C_1142, this.describe(task));
    }
  }

  describeAll(role: Role) {
    return { robotTask: this.tasksFor(role).map((task) => this.describe(task)) };
  }

  claim(player: Player, id: string): void {
    const task = this.tasksFor(player.role).find(({ row }) => row.id === id);
    // An unknown id, an unfinished task and a second claim are all refused with the same reason.
    if (!task?.isDone || this.claimed.has(id)) refuse(NOT_DONE);
    this.claimed.add(id);
    award(player, task.row.awards);
  }

  /** Marks all finished tasks as claimed, and returns their rewards. */
  claimAll(role: Role): ValleyTaskRow['awards'] {
    const due = this.tasksFor(role).filter(({ isDone, row }) => isDone && !this.claimed.has(row.id));
    for (const { row } of due) this.claimed.add(row.id);
    return due.flatMap(({ row }) => row.awards);
  }

  /**
   * A claimed task is still done for its TaskProgress, so the status is replaced here.
   */
  private describe(task: TaskProgress<ValleyTaskRow>) {
    const told = task.describe(Date.now());
    return this.claimed.has(task.row.id) ? { ...told, status: TASK_STATUS.TASK_STATE_PASSED } : told;
  }
}

const valleyTasksOf = oneForFamily(() => new ValleyTaskList());

characterEvents.performsAction.add('valley', (role, deed) => {
  // Deeds of characters without a player don't count.
  if (role.player) valleyTasksOf(role).countDeed(role, deed);
});

on(MsgId.C2S_1141, ({ role }) => valleyTasksOf(role).describeAll(role));
on(MsgId.C2S_1143, (player, { str }) => {
  valleyTasksOf(player.role).claim(player, str);
  return { str };
});

const letter = {
  sender: 'Quartermaster of the Valley',
  title: 'Your work in the valley',
  text: 'It was well done, and you have never asked for your pay. So I bring it.',
};

atEndOf('week', 'work in the valley', () => {
  // claimAll has to run before startWeek, which drops the finished tasks. If two receivers share a
  // list, the first gets the rewards and the second finds the list already restarted.
  for (const role of mailReceivers()) {
    const book = valleyTasksOf(role);
    sendLeftovers(role, letter, book.claimAll(role));
    book.startWeek(role);
  }
});
