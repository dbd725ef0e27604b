import { TASK_STATUS } from '../../core/record/quests';
import { stateOf } from '../../ui/rewards/gift-state';
import type { Task } from '../../ui/rewards/task-row';
import { setOut } from '../quests/set-out';
import { getTaskConditions } from './task-texts';

/** A task that isn't a quest: the server counts it from the beginning. */
export interface CountedRow {
  id: string;
  desc: string;
  finishCondition: string;
  finishConditionPars: readonly (string | number)[];
  /** Leads to where it is done; empty for what comes by itself. */
  cmd: readonly string[];
}

const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;
const order: readonly number[] = [TASK_STATE_COMPLETE, TASK_STATE_ACCEPTED, TASK_STATE_PASSED];

/** What can be claimed comes first, what is claimed last. */
export const byStatus = (a: { status: number }, b: { status: number }): number =>
  order.indexOf(a.status) - order.indexOf(b.status);

/** As lists show it. `leave` closes the page before he is sent there. */
export function taskOf(row: CountedRow, status: number, count: number, leave: () => void): Task {
  const { id, desc, finishCondition, finishConditionPars, cmd } = row;
  const [, need] = getTaskConditions(count, finishCondition, finishConditionPars);
  return {
    id,
    text: desc,
    done: count,
    need: Number(need),
    items: [],
    state: stateOf(status),
    ...(cmd.length > 0 && { onGo: () => setOut(cmd, leave) }),
  };
}
