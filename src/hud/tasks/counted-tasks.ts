import { TASK_STATUS } from '../../core/record/quests';
import { stateOf } from '../../ui/rewards/gift-state';
import type { Task } from '../../ui/rewards/task-row';
import { runTaskCommand } from '../quests/run-task-command';
import { getTaskConditions } from './task-texts';

/** Task that isn't a quest: the server counts its progress from the beginning, without being accepted. */
export interface CountedRow {
  id: string;
  desc: string;
  finishCondition: string;
  finishConditionPars: readonly (string | number)[];
  /** Command that leads to where the task is done. Empty: there is no such place. */
  cmd: readonly string[];
}

const { TASK_STATE_ACCEPTED, TASK_STATE_COMPLETE, TASK_STATE_PASSED } = TASK_STATUS;
const statusOrder: readonly number[] = [TASK_STATE_COMPLETE, TASK_STATE_ACCEPTED, TASK_STATE_PASSED];

/** Sorts tasks: first those that can be claimed, last those that have been claimed. */
export const compareByStatus = (a: { status: number }, b: { status: number }): number =>
  statusOrder.indexOf(a.status) - statusOrder.indexOf(b.status);

/** Converts a task for `TaskRow`. `leave` closes the page before the player is sent to the task. */
export function taskOfCountedRow(row: CountedRow, status: number, count: number, leave: () => void): Task {
  const { id, desc, finishCondition, finishConditionPars, cmd } = row;
  const [, need] = getTaskConditions(count, finishCondition, finishConditionPars);
  return {
    id,
    text: desc,
    done: count,
    need: Number(need),
    items: [],
    state: stateOf(status),
    ...(cmd.length > 0 && { onGo: () => runTaskCommand(cmd, leave) }),
  };
}
