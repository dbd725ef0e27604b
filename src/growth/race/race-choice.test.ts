import { expect, test } from 'vitest';
import '../../core/feature';
import { GlobalData } from '../../core/record/global-data';
import { canChooseFaction, firstFree, stateOf } from './race-choice';

const [PALADIN, ROGUE, HUNTER] = [6, 4, 5];

test.each([
  // His own people is never the first; the second isn't open yet.
  ['paladin', PALADIN, [true, false], [3, undefined], ['own', 'closed', 'free', 'closed']],
  ['rogue', ROGUE, [true, true], [undefined, 6], ['own', 'closed', 'closed', 'closed']],
  ['hunter', HUNTER, [false, true], [undefined, 7], ['own', 'closed', 'closed', 'closed']],
])('a %s can go where his class is known', (_name, vocation, factions, free, states) => {
  Object.assign(GlobalData.playerData, { race: 1, vocation });
  // The sixth people isn't offered in the order of its number.
  GlobalData.racelist = [1, 2, 3, 4, 6, 5, 7];
  GlobalData.raceUnopen = [2];
  GlobalData.vocationlist = [[PALADIN, ROGUE], [PALADIN], [PALADIN], [], [], [ROGUE], [HUNTER]];
  expect([0, 1].map(canChooseFaction)).toEqual(factions);
  expect([0, 1].map(firstFree)).toEqual(free);
  expect([1, 2, 3, 4].map(stateOf)).toEqual(states);
});
