import { DAY, MINUTE } from '../../../../src/core/time/time-display.ts';
import { hash, Random } from '../../../art/draw/random.ts';
import { allDungeons } from '../../../tables/dungeons/all-dungeons.ts';
import { FLOOR_COUNT } from '../../../tables/dungeons/realm.ts';
import { classHasDuty, Duty } from '../../combat/duty.ts';
import { type SimulatedPlayer, simulatedPlayers } from '../../social/simulated-players.ts';

/** Highest floor that a team has cleared, and the milliseconds that the run took. */
export interface Climb<Member> {
  floor: number;
  time: number;
  party: readonly Member[];
}

const PARTY_DUTIES = [Duty.GUARD, Duty.HEALER, Duty.STRIKER, Duty.STRIKER, Duty.STRIKER];
/** Share of the weekly result that a simulated team reaches on the first evening. */
const FIRST_DAY_SHARE = 0.55;
/** Result of the weakest simulated team, as a share of the best team's result. */
const WEAKEST_SHARE = 0.25;
const EVENINGS_PER_WEEK = 7;

const knownParties = new Map<string, readonly (readonly SimulatedPlayer[])[]>();

/** Simulated players who may enter this dungeon, in a shuffled order that is always the same. */
export const climbersIn = (mapId: string): SimulatedPlayer[] =>
  simulatedPlayers()
    .filter(({ lv }) => lv >= allDungeons.get(mapId)!.lv)
    .sort((a, b) => hash(a.id + mapId) - hash(b.id + mapId));

/** Returns the simulated teams of a dungeon. Each team has a guard and a healer. */
function partiesIn(mapId: string): readonly (readonly SimulatedPlayer[])[] {
  const before = knownParties.get(mapId);
  if (before) return before;
  const free = climbersIn(mapId);
  const parties = Array.from({ length: Math.floor(free.length / PARTY_DUTIES.length) }, (): SimulatedPlayer[] => []);
  for (const duty of PARTY_DUTIES)
    for (const party of parties) {
      const place = free.findIndex(({ vocation }) => classHasDuty(duty, vocation));
      party.push(...free.splice(Math.max(0, place), 1));
    }
  knownParties.set(mapId, parties);
  return parties;
}

/** Results of the simulated teams at a time in the week that ends at `end`. The results get higher every evening. */
export function climbsOf(mapId: string, end: number, now: number): Climb<SimulatedPlayer>[] {
  const parties = partiesIn(mapId);
  return parties.flatMap((party, i) => {
    const random = new Random(`${mapId} ${i} ${end}`);
    const hour = random.between(0.1, 0.9) * DAY;
    const most = FLOOR_COUNT * (1 - ((1 - WEAKEST_SHARE) * (i + random.next())) / parties.length);
    const evenings = Math.min(EVENINGS_PER_WEEK, Math.floor((now - (end - EVENINGS_PER_WEEK * DAY) - hour) / DAY) + 1);
    if (evenings < 1) return [];
    const floor = Math.ceil(most * (FIRST_DAY_SHARE + (1 - FIRST_DAY_SHARE) * (evenings / EVENINGS_PER_WEEK)));
    const time = new Random(`${mapId} ${i} ${end} ${floor}`).between(11, 19.5) * MINUTE;
    return [{ floor, time: Math.round(time), party }];
  });
}
