import { StringUtils } from '../../../core/string-utils';
import type { Body } from '../../../net/bodies';
import type { Task } from '../../../ui/rewards/task-row';
import type { FeastTaskRow } from '../tables';

export interface FeastTask extends Task {
  /** It begins anew each time. */
  goesOn: boolean;
}

const [CLAIMABLE, DONE] = [2, 3];
/** What can be claimed comes first, and what is done last. */
const order = [CLAIMABLE, 1, DONE];
const [reached, missing] = ['#2eef15', '#FF5A75'];

/** The one that never ends shows when all others are done. */
export function shownTasks(
  rows: readonly Readonly<FeastTaskRow>[],
  tasks: readonly Body<'Accepttask'>[],
): readonly FeastTask[] {
  const known = tasks.flatMap((task) => {
    const row = rows.find(({ id }) => `${id}` === task.id);
    return row ? [{ row, task }] : [];
  });
  const goesOn = (row: FeastTaskRow) => row.whetherCirculate === 1;
  const isBusy = known.some(({ row, task }) => !goesOn(row) && task.status !== DONE);
  return known
    .filter(({ row }) => !isBusy || !goesOn(row))
    .sort((a, b) => order.indexOf(a.task.status) - order.indexOf(b.task.status) || Number(a.row.id) - Number(b.row.id))
    .map(({ row, task: { id, status, list } }): FeastTask => {
      const done = list[0]?.it2 ?? 0;
      return {
        id,
        done,
        need: row.need,
        items: row.awards,
        goesOn: goesOn(row),
        text: StringUtils.formatStr(row.describe, status > 1 ? reached : missing, done),
        state: status === CLAIMABLE ? 'claimable' : status === DONE ? 'claimed' : 'open',
        waitsFor: 'Incomplete',
      };
    });
}
