/*
 * Lets simulated players win open races, either now and then during world updates or at once
 * through a world command. Both ways build a team for the map and hand it to recordWin with nobody
 * listed as present, so no character can claim the winners' reward for such a race, only the one
 * for everybody.
 */
import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import { contests } from '../../../tables/first-kill-races.ts';
import { zones } from '../../../tables/zones.ts';
import { DelayedActions } from '../../dungeon/rooms/delayed-actions.ts';
import { shuffled } from '../../items/random.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { charactersInPlay, isSimulatedOnline, simulatedPlayers } from '../../social/simulated-players.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { worldUpdates } from '../../world/world.ts';
import { openRaces, recordWin } from './races.ts';

const WON = addReason(11197, 'There is no such race, or somebody has won it already.');

/** Classes of a simulated team: a tank, a healer and three damage dealers. */
const PARTY = [1, 3, 2, 4, 5];
const WIN_INTERVAL_MS = [30 * MINUTE, 80 * MINUTE] as const;

/** Returns simulated players who are strong enough to win this race. */
function simulatedWinners(mapId: string) {
  const { lv } = allDungeons.get(mapId) ?? zones.find(({ id }) => id === mapId)!;
  const able = shuffled(simulatedPlayers()).filter((one) => one.lv >= lv && isSimulatedOnline(one));
  // A class without an able player is left out, so the team can have fewer than five members. An
  // empty team makes recordWin return false.
  return PARTY.flatMap((vocation) => able.find((one) => one.vocation === vocation) ?? []);
}

const winTimer = new DelayedActions();

/** Lets simulated players win a race now and then. */
worldUpdates.add('races', (now) => {
  // No race is offered while no character is in play. Otherwise the first open one is next.
  const [next] = charactersInPlay().length ? openRaces() : [];
  if (winTimer.isDue('win', !!next, now, WIN_INTERVAL_MS)) recordWin(next!.mapId, simulatedWinners(next!.mapId), []);
});

addWorldCommand('race', 'Race', 'A row of the races: strangers have just won it', (_self, [id]) => {
  // An unknown id ends here with an empty mapId, before a team is looked up.
  const { mapId = '' } = contests.find((race) => race.id === id) ?? {};
  if (!mapId || !recordWin(mapId, simulatedWinners(mapId), [])) refuse(WON);
});
