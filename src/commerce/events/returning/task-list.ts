import type { Body } from '../../../net/bodies';
import { compareByState, stateOf } from '../../../ui/rewards/gift-state';
import type { Task } from '../../../ui/rewards/task-row';
import type { ReturnTaskRow } from './tables';

/**
 * Returns one of the three lists of tasks. Tasks that can be claimed come first, claimed ones last. The server has
 * records only for tasks that have begun.
 */
export const tasksOf = (
  rows: readonly Readonly<ReturnTaskRow>[],
  records: readonly Body<'Accepttask'>[],
  progress: number,
  type: number,
  go: (way: readonly string[]) => void,
): readonly Task[] =>
  rows
    .filter((row) => Number(row.serProgress) === progress && Number(row.type) === type)
    .map(({ ID, dec: text, maxCount: need, awards, blink }): Task => {
      const id = `${ID}`;
      const { status, list = [] } = records.find((one) => one.id === id) ?? {};
      return {
        id,
        text,
        need,
        done: list[0]?.it2 ?? 0,
        items: [awards],
        state: stateOf(status),
        onGo: blink?.length ? () => go(blink) : undefined,
        waitsFor: blink?.length ? '' : 'Incomplete',
      };
    })
    .sort((a, b) => compareByState(a, b) || Number(a.id) - Number(b.id));
