import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { TASK_STATUS } from '../../../../src/core/record/quests.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { type MentorTaskRow, rewardGroup } from '../../../../src/team/mentors/tables.ts';
import { identities, mentorTasks } from '../../../tables/mentors.ts';
import { award } from '../../characters/awards.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { Undertaking } from '../../quests/undertaking.ts';
import type { Player } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';

const NOT_EARNED = addReason(11571, "You haven't earned this yet.");

/** With so many identities the last one can be had. */
const ROAD = identities.length - 1;

/** What somebody has done for newcomers. */
class Mentor {
  private readonly tasks: readonly Undertaking<MentorTaskRow>[];
  private readonly claimed = new Set<string>();
  /** How many of its tasks he could do when he was told of them. */
  private open = 0;

  constructor(private readonly role: Role) {
    this.tasks = mentorTasks.map((row) => new Undertaking(row, role));
  }

  /** How many identities he has activated. */
  get identities(): number {
    return mentorTasks.filter(({ id, group }) => group === rewardGroup.areaAward && this.claimed.has(id)).length;
  }

  hear(deed: string): void {
    for (const task of this.tasks) if (this.isOpen(task.row)) task.hear(deed);
  }

  excuse(word: string): void {
    for (const task of this.tasks) if (task.row.id === word || task.row.affiliation === word) task.excuse();
  }

  describe(now: number) {
    this.open = this.countOpen();
    return this.tasks.map((task) => this.describeTask(task, now));
  }

  live(now: number): void {
    const open = this.countOpen();
    // A level, or the sixth identity, opens another one: what he has done for it counts now.
    const isNew = open !== this.open;
    this.open = open;
    for (const task of this.tasks)
      if (task.takeNews() || isNew) this.role.player?.push(MsgId.S2C_1062, this.describeTask(task, now));
  }

  claim(player: Player, id: string): void {
    const task = this.tasks.find(({ row }) => row.id === id);
    if (!task?.isDone || this.claimed.has(id) || !this.isOpen(task.row)) refuse(NOT_EARNED);
    this.claimed.add(id);
    award(player, task.row.awards);
    if (task.row.group === rewardGroup.listAward) this.hear(`claimed ${task.row.affiliation}`);
    player.push(MsgId.S2C_1062, this.describeTask(task, Date.now()));
  }

  private isOpen({ affiliation }: MentorTaskRow): boolean {
    const lv = this.role.netData.getNumber(NET_ATT.net_lv);
    const place = identities.findIndex(({ id }) => id === affiliation);
    return lv >= identities[place]!.tabUnlock && (place < ROAD || this.identities >= ROAD);
  }

  private countOpen(): number {
    return this.tasks.filter(({ row }) => this.isOpen(row)).length;
  }

  private describeTask(task: Undertaking<MentorTaskRow>, now: number) {
    const { status, ...rest } = task.describe(now);
    const { TASK_STATE_PASSED, TASK_STATE_ACCEPTED } = TASK_STATUS;
    const isPassed = this.claimed.has(task.row.id);
    return { ...rest, status: isPassed ? TASK_STATE_PASSED : this.isOpen(task.row) ? status : TASK_STATE_ACCEPTED };
  }
}

export const mentorOf = oneForEach((role: Role) => new Mentor(role));

moments.does.add('mentors', (role, deed) => {
  if (role.player) mentorOf(role).hear(deed);
});
moments.lives.add('mentors', (role, now) => mentorOf(role).live(now));

/** With all else that is told of him; after a lost connection each task is told again. */
moments.enters.add('mentors', (role) => {
  role.extension = { ...role.extension, daoShiTasks: mentorOf(role).describe(Date.now()) };
});
moments.isReady.add('mentors', (role) => {
  for (const task of mentorOf(role).describe(Date.now())) role.player?.push(MsgId.S2C_1062, task);
});
