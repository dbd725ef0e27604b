import { ConfigManager } from '../../core/tables/config-manager';
import type { Answers } from '../../net/message-proto';
import type { IconName } from '../../ui/kit/icon-names';
import { byState, type GiftState, hasClaimable, stateOf } from '../../ui/rewards/gift-state';
import type { Task } from '../../ui/rewards/task-row';
import { setOut } from '../quests/set-out';
import { Harvest } from '../tasks/harvest';
import { TaskManager } from '../tasks/task-manager';
import { taskTable } from '../tasks/task-tables';
import { getTaskConditions } from '../tasks/task-texts';
import type { ChestRow } from './chest-table';

/** As the server tells it. */
export type Round = Answers[424];

/** Chests of the day, and of the week. */
export const DAY = 1;
export const WEEK = 2;

export interface Chest extends ChestRow {
  state: GiftState;
}

/** From the first mark to the last. */
export function chestsOf({ day, week, claimed }: Round, type: number): Chest[] {
  const points = type === DAY ? day : week;
  return ConfigManager.getHuoYueDuByType<ChestRow>(type).map((chest) => ({
    ...chest,
    state: claimed.includes(chest.id) ? 'claimed' : points >= chest.need ? 'claimable' : 'open',
  }));
}

/** What a task asks for, as a picture. */
const icons: Readonly<Record<string, IconName>> = {
  F_KillMonster: 'arena',
  F_Gather: 'herbs',
  F_FinishTaskMType: 'notice',
  F_FinishTaskById: 'trials',
  F_Talk: 'chat',
  F_Learn: 'study',
};

/** First what can be claimed, last what is over. `leave` runs before the player is sent to one of them. */
export function tasksOf({ tasks }: Round, leave: () => void): Task[] {
  return tasks
    .flatMap(({ id, status, list }): Task | [] => {
      const row = taskTable.get(id);
      if (!row) return [];
      const { desc: text, finishCondition, finishConditionPars, finishResultPars, docmd } = row;
      const [done, need] = getTaskConditions(list[0]?.it2 ?? 0, finishCondition, finishConditionPars);
      const onGo = () => {
        // Whoever has the quest in hand already goes on with it.
        const quest = finishCondition === 'F_FinishTaskById' && TaskManager.getTaskById(`${finishConditionPars[0]}`);
        setOut(docmd, leave, quest ? () => TaskManager.doTaskAction(quest) : undefined);
        if (finishCondition === 'F_Gather') Harvest.getInstance().begin(row);
      };
      return {
        id,
        text,
        done,
        need: Number(need),
        items: [],
        onGo,
        state: stateOf(status),
        icon: icons[finishCondition],
        points: Number(finishResultPars[0]?.[0] ?? 0),
      };
    })
    .sort(byState);
}

/** A task, or a chest. */
export const hasGift = (round: Round): boolean =>
  hasClaimable(round.tasks) ||
  [DAY, WEEK].some((type) => chestsOf(round, type).some(({ state }) => state === 'claimable'));
