import { realmPlaces } from '../../../tables/dungeons/realm.ts';
import type { Role } from '../../characters/role.ts';
import { svrTime } from '../../server/clock.ts';
import { endOfWeek, weekOf } from '../../server/days.ts';
import { accountCharacters } from '../../social/simulated-players.ts';
import { originalOf } from '../companions/partners.ts';
import { clears } from '../realm/clears.ts';
import { type Climb, climbsOf } from './climbers.ts';

/** Result of a character among all who were in a dungeon this week. */
export interface Standing extends Climb<Role> {
  /** Rank, beginning with 1. Equal results share a rank. */
  ranking: number;
  /** Rank in percent of all characters, beginning with 1. */
  percent: number;
}

const byResult = (a: Climb<Role>, b: Climb<Role>): number => b.floor - a.floor || a.time - b.time;

/**
 * End of the week whose results count now. Changes only when the week's rewards are given, even if the clock is set
 * back.
 */
let rankingWeekEnd = endOfWeek();
let latestTime = 0;
/** Best results of real players this week, by dungeon and by the players' ids. Simulated members may change. */
const playerClimbs = new Map<string, Map<string, Climb<Role>>>();

clears.add('rankings', ({ mapId, floor, time, party }) => {
  const own = accountCharacters();
  const players = party.filter((role) => own.includes(role));
  if (!players.length) return;
  const known = playerClimbs.get(mapId) ?? new Map<string, Climb<Role>>();
  playerClimbs.set(mapId, known);
  const names = players.map(({ id }) => id).sort();
  const climb = { floor, time, party };
  const before = known.get(`${names}`);
  if (!before || byResult(climb, before) < 0) known.set(`${names}`, climb);
});

/** Finds a member of a ranked team. Some simulated players exist nowhere else. */
export const findClimber = (id: string): Role | undefined =>
  [...playerClimbs.values()]
    .flatMap((known) => [...known.values()].flatMap(({ party }) => party))
    .find((one) => one.id === id);

/** Returns the results of all teams in a dungeon this week, the best first. */
export function rankingOf(mapId: string): Climb<Role>[] {
  latestTime = Math.max(latestTime, svrTime());
  const strangers = climbsOf(mapId, rankingWeekEnd, Math.min(latestTime, rankingWeekEnd)).map(
    ({ party, ...result }) => ({
      ...result,
      party: party.map(({ role }) => role),
    }),
  );
  return [...(playerClimbs.get(mapId)?.values() ?? []), ...strangers].sort(byResult);
}

/** Dungeons of the realm that are open to everybody. */
const openDungeons = [...realmPlaces].flatMap(([mapId, floor]) => (floor ? [] : mapId));

/** Dungeon whose results count this week. Always one that newcomers can enter. */
export const dungeonOfWeek = (): string => openDungeons[weekOf(rankingWeekEnd - 1) % openDungeons.length]!;

/**
 * Best result of each character in a dungeon, the best first. Partners don't count, as a partner is only a copy of a
 * character.
 */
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

/** Whether any real player has a result in this dungeon. */
export const hasPlayers = (mapId: string): boolean => playerClimbs.has(mapId);

export function beginNextWeek(): void {
  playerClimbs.clear();
  rankingWeekEnd = endOfWeek(rankingWeekEnd);
}
