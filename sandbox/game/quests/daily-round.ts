import { factionOf } from '../../../src/core/record/identity.ts';
import { TASK_STATUS } from '../../../src/core/record/quests.ts';
import type { ChestRow } from '../../../src/hud/daily/chest-table.ts';
import type { PartialBody } from '../../../src/net/bodies.ts';
import { type Answers, MsgId } from '../../../src/net/message-proto.ts';
import { chests, dailyTasks } from '../../tables/daily.ts';
import { type Awards, award } from '../characters/awards.ts';
import { characterEvents } from '../characters/events.ts';
import { Listeners } from '../characters/listeners.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { svrTime } from '../server/clock.ts';
import { dayOf, endOfDay, endOfWeek } from '../server/days.ts';
import { atEndOf } from '../server/periods.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { sendLeftovers } from '../social/leftovers.ts';
import { accountCharacters } from '../social/simulated-players.ts';
import { TaskProgress } from './task-progress.ts';

const NOT_DONE = addReason(10144, 'There is nothing to claim yet.');

/** Listeners that are called when a character earns points for daily tasks. */
export const dailyPoints = new Listeners<[role: Role, points: number]>();

type DailyTask = TaskProgress<(typeof dailyTasks)[1][number]>;

/** Type of chests for the points of a day. All other chests are for the points of a week. */
const DAY_CHEST = 1;

/** Points of a day or a week, and the ids of the chests that were opened for them. */
const makePointsBar = () => ({ points: 0, opened: new Set<number>() });

/** Daily tasks of a character, the points for them, and the chests that the character has opened. */
class DailyRound {
  private began = 0;
  private tasks: readonly DailyTask[] = [];
  private readonly claimed = new Set<DailyTask>();
  private day = makePointsBar();
  private week = makePointsBar();

  constructor(private readonly role: Role) {
    this.startNewDay();
  }

  /** Replaces the tasks by the tasks of the other faction, which only differ in their maps. */
  changeFaction(): void {
    const before = this.tasks;
    this.tasks = this.rows.map((row, i) => before[i]!.copyFor(row));
    for (const [i, task] of before.entries()) if (this.claimed.delete(task)) this.claimed.add(this.tasks[i]!);
  }

  private pointsBarFor({ type }: ChestRow) {
    return type === DAY_CHEST ? this.day : this.week;
  }

  private isFull(chest: ChestRow): boolean {
    const { points, opened } = this.pointsBarFor(chest);
    return chest.need <= points && !opened.has(chest.id);
  }

  /**
   * Begins a new week. Returns the rewards of the week's full chests that were never opened. Chests of a single day are
   * lost.
   */
  endWeek(): Awards {
    const left = chests.filter((chest) => chest.type !== DAY_CHEST && this.isFull(chest));
    this.week = makePointsBar();
    return left.flatMap(({ awards }) => awards);
  }

  private get rows() {
    return dailyTasks[factionOf(this.role.race)]!;
  }

  has(id: string): boolean {
    return this.tasks.some(({ row }) => row.id === id);
  }

  countDeed(deed: string): void {
    for (const task of this.tasks) task.countDeed(deed);
  }

  /** Sends the player the tasks that have changed, and the tasks of a new day. */
  sendChanges(now: number): void {
    const { player } = this.role;
    if (this.startNewDay()) player?.push(MsgId.S2C_424, this.describe());
    for (const task of this.tasks) {
      if (task.checkChanged() && !this.claimed.has(task)) player?.push(MsgId.S2C_423, task.describe(now));
    }
  }

  /** Completes tasks by GM command: one by its id or its position in the list, or "all". */
  completeByCommand(word: string): void {
    this.tasks.forEach((task, i) => {
      if (['all', task.row.id, `${i + 1}`].includes(word)) task.completeByCommand();
    });
  }

  claimTask(id: string): void {
    const task = this.tasks.find(({ row }) => row.id === id);
    if (!task || !this.isClaimable(task)) refuse(NOT_DONE);
    this.claimPoints(task);
  }

  /**
   * Opens a chest by its number, or with 0 claims all tasks and chests that are ready. Returns the ids of the opened
   * chests.
   */
  claimChests(player: Player, number: number): number[] {
    const ready = number ? [] : this.tasks.filter((task) => this.isClaimable(task));
    for (const task of ready) this.claimPoints(task);
    const full = chests.filter((chest) => (!number || chest.id === number) && this.isFull(chest));
    if (!ready.length && !full.length) refuse(NOT_DONE);
    for (const chest of full) {
      this.pointsBarFor(chest).opened.add(chest.id);
      award(player, chest.awards);
      characterEvents.performsAction.tell(this.role, `opened daily chest ${chest.id}`);
    }
    return full.map(({ id }) => id);
  }

  describe(): PartialBody<Answers[424]> {
    this.startNewDay();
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

  private isClaimable(task: DailyTask): boolean {
    return task.isDone && !this.claimed.has(task);
  }

  private claimPoints(task: DailyTask): void {
    const points = Number(task.row.finishResultPars[0]![0]);
    this.claimed.add(task);
    for (const bar of [this.day, this.week]) bar.points += points;
    characterEvents.performsAction.tell(this.role, 'scored daily');
    dailyPoints.tell(this.role, points);
  }

  /** Starts a new day if one has begun. Returns whether the day has changed. */
  private startNewDay(): boolean {
    const now = svrTime();
    if (dayOf(now) === dayOf(this.began)) return false;
    this.began = now;
    this.claimed.clear();
    this.day = makePointsBar();
    this.tasks = this.rows.map((row) => new TaskProgress(row, this.role));
    return true;
  }
}

export const dailyRoundOf = oneForEach((role: Role) => new DailyRound(role));
characterEvents.ticks.add('daily tasks', (role) => dailyRoundOf(role).sendChanges(Date.now()));
characterEvents.performsAction.add('daily tasks', (role, deed) => dailyRoundOf(role).countDeed(deed));

const letter = {
  sender: 'Fernhollow Post',
  title: 'Your week of work',
  text: 'Its chests were full, and nobody came for them. We needed the shelf.',
};

atEndOf('week', 'chests of the week', () => {
  for (const role of accountCharacters()) sendLeftovers(role, letter, dailyRoundOf(role).endWeek());
});
