/*
 * Keeps a character's mentor tasks, from counting deeds to claiming rewards and telling the
 * client. Which tasks are open depends on the level and, for the last identity, on how many others
 * are active, and an identity becomes active by claiming its own task. Claims therefore feed back
 * into what is unlocked, and this is worked out anew each time instead of being stored. Only the
 * number of open tasks is remembered, so that a tick can notice when it changes. Entering and
 * reconnecting describe all tasks afresh.
 */
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { TASK_STATUS } from '../../../../src/core/record/quests.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { type MentorTaskRow, rewardGroup } from '../../../../src/team/mentors/tables.ts';
import { identities, mentorTasks } from '../../../tables/mentors.ts';
import { award } from '../../characters/awards.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { TaskProgress } from '../../quests/task-progress.ts';
import type { Player } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';

const NOT_EARNED = addReason(11571, "You haven't earned this yet.");

/** Number of active mentor identities that unlocks the last identity. */
const LAST_IDENTITY = identities.length - 1;

/** Tasks of a character as a mentor. */
class MentorTasks {
  private readonly tasks: readonly TaskProgress<MentorTaskRow>[];
  private readonly claimed = new Set<string>();
  /** Number of tasks that were unlocked at the last check. */
  private unlockedCount = 0;

  constructor(private readonly role: Role) {
    this.tasks = mentorTasks.map((row) => new TaskProgress(row, role));
  }

  /** Number of mentor identities that the character has activated. */
  get identities(): number {
    // Claiming is what activates an identity; a finished but unclaimed task doesn't count yet.
    return mentorTasks.filter(({ id, group }) => group === rewardGroup.areaAward && this.claimed.has(id)).length;
  }

  /**
   * Deeds for locked tasks are lost and aren't made up for when the task is unlocked later.
   */
  countDeed(deed: string): void {
    for (const task of this.tasks) if (this.isUnlocked(task.row)) task.countDeed(deed);
  }

  completeByCommand(word: string): void {
    // A task's id completes that task alone, an identity's id all of its tasks. Locks are ignored
    // here, but a claim still checks them.
    for (const task of this.tasks) if (task.row.id === word || task.row.affiliation === word) task.completeByCommand();
  }

  describe(now: number) {
    // Everything is about to be told, so the count is brought up to date and the next tick doesn't
    // send it all again.
    this.unlockedCount = this.countUnlocked();
    return this.tasks.map((task) => this.describeTask(task, now));
  }

  sendChanges(now: number): void {
    // If the count goes from 12 to 15, all tasks are sent, not just the three new ones, since only
    // the number is known.
    const open = this.countUnlocked();
    // Whether a new level or the sixth identity has unlocked tasks, which now show their progress.
    const isNew = open !== this.unlockedCount;
    this.unlockedCount = open;
    for (const task of this.tasks)
      if (task.checkChanged() || isNew) this.role.player?.push(MsgId.S2C_1062, this.describeTask(task, now));
  }

  claim(player: Player, id: string): void {
    const task = this.tasks.find(({ row }) => row.id === id);
    if (!task?.isDone || this.claimed.has(id) || !this.isUnlocked(task.row)) refuse(NOT_EARNED);
    // Marked before the award and the deed, so that both already find the task claimed.
    this.claimed.add(id);
    award(player, task.row.awards);
    // Some tasks count claims of the same identity's other tasks. Those that advance through this
    // are sent with the next tick, as only the claimed task is pushed here.
    if (task.row.group === rewardGroup.listAward) this.countDeed(`claimed ${task.row.affiliation}`);
    player.push(MsgId.S2C_1062, this.describeTask(task, Date.now()));
  }

  /**
   * With seven identities, the first six need only their level, while the seventh also needs six
   * active ones. The affiliation must be in the table, or the lookup of its level throws.
   */
  private isUnlocked({ affiliation }: MentorTaskRow): boolean {
    const lv = this.role.netData.getNumber(NET_ATT.net_lv);
    const place = identities.findIndex(({ id }) => id === affiliation);
    return lv >= identities[place]!.tabUnlock && (place < LAST_IDENTITY || this.identities >= LAST_IDENTITY);
  }

  private countUnlocked(): number {
    return this.tasks.filter(({ row }) => this.isUnlocked(row)).length;
  }

  private describeTask(task: TaskProgress<MentorTaskRow>, now: number) {
    const { status, ...rest } = task.describe(now);
    const { TASK_STATE_PASSED, TASK_STATE_ACCEPTED } = TASK_STATUS;
    const isPassed = this.claimed.has(task.row.id);
    // A claim takes precedence over a lock. A locked task shows as merely accepted, even if its
    // progress is already complete.
    return { ...rest, status: isPassed ? TASK_STATE_PASSED : this.isUnlocked(task.row) ? status : TASK_STATE_ACCEPTED };
  }
}

export const mentorTasksOf = oneForEach((role: Role) => new MentorTasks(role));

characterEvents.performsAction.add('mentors', (role, deed) => {
  if (role.player) mentorTasksOf(role).countDeed(deed);
});
characterEvents.ticks.add('mentors', (role, now) => mentorTasksOf(role).sendChanges(now));

/** The character's record contains the tasks on entering. After a lost connection each task is sent again. */
characterEvents.enters.add('mentors', (role) => {
  role.extension = { ...role.extension, daoShiTasks: mentorTasksOf(role).describe(Date.now()) };
});
characterEvents.becomesReady.add('mentors', (role) => {
  for (const task of mentorTasksOf(role).describe(Date.now())) role.player?.push(MsgId.S2C_1062, task);
});
