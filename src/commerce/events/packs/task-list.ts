/*
 * Joins the server's task records with the table rows by id and builds the content that PackState
 * returns for its task list. Records without a row are dropped, and rows without a record don't
 * appear.
 */
import { StringUtils } from '../../../core/string-utils';
import type { Body } from '../../../net/bodies';
import { compareByState, stateOf } from '../../../ui/rewards/gift-state';
import type { ListContent } from '../lists/lists';
import type { FeastTaskRow } from '../tables';

const REPEATABLE_TASK_NOTE = 'Can be claimed repeatedly after meeting recharge conditions';
const [reached, missing] = ['#2eef15', '#FF5A75'];

/** Returns the tasks of a list. The repeatable task is shown only when all others are claimed. */
export function shownTasks(
  rows: readonly Readonly<FeastTaskRow>[],
  records: readonly Body<'Accepttask'>[],
  hint: string,
): ListContent {
  const known = records.flatMap(({ id, status, list }) => {
    const row = rows.find((one) => `${one.id}` === id);
    if (!row) return [];
    const { awards: items, describe, need, whetherCirculate } = row;
    // A record without any progress entry counts as 0.
    const done = list[0]?.it2 ?? 0;
    const state = stateOf(status);
    const text = StringUtils.formatStr(describe, state === 'open' ? missing : reached, done);
    return [{ id, done, need, items, text, state, waitsFor: 'Incomplete', goesOn: whetherCirculate === 1 }];
  });
  // One ordinary task that isn't claimed yet is enough to hold back the repeatable one: the states
  // claimed and open give true, claimed and claimed give false.
  const isBusy = known.some(({ goesOn, state }) => !goesOn && state !== 'claimed');
  return {
    note: !isBusy && known.some(({ goesOn }) => goesOn) ? `${hint}\n${REPEATABLE_TASK_NOTE}` : hint,
    tasks: known
      .filter(({ goesOn }) => !isBusy || !goesOn)
      .sort((a, b) => compareByState(a, b) || Number(a.id) - Number(b.id)),
  };
}
