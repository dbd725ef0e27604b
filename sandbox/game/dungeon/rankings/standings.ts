import { realmPlaces } from '../../../tables/dungeons/realm.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfWeek, weekOf } from '../../server/days.ts';
import { ofAccounts } from '../../social/people.ts';
import { originalOf } from '../companions/partners.ts';
import { clears } from '../realm/clears.ts';
import { type Climb, climbsOf } from './climbers.ts';

/** How somebody stands among all who were in one place. */
export interface Standing extends Climb<Role> {
  /** From 1 on. Whoever has done just as well stands beside him. */
  ranking: number;
  /** In which hundredth of them all that is, from 1 on. */
  percent: number;
}

const byResult = (a: Climb<Role>, b: Climb<Role>): number => b.floor - a.floor || a.time - b.time;

/** The week that runs, as whoever climbs sees it. It ends when it is settled, whatever the clock says. */
let end = endOfWeek();
let latest = 0;
/** The best that players have done in it, by place and by who they were: strangers come and go. */
const climbs = new Map<string, Map<string, Climb<Role>>>();

clears.add('rankings', ({ mapId, floor, time, party }) => {
  const own = ofAccounts();
  const players = party.filter((role) => own.includes(role));
  if (!players.length) return;
  const known = climbs.get(mapId) ?? new Map<string, Climb<Role>>();
  climbs.set(mapId, known);
  const names = players.map(({ id }) => id).sort();
  const climb = { floor, time, party };
  const before = known.get(`${names}`);
  if (!before || byResult(climb, before) < 0) known.set(`${names}`, climb);
});

/** Somebody who was only passing through is known as long as his party is. */
export const findClimber = (id: string): Role | undefined =>
  [...climbs.values()]
    .flatMap((known) => [...known.values()].flatMap(({ party }) => party))
    .find((one) => one.id === id);

/** All parties that were there this week, the best first. */
export function rankingOf(mapId: string): Climb<Role>[] {
  latest = Math.max(latest, svrTime());
  const strangers = climbsOf(mapId, end, Math.min(latest, end)).map(({ party, ...result }) => ({
    ...result,
    party: party.map(({ role }) => role),
  }));
  return [...(climbs.get(mapId)?.values() ?? []), ...strangers].sort(byResult);
}

/** Places that are open to everybody. */
const open = [...realmPlaces].flatMap(([mapId, floor]) => (floor ? [] : mapId));

/** Where this week counts: one of those, or newcomers had no part in it. */
export const placeOfWeek = (): string => open[weekOf(end - 1) % open.length]!;

/** Everybody by his best result there, the first one first. Whoever only sends his likeness along wasn't there. */
export function standingsOf(mapId: string): Map<Role, Standing> {
  const best = new Map<Role, Climb<Role>>();
  for (const climb of rankingOf(mapId))
    for (const role of climb.party) if (originalOf(role.id) === role.id && !best.has(role)) best.set(role, climb);
  const all = [...best];
  const standings = new Map<Role, Standing>();
  let ranking = 0;
  for (const [i, [role, climb]] of all.entries()) {
    if (!i || byResult(all[i - 1]![1], climb)) ranking = i + 1;
    standings.set(role, { ...climb, ranking, percent: 1 + Math.floor(((ranking - 1) * 100) / all.length) });
  }
  return standings;
}

/** Whether anybody has been there whom somebody plays. */
export const hasPlayers = (mapId: string): boolean => climbs.has(mapId);

export function beginNextWeek(): void {
  climbs.clear();
  end = endOfWeek(end);
}
