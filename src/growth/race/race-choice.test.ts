import { expect, test } from 'vitest';
import '../../core/feature';
import { GlobalData } from '../../core/record/global-data';
import { canChooseFaction, firstAvailableRace, raceStateOf } from './race-choice';

const [PALADIN, ROGUE, HUNTER] = [6, 4, 5];

test.each([
  // The character's own race is never the first choice, and the second race isn't open yet.
  ['paladin', PALADIN, [true, false], [3, undefined], ['own', 'closed', 'free', 'closed']],
  ['rogue', ROGUE, [true, true], [undefined, 6], ['own', 'closed', 'closed', 'closed']],
  ['hunter', HUNTER, [false, true], [undefined, 7], ['own', 'closed', 'closed', 'closed']],
])('a %s can change to races that allow the class', (_name, vocation, factions, free, states) => {
  Object.assign(GlobalData.playerData, { race: 1, vocation });
  // Races aren't offered in the order of their ids.
  GlobalData.racelist = [1, 2, 3, 4, 6, 5, 7];
  GlobalData.raceUnopen = [2];
  GlobalData.vocationlist = [[PALADIN, ROGUE], [PALADIN], [PALADIN], [], [], [ROGUE], [HUNTER]];
  expect([0, 1].map(canChooseFaction)).toEqual(factions);
  expect([0, 1].map(firstAvailableRace)).toEqual(free);
  expect([1, 2, 3, 4].map(raceStateOf)).toEqual(states);
});
