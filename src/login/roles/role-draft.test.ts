import { afterEach, expect, test } from 'vitest';
import { GlobalData } from '../../core/record/global-data';
import './register';
import { closeClassesForReview, RoleDraft } from './role-draft';

const { raceUnopen, vocationUnopen, buluaoUnopen } = GlobalData;
afterEach(() => Object.assign(GlobalData, { raceUnopen, vocationUnopen, buluaoUnopen }));

/** Values that come up by chance, in so many attempts that none is missed. */
function possibleValues(choose: (draft: RoleDraft) => void, field: 'curRace' | 'curJob'): number[] {
  const found = Array.from({ length: 300 }, () => {
    const draft = new RoleDraft();
    choose(draft);
    return draft[field];
  });
  return [...new Set(found)].sort();
}

test('random choices include every open race and class, and no closed one', () => {
  expect(possibleValues((draft) => draft.chooseFaction(0), 'curRace')).toEqual([1, 2, 3, 4]);
  expect(possibleValues((draft) => draft.chooseRace(7), 'curJob')).toEqual([1, 2, 3, 4, 5, 6]);
  GlobalData.raceUnopen = [5];
  closeClassesForReview();
  expect(possibleValues((draft) => draft.chooseFaction(1), 'curRace')).toEqual([6, 7]);
  expect(possibleValues((draft) => draft.chooseRace(3), 'curJob')).toEqual([1, 2, 3, 4]);
  GlobalData.vocationUnopen = [[1, 2, 3, 4, 5, 6]];
  expect(possibleValues((draft) => draft.chooseRace(1), 'curJob')).toEqual([1]);
});

test('the chosen class is kept when the race changes, if the new race has it', () => {
  const draft = new RoleDraft();
  draft.chooseVocation(6);
  for (const race of GlobalData.blAndLmArr.flat()) {
    draft.chooseRace(race);
    expect(draft.curJob).toBe(6);
  }
  closeClassesForReview();
  draft.chooseRace(1);
  expect(draft.curJob).not.toBe(6);
});
