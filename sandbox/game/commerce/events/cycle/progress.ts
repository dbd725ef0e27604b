import type { GoalRow } from '../../../../../src/commerce/events/cycle/tables.ts';
import { TASK_STATUS } from '../../../../../src/core/record/quests.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { deeds, finds, payments, spendings } from '../../../../tables/cycle.ts';
import { moments } from '../../../characters/moments.ts';
import type { Role } from '../../../characters/role.ts';
import { familyOf } from '../../../growth/account.ts';
import { Undertaking } from '../../../quests/undertaking.ts';
import { atEndOf } from '../../../server/periods.ts';
import { sendLeftovers } from '../../../social/leftovers.ts';
import { sold } from '../../purchase/orders.ts';

/** What is told of each list. */
const lists: readonly (readonly [list: readonly GoalRow[], change: 653 | 654 | 657 | 658])[] = [
  [deeds, MsgId.S2C_653],
  [finds, MsgId.S2C_654],
  [spendings, MsgId.S2C_657],
  [payments, MsgId.S2C_658],
];
const rows: readonly GoalRow[] = lists.flatMap(([list]) => list);
export const goalOf = (id: string): GoalRow | undefined => rows.find((row) => row.id === id);

/** What the characters of an account do together in a week of the tavern. */
class Progress {
  private readonly works: readonly Undertaking<GoalRow>[];
  private readonly claimed = new Set<string>();
  private readonly sums = new Map<readonly GoalRow[], number>();

  /** Whoever of them has played last: he is told, and gets the letters. */
  constructor(public last: Role) {
    this.works = [...deeds, ...finds].map((row) => new Undertaking<GoalRow>(row, last));
  }

  hear(deed: string): void {
    for (const work of this.works) {
      work.hear(deed);
      if (work.takeNews()) this.tell(work.row);
    }
  }

  /** To the sum that a list is about. */
  add(list: readonly GoalRow[], amount: number): void {
    this.sums.set(list, (this.sums.get(list) ?? 0) + amount);
    for (const row of list) this.tell(row);
  }

  /** What it brings, once; nothing as long as it isn't reached. */
  claim(row: GoalRow): GoalRow['awards'] | undefined {
    if (this.describe(row).status !== TASK_STATUS.TASK_STATE_COMPLETE) return undefined;
    this.claimed.add(row.id);
    return row.awards;
  }

  get tasks() {
    return rows.map((row) => this.describe(row));
  }

  describe(row: GoalRow) {
    const work = this.works.find((one) => one.row === row);
    const task = work?.describe(0) ?? this.describeSum(row);
    return this.claimed.has(row.id) ? { ...task, status: TASK_STATUS.TASK_STATE_PASSED } : task;
  }

  tell(row: GoalRow): void {
    const [, change] = lists.find(([list]) => list.includes(row))!;
    this.last.player?.push(change, this.describe(row));
  }

  private describeSum(row: GoalRow) {
    const sum = this.sums.get(spendings.includes(row) ? spendings : payments) ?? 0;
    const need = Number(row.finishConditionPars[0]);
    const status = sum >= need ? TASK_STATUS.TASK_STATE_COMPLETE : TASK_STATUS.TASK_STATE_ACCEPTED;
    return { id: row.id, status, list: [{ it1: 0, it2: sum }] };
  }
}

/** By the characters of an account. */
const all = new Map<object, Progress>();

export function progressOf(role: Role): Progress {
  const family = familyOf(role) ?? role;
  const progress = all.get(family) ?? new Progress(role);
  progress.last = role;
  all.set(family, progress);
  return progress;
}

moments.does.add('cycle', (role, deed) => progressOf(role).hear(deed));
moments.spends.add('cycle', (role, diamonds) => progressOf(role).add(spendings, diamonds));
sold.add('cycle', (role, { row }, { means }) => {
  if (!means) progressOf(role).add(payments, row.rmb);
});

const letter = {
  sender: 'Fernhollow Post',
  title: 'Veteran & Collections',
  text: 'You have left this at the bar. The veteran says that he has looked after it. There was more, he says.',
};

/** Then all of it begins anew. */
atEndOf('week', 'cycle', () => {
  for (const progress of all.values()) {
    const left = rows.flatMap((row) => progress.claim(row) ?? []);
    sendLeftovers(progress.last, letter, left);
  }
  all.clear();
});
