import { ConfigManager } from '../../core/tables/config-manager';
import type { Answers } from '../../net/message-proto';
import type { IconName } from '../../ui/kit/icon-names';
import { compareByState, type GiftState, hasClaimable, stateOf } from '../../ui/rewards/gift-state';
import type { Task } from '../../ui/rewards/task-row';
import { runTaskCommand } from '../quests/run-task-command';
import { Harvest } from '../tasks/harvest';
import { TaskManager } from '../tasks/task-manager';
import { taskTable } from '../tasks/task-tables';
import { getTaskConditions } from '../tasks/task-texts';
import type { ChestRow } from './chest-table';

/** Daily tasks and points, as the server sends them. */
export type DailyState = Answers[424];

/** Types of daily and of weekly chests. */
export const DAILY_CHEST_TYPE = 1;
export const WEEKLY_CHEST_TYPE = 2;

export interface Chest extends ChestRow {
  state: GiftState;
}

/** Returns the chests of a type with their states, in the order of their points. */
export function chestsOf({ day, week, claimed }: DailyState, type: number): Chest[] {
  const points = type === DAILY_CHEST_TYPE ? day : week;
  return ConfigManager.getHuoYueDuByType<ChestRow>(type).map((chest) => ({
    ...chest,
    state: claimed.includes(chest.id) ? 'claimed' : points >= chest.need ? 'claimable' : 'open',
  }));
}

/** Icons of tasks, by the condition of the task. */
const iconsByCondition: Readonly<Record<string, IconName>> = {
  F_KillMonster: 'arena',
  F_Gather: 'herbs',
  F_FinishTaskMType: 'notice',
  F_FinishTaskById: 'trials',
  F_Talk: 'chat',
  F_Learn: 'study',
};

/**
 * Converts the daily tasks for `TaskRow`: first those that can be claimed, last those that are over. `leave` runs
 * before the player is sent to a task.
 */
export function dailyTasksOf({ tasks }: DailyState, leave: () => void): Task[] {
  return tasks
    .flatMap(({ id, status, list }): Task | [] => {
      const row = taskTable.get(id);
      if (!row) return [];
      const { desc: text, finishCondition, finishConditionPars, finishResultPars, docmd } = row;
      const [done, need] = getTaskConditions(list[0]?.it2 ?? 0, finishCondition, finishConditionPars);
      const onGo = () => {
        // A quest that the player already has is continued.
        const quest = finishCondition === 'F_FinishTaskById' && TaskManager.getTaskById(`${finishConditionPars[0]}`);
        runTaskCommand(docmd, leave, quest ? () => TaskManager.doTaskAction(quest) : undefined);
        if (finishCondition === 'F_Gather') Harvest.getInstance().startGathering(row);
      };
      return {
        id,
        text,
        done,
        need: Number(need),
        items: [],
        onGo,
        state: stateOf(status),
        icon: iconsByCondition[finishCondition],
        points: Number(finishResultPars[0]?.[0] ?? 0),
      };
    })
    .sort(compareByState);
}

/** Whether a task or a chest can be claimed. */
export const hasClaimableReward = (round: DailyState): boolean =>
  hasClaimable(round.tasks) ||
  [DAILY_CHEST_TYPE, WEEKLY_CHEST_TYPE].some((type) =>
    chestsOf(round, type).some(({ state }) => state === 'claimable'),
  );
