/*
 * Builds one task list from the goal tables of both arenas, turning the server's state numbers
 * into names and sorting by them.
 */
import type { Task } from '../../../ui/rewards/task-row';
import type { ArenaManager } from '../arena-manager';
import { careerTable, crossCareerTable } from './tables';

/**
 * The position is the server's number: 0 is open, 1 claimable, 2 claimed. Reordering would change
 * the meaning.
 */
const states = ['open', 'claimable', 'claimed'] as const;
/** What can be claimed comes first, then what is still to be reached. */
const order = ['claimable', 'open', 'claimed'];

/** The goals of both arenas. */
export function goalsOf({ ArenaShengYaStatus }: Pick<ArenaManager, 'ArenaShengYaStatus'>): Task[] {
  const { historyScore, crossScore, shengyaList } = ArenaShengYaStatus;
  // A number above 2 gives undefined, like a missing id, and both end up as 'open' below.
  const stateOf = new Map(shengyaList.map(({ strValue, intValue }) => [strValue, states[intValue]]));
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
      state: stateOf.get(id) ?? 'open',
    })),
  );
  // Claimable against claimed gives 0 − 2 = −2, so claimable comes first. Equal states keep their
  // table order.
  return goals.sort((a, b) => order.indexOf(a.state) - order.indexOf(b.state));
}
