import { factionOf } from '../../../src/core/record/identity.ts';
import { TASK_STATUS } from '../../../src/core/record/quests.ts';
import type { ChestRow } from '../../../src/hud/daily/chest-table.ts';
import type { Given } from '../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { chests, dailyTasks } from '../../tables/daily.ts';
import { type Awards, award } from '../characters/awards.ts';
import { Listeners } from '../characters/listeners.ts';
import { moments } from '../characters/moments.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { svrTime } from '../server/clock.ts';
import { dayOf, endOfDay, endOfWeek } from '../server/days.ts';
import { atEndOf } from '../server/periods.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { sendLeftovers } from '../social/leftovers.ts';
import { ofAccounts } from '../social/people.ts';
import { Undertaking } from './undertaking.ts';

const NOT_DONE = addReason(10144, 'There is nothing to claim yet.');

/** Somebody has earned so many. */
export const dailyPoints = new Listeners<[role: Role, points: number]>();

type Task = Undertaking<(typeof dailyTasks)[1][number]>;

/** The type of the chests that a day's points open. The others are for those of a week. */
const DAY = 1;

/** Points, and the chests that they have opened. */
const makeBar = () => ({ points: 0, opened: new Set<number>() });

/** What somebody can do every day, his points for it, and the chests that he has opened. */
class DailyRound {
  private began = 0;
  private tasks: readonly Task[] = [];
  private readonly claimed = new Set<Task>();
  private day = makeBar();
  private week = makeBar();

  constructor(private readonly role: Role) {
    this.renew();
  }

  /** The other faction has the same work, elsewhere. */
  changeSides(): void {
    const before = this.tasks;
    this.tasks = this.rows.map((row, i) => before[i]!.turnTo(row));
    for (const [i, task] of before.entries()) if (this.claimed.delete(task)) this.claimed.add(this.tasks[i]!);
  }

  private barFor({ type }: ChestRow) {
    return type === DAY ? this.day : this.week;
  }

  private isFull(chest: ChestRow): boolean {
    const { points, opened } = this.barFor(chest);
    return chest.need <= points && !opened.has(chest.id);
  }

  /** Its points begin anew. This was in its chests that were full and never opened; those of a day lapse. */
  endWeek(): Awards {
    const left = chests.filter((chest) => chest.type !== DAY && this.isFull(chest));
    this.week = makeBar();
    return left.flatMap(({ awards }) => awards);
  }

  private get rows() {
    return dailyTasks[factionOf(this.role.race)]!;
  }

  has(id: string): boolean {
    return this.tasks.some(({ row }) => row.id === id);
  }

  hear(deed: string): void {
    for (const task of this.tasks) task.hear(deed);
  }

  /** Tells him what is done, and when everything begins anew. */
  live(now: number): void {
    const { player } = this.role;
    if (this.renew()) player?.push(MsgId.S2C_424, this.describe());
    for (const task of this.tasks) {
      if (task.takeNews() && !this.claimed.has(task)) player?.push(MsgId.S2C_423, task.describe(now));
    }
  }

  /** The work of one, by its id or its place in the list, or of all. */
  excuse(word: string): void {
    this.tasks.forEach((task, i) => {
      if (['all', task.row.id, `${i + 1}`].includes(word)) task.excuse();
    });
  }

  claimTask(id: string): void {
    const task = this.tasks.find(({ row }) => row.id === id);
    if (!task || !this.isReady(task)) refuse(NOT_DONE);
    this.score(task);
  }

  /** The numbers of the chests. 0 is everything that waits for him, tasks too. */
  open(player: Player, number: number): number[] {
    const ready = number ? [] : this.tasks.filter((task) => this.isReady(task));
    for (const task of ready) this.score(task);
    const full = chests.filter((chest) => (!number || chest.id === number) && this.isFull(chest));
    if (!ready.length && !full.length) refuse(NOT_DONE);
    for (const chest of full) {
      this.barFor(chest).opened.add(chest.id);
      award(player, chest.awards);
      moments.does.tell(this.role, `opened daily chest ${chest.id}`);
    }
    return full.map(({ id }) => id);
  }

  describe(): Given<Answers[424]> {
    this.renew();
    const tasks = this.tasks.map((task) => {
      const said = task.describe(svrTime());
      return this.claimed.has(task) ? { ...said, status: TASK_STATUS.TASK_STATE_PASSED } : said;
    });
    return {
      tasks,
      day: this.day.points,
      week: this.week.points,
      claimed: [...this.day.opened, ...this.week.opened],
      dayEnd: endOfDay(),
      weekEnd: endOfWeek(),
    };
  }

  private isReady(task: Task): boolean {
    return task.isDone && !this.claimed.has(task);
  }

  private score(task: Task): void {
    const points = Number(task.row.finishResultPars[0]![0]);
    this.claimed.add(task);
    for (const bar of [this.day, this.week]) bar.points += points;
    moments.does.tell(this.role, 'scored daily');
    dailyPoints.tell(this.role, points);
  }

  /** Whether another day has begun. */
  private renew(): boolean {
    const now = svrTime();
    if (dayOf(now) === dayOf(this.began)) return false;
    this.began = now;
    this.claimed.clear();
    this.day = makeBar();
    this.tasks = this.rows.map((row) => new Undertaking(row, this.role));
    return true;
  }
}

export const dailyRoundOf = oneForEach((role: Role) => new DailyRound(role));
moments.lives.add('daily tasks', (role) => dailyRoundOf(role).live(Date.now()));
moments.does.add('daily tasks', (role, deed) => dailyRoundOf(role).hear(deed));

const letter = {
  sender: 'Fernhollow Post',
  title: 'Your week of work',
  text: 'Its chests were full, and nobody came for them. We needed the shelf.',
};

atEndOf('week', 'chests of the week', () => {
  for (const role of ofAccounts()) sendLeftovers(role, letter, dailyRoundOf(role).endWeek());
});
