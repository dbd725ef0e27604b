import { places } from '../../../tables/dungeons/places.ts';
import type { Role } from '../../characters/role.ts';
import { parties } from '../../world/region.ts';
import { placeOn } from '../../world/travel/maps.ts';
import { clocks } from '../../world/world.ts';
import type { Party } from '../party.ts';
import { payEntry } from './entry.ts';
import { arrivalOf } from './halls.ts';
import { runMoments } from './moments.ts';
import { bring, rememberPlace } from './outside.ts';
import { Run } from './run.ts';

export const runs = new Set<Run>();
clocks.add('runs', (now) => {
  for (const run of runs) if (!run.live(now)) runs.delete(run);
});

export const runOf = (role: Role): Run | undefined => [...runs].find((run) => run.has(role));

/** Takes the price from all players and starts a run. If one player can't pay, nobody enters. */
export function startRun(party: Party): Run {
  payEntry(party);
  return enter(party);
}

/** Starts a run without a price. */
export function enter(party: Party, make = makeRun): Run {
  const run = openRun(party, make);
  party.players.forEach((role, i) => {
    rememberPlace(role);
    const { x, y } = arrivalOf(run.place.entry, i);
    const isThere = role.place.mapId === party.mapId;
    bring(role, { ...placeOn(party.mapId, x, y), ...(isThere && { anew: 1 }) });
  });
  return run;
}

const makeRun = (party: Party, now: number): Run => new Run(party, places.get(party.mapId)!, now);

function openRun(party: Party, make = makeRun): Run {
  for (const role of party.players) runOf(role)?.removePlayer(role);
  const run = make(party, Date.now());
  runs.add(run);
  runMoments.begins.tell(run);
  return run;
}

export const alone = (role: Role, mapId: string): Party => ({
  mapId,
  leader: role,
  players: [role],
  fellows: [],
  allocationType: 0,
  teamMode: 0,
  ...(places.get(mapId)?.isRealm && { floor: 1 }),
});

/** A character who gets into a dungeon in another way, such as by GM command, is alone there. */
parties.push((role, mapId) => {
  const run = runOf(role);
  if (run?.place.id === mapId || !places.has(mapId)) return run?.region;
  return openRun(alone(role, mapId)).region;
});
