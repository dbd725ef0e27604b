import { DAY, MINUTE } from '../../../../src/core/time/time-display.ts';
import { hash, Random } from '../../../art/draw/random.ts';
import { places } from '../../../tables/dungeons/places.ts';
import { FLOORS } from '../../../tables/dungeons/realm.ts';
import { canDo, Duty } from '../../combat/duty.ts';
import { type Person, people } from '../../social/people.ts';

/** The highest floor that a party has cleared, and how many milliseconds it took. */
export interface Climb<Member> {
  floor: number;
  time: number;
  party: readonly Member[];
}

const PARTY = [Duty.GUARD, Duty.HEALER, Duty.STRIKER, Duty.STRIKER, Duty.STRIKER];
/** What a party of strangers has reached after the first evening, of what the whole week brings it. */
const FIRST = 0.55;
/** The weakest party comes so far, against the best. */
const WEAKEST = 0.25;
const EVENINGS = 7;

const known = new Map<string, readonly (readonly Person[])[]>();

/** Whoever lives here and may go there, in no order that could be seen. */
export const climbersIn = (mapId: string): Person[] =>
  people()
    .filter(({ lv }) => lv >= places.get(mapId)!.lv)
    .sort((a, b) => hash(a.id + mapId) - hash(b.id + mapId));

/** They go in parties that have a guard and a healer. Each place has its own. */
function partiesIn(mapId: string): readonly (readonly Person[])[] {
  const before = known.get(mapId);
  if (before) return before;
  const free = climbersIn(mapId);
  const parties = Array.from({ length: Math.floor(free.length / PARTY.length) }, (): Person[] => []);
  for (const duty of PARTY)
    for (const party of parties) {
      const place = free.findIndex(({ vocation }) => canDo(duty, vocation));
      party.push(...free.splice(Math.max(0, place), 1));
    }
  known.set(mapId, parties);
  return parties;
}

/** How far they have come by now in the week with that end. They go there every evening, and each time higher. */
export function climbsOf(mapId: string, end: number, now: number): Climb<Person>[] {
  const parties = partiesIn(mapId);
  return parties.flatMap((party, i) => {
    const random = new Random(`${mapId} ${i} ${end}`);
    const hour = random.between(0.1, 0.9) * DAY;
    const most = FLOORS * (1 - ((1 - WEAKEST) * (i + random.next())) / parties.length);
    const evenings = Math.min(EVENINGS, Math.floor((now - (end - EVENINGS * DAY) - hour) / DAY) + 1);
    if (evenings < 1) return [];
    const floor = Math.ceil(most * (FIRST + (1 - FIRST) * (evenings / EVENINGS)));
    const time = new Random(`${mapId} ${i} ${end} ${floor}`).between(11, 19.5) * MINUTE;
    return [{ floor, time: Math.round(time), party }];
  });
}
