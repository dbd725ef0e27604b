import { monsterPortraitUrl } from '../../core/content/monster-head';
import { stateOf } from '../../ui/rewards/gift-state';
import type { Task } from '../../ui/rewards/task-row';
import { gatherableTable } from '../../world/things/tables';
import { mapMonsterTable } from '../../world/travel/zone-map/map-tables';
import { runTaskCommand } from '../quests/run-task-command';
import { getTaskConditions } from '../tasks/task-texts';
import type { GoalRow } from './goal-table';
import { MaoXianManger } from './mao-xian-manger';

/** Returns how far the player is with a goal, for rows and rewards. */
export function goalProgressOf({ id, finishCondition, finishConditionPars }: GoalRow) {
  const manager = MaoXianManger.getInstance();
  const count = manager.maoxianInfo.get(id)?.list[0]?.it2 ?? 0;
  const [done, need] = getTaskConditions(count, finishCondition, finishConditionPars);
  return { done, need: Number(need), state: stateOf(manager.statusOf(id)) } as const;
}

/** Portrait of the monster or the plant that the player has to look for. */
function targetPortrait({
  finishCondition,
  finishConditionPars: [first = '', second = ''],
}: GoalRow): string | undefined {
  const name =
    finishCondition === 'F_Gather' ? gatherableTable.get(second)?.resId : mapMonsterTable.get(first)?.monsteHead;
  return name && monsterPortraitUrl(name);
}

/** Converts a goal for `TaskRow`. `leave` runs before the player is sent to where the goal is reached. */
export function taskOfGoal(row: GoalRow, leave: () => void): Task {
  const { id, desc, cmd, awards } = row;
  const picture = targetPortrait(row);
  const onGo = () => runTaskCommand(cmd, leave);
  return {
    id,
    text: desc,
    items: awards,
    onGo: cmd.length ? onGo : undefined,
    ...goalProgressOf(row),
    ...(picture ? { picture } : { icon: 'chat' }),
  };
}
