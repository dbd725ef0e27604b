import { TASK_STATUS } from '../../../core/record/quests';
import type { Body } from '../../../net/bodies';
import type { Task } from '../../../ui/rewards/task-row';
import type { ReturnTaskRow } from './tables';

const { TASK_STATE_ACCEPTED: OPEN, TASK_STATE_COMPLETE: DUE, TASK_STATE_PASSED: CLAIMED } = TASK_STATUS;
const order: readonly number[] = [DUE, OPEN, CLAIMED];

/** One of its three lists: first what can be claimed, last what is over. The server tells only of what has begun. */
export const tasksOf = (
  rows: readonly Readonly<ReturnTaskRow>[],
  records: readonly Body<'Accepttask'>[],
  progress: number,
  type: number,
  go: (way: readonly string[]) => void,
): readonly Task[] =>
  rows
    .filter((row) => Number(row.serProgress) === progress && Number(row.type) === type)
    .map((row) => {
      const { status = OPEN, list = [] } = records.find(({ id }) => id === `${row.ID}`) ?? {};
      return { row, status, done: list[0]?.it2 ?? 0 };
    })
    .sort((a, b) => order.indexOf(a.status) - order.indexOf(b.status) || Number(a.row.ID) - Number(b.row.ID))
    .map(({ row: { ID: id, dec: text, maxCount: need, awards, blink }, status, done }) => ({
      id: `${id}`,
      text,
      done,
      need,
      items: [awards],
      state: status === DUE ? 'claimable' : status === CLAIMED ? 'claimed' : 'open',
      onGo: blink?.length ? () => go(blink) : undefined,
      waitsFor: blink?.length ? '' : 'Incomplete',
    }));
