/*
 * Merges the goal tables of both arenas with the player's status into one sorted task list.
 * Rewards and needed scores come from the tables, progress and claim states from the status,
 * matched by id.
 */
import { boxStateOf, compareByState } from '../../../ui/rewards/gift-state';
import type { Task } from '../../../ui/rewards/task-row';
import type { ArenaManager } from '../arena-manager';
import { careerTable, crossCareerTable } from './tables';

/** Career rewards of both arenas, as tasks with their progress. */
export function careerTasks({ ArenaShengYaStatus }: Pick<ArenaManager, 'ArenaShengYaStatus'>): Task[] {
  const { historyScore, crossScore, shengyaList } = ArenaShengYaStatus;
  // An id without an entry is looked up as undefined, as for a3 in the test, which comes out as
  // open.
  const states = new Map(shengyaList.map(({ strValue, intValue }) => [strValue, intValue]));
  const goals = [
    { table: careerTable, text: 'Arena pt reach', done: historyScore },
    { table: crossCareerTable, text: 'Grand pt reach', done: crossScore },
  ].flatMap(({ table, text, done }) =>
    table.all().map(({ id, score: need, rewards: items }) => ({
      id,
      done,
      need,
      items,
      text: `${text} ${need}`,
      waitsFor: 'Incomplete',
      state: boxStateOf(states.get(id)),
    })),
  );
  // Sorts in place, which leaves the tables alone because flatMap has built a new array.
  return goals.sort(compareByState);
}
