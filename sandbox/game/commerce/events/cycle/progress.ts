/*
 * Keeps the weekly goals of each account, from the first action to the claim. Character events and
 * sales reach `progressOf`, which finds or makes the account's `Progress`; deeds then go to the
 * counted goals, and spent diamonds and payments to sums. `describe` brings both kinds into one
 * form, on which messages and claims rely. At the end of the week, rewards still due are sent and
 * everything starts anew.
 */
import type { GoalRow } from '../../../../../src/commerce/events/cycle/tables.ts';
import { TASK_STATUS } from '../../../../../src/core/record/quests.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { deeds, finds, payments, spendings } from '../../../../tables/cycle.ts';
import { characterEvents } from '../../../characters/events.ts';
import type { Role } from '../../../characters/role.ts';
import { familyOf } from '../../../growth/account.ts';
import { TaskProgress } from '../../../quests/task-progress.ts';
import { atEndOf } from '../../../server/periods.ts';
import { sendLeftovers } from '../../../social/leftovers.ts';
import { sold } from '../../purchase/orders.ts';

/** Goals of the week, with the message that is sent when a goal in the list changes. */
const goalLists: readonly (readonly [list: readonly GoalRow[], change: 653 | 654 | 657 | 658])[] = [
  [deeds, MsgId.S2C_653],
  [finds, MsgId.S2C_654],
  [spendings, MsgId.S2C_657],
  [payments, MsgId.S2C_658],
];
const allGoals: readonly GoalRow[] = goalLists.flatMap(([list]) => list);
export const goalOf = (id: string): GoalRow | undefined => allGoals.find((row) => row.id === id);

/** Progress of an account in the goals of the week. */
class Progress {
  private readonly countedGoals: readonly TaskProgress<GoalRow>[];
  private readonly claimed = new Set<string>();
  /**
   * The key is the list itself, `spendings` or `payments`, so all goals of a list share one sum.
   */
  private readonly sums = new Map<readonly GoalRow[], number>();

  /** `last`: the character who was played last, and who gets messages and mail. */
  constructor(public last: Role) {
    this.countedGoals = [...deeds, ...finds].map((row) => new TaskProgress<GoalRow>(row, last));
  }

  countAction(deed: string): void {
    for (const work of this.countedGoals) {
      // Each goal gets the deed, but a message is only sent for those whose progress has changed.
      work.countDeed(deed);
      if (work.checkChanged()) this.sendGoal(work.row);
    }
  }

  /** Adds an amount to the sum that the goals in a list count. */
  addToSum(list: readonly GoalRow[], amount: number): void {
    this.sums.set(list, (this.sums.get(list) ?? 0) + amount);
    // All goals of the list are sent, as the new sum shows in each of them.
    for (const row of list) this.sendGoal(row);
  }

  /** Marks a goal as claimed and returns the rewards; undefined if the goal isn't reached. */
  claim(row: GoalRow): GoalRow['awards'] | undefined {
    // A claimed goal is described as passed, not complete, so a second claim returns undefined as
    // well.
    if (this.describe(row).status !== TASK_STATUS.TASK_STATE_COMPLETE) return undefined;
    this.claimed.add(row.id);
    return row.awards;
  }

  get tasks() {
    return allGoals.map((row) => this.describe(row));
  }

  describe(row: GoalRow) {
    const work = this.countedGoals.find((one) => one.row === row);
    // Goals without a `TaskProgress` are those of the two sum lists.
    const task = work?.describe(0) ?? this.describeSum(row);
    return this.claimed.has(row.id) ? { ...task, status: TASK_STATUS.TASK_STATE_PASSED } : task;
  }

  sendGoal(row: GoalRow): void {
    // The row must come from one of the goal lists, or there is no message to find.
    const [, change] = goalLists.find(([list]) => list.includes(row))!;
    this.last.player?.push(change, this.describe(row));
  }

  private describeSum(row: GoalRow) {
    const sum = this.sums.get(spendings.includes(row) ? spendings : payments) ?? 0;
    const need = Number(row.finishConditionPars[0]);
    // With a sum of 150, a goal of 100 is complete and one of 300 is still open.
    const status = sum >= need ? TASK_STATUS.TASK_STATE_COMPLETE : TASK_STATUS.TASK_STATE_ACCEPTED;
    return { id: row.id, status, list: [{ it1: 0, it2: sum }] };
  }
}

const progressByAccount = new Map<object, Progress>();

export function progressOf(role: Role): Progress {
  // Without a family, the character keeps progress of its own.
  const family = familyOf(role) ?? role;
  const progress = progressByAccount.get(family) ?? new Progress(role);
  // Updated at each call, so that messages and the weekly mail go to the character who acted last.
  progress.last = role;
  progressByAccount.set(family, progress);
  return progress;
}

characterEvents.performsAction.add('cycle', (role, deed) => progressOf(role).countAction(deed));
characterEvents.spendsDiamonds.add('cycle', (role, diamonds) => progressOf(role).addToSum(spendings, diamonds));
sold.add('cycle', (role, { row }, { means }) => {
  // Orders with `means` set don't count towards the payment goals.
  if (!means) progressOf(role).addToSum(payments, row.rmb);
});

const leftoversMail = {
  sender: 'Fernhollow Post',
  title: 'Veteran & Collections',
  text: 'You have left this at the bar. The veteran says that he has looked after it. There was more, he says.',
};

/** Sends unclaimed rewards by mail, and resets all goals. */
atEndOf('week', 'cycle', () => {
  for (const progress of progressByAccount.values()) {
    // Goals that aren't reached give an empty list, which `flatMap` drops. This must come before
    // the clearing, which forgets what was reached.
    const left = allGoals.flatMap((row) => progress.claim(row) ?? []);
    sendLeftovers(progress.last, leftoversMail, left);
  }
  progressByAccount.clear();
});
