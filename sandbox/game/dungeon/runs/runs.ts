import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import type { Role } from '../../characters/role.ts';
import { partyRegionFinders } from '../../world/region.ts';
import { arrivalPlace } from '../../world/travel/maps.ts';
import { worldUpdates } from '../../world/world.ts';
import type { Party } from '../party.ts';
import { payEntry } from './entry.ts';
import { runEvents } from './events.ts';
import { arrivalOf } from './halls.ts';
import { moveTo, rememberPlace } from './outside.ts';
import { Run } from './run.ts';

export const runs = new Set<Run>();
worldUpdates.add('runs', (now) => {
  for (const run of runs) if (!run.live(now)) runs.delete(run);
});

export const runOf = (role: Role): Run | undefined => [...runs].find((run) => run.has(role));

/** Takes the price from all players and starts a run. If one player can't pay, nobody enters. */
export function startRun(party: Party): Run {
  payEntry(party);
  return startFreeRun(party);
}

/** Starts a run without a price. */
export function startFreeRun(party: Party, make = makeRun): Run {
  const run = openRun(party, make);
  party.players.forEach((role, i) => {
    rememberPlace(role);
    const { x, y } = arrivalOf(run.place.entry, i);
    const isThere = role.place.mapId === party.mapId;
    moveTo(role, { ...arrivalPlace(party.mapId, x, y), ...(isThere && { anew: 1 }) });
  });
  return run;
}

const makeRun = (party: Party, now: number): Run => new Run(party, allDungeons.get(party.mapId)!, now);

function openRun(party: Party, make = makeRun): Run {
  for (const role of party.players) runOf(role)?.removePlayer(role);
  const run = make(party, Date.now());
  runs.add(run);
  runEvents.begins.tell(run);
  return run;
}

export const soloParty = (role: Role, mapId: string): Party => ({
  mapId,
  leader: role,
  players: [role],
  fellows: [],
  allocationType: 0,
  teamMode: 0,
  ...(allDungeons.get(mapId)?.isRealm && { floor: 1 }),
});

/** A character who gets into a dungeon in another way, such as by GM command, is alone there. */
partyRegionFinders.push((role, mapId) => {
  const run = runOf(role);
  if (run?.place.id === mapId || !allDungeons.has(mapId)) return run?.region;
  return openRun(soloParty(role, mapId)).region;
});
