import { hash } from '../../../art/draw/random.ts';
import { places } from '../../../tables/dungeons/places.ts';
import { companies } from '../../../tables/mercenaries.ts';
import { canDo, Duty, dutyOn } from '../../combat/duty.ts';
import { pageFor, plansOf } from '../../dungeon/companions/likeness.ts';
import { MARK } from '../../dungeon/companions/partners.ts';
import { preparationSteps } from '../../server/ahead.ts';
import { type Person, people } from '../../social/people.ts';
import { Firm, type Recruit } from './firm.ts';

/** Of the weakest company of each place, and how many more the better ones have: most are about as strong. */
const levels = [25, 32, 39, 50];
const above = [0, 5, 8, 10, 11, 11, 12, 12, 13, 15, 18, 23];
const HIGHEST = 60;
/** So many who are about as experienced could belong to one. */
const CHOICE = 40;

const DUTIES = [Duty.GUARD, Duty.HEALER, Duty.STRIKER, Duty.STRIKER, Duty.STRIKER];

/** Who belongs to one is the same after every start. */
function around(name: string, lv: number): Person[] {
  const distance = (one: Person) => Math.abs(one.lv - lv);
  const near = people()
    .sort((a, b) => distance(a) - distance(b))
    .slice(0, CHOICE);
  return near.sort((a, b) => hash(name + a.id) - hash(name + b.id));
}

function recruit(free: Person[], duty: number, lv: number): Recruit {
  const place = free.findIndex(({ vocation }) => canDo(duty, vocation));
  const [person] = free.splice(Math.max(0, place), 1);
  const { id, role, vocation } = person!;
  const skillSet = plansOf(role).findIndex((_, set) => dutyOn(vocation, pageFor(role, set, lv)) === duty);
  return { id: id + MARK, skillSet: Math.max(0, skillSet) };
}

function establish(name: string, place: number, rank: number): Firm {
  const lv = Math.min(HIGHEST, levels[place]! + above[rank]!);
  const [owner, ...free] = around(name, lv);
  const cards = rank / companies[place]!.length;
  const firm = new Firm(`c${place + 1}${String.fromCharCode(97 + rank)}`, name, owner!.role, { lv, cards });
  const team = DUTIES.map((duty) => recruit(free, duty, lv));
  // Not all are led by their guards.
  team.sort((a, b) => hash(`${name} ${a.id}`) - hash(`${name} ${b.id}`));
  for (const { id, raid } of places.values()) if (raid?.place === place + 1 && !raid.isAbyss) firm.register(id, team);
  return firm;
}

let all: readonly Firm[] | undefined;

/** The companies of those who live here. They are made when somebody asks for them. */
export function strangers(): readonly Firm[] {
  all ??= companies.flatMap((names, place) => names.map((name, rank) => establish(name, place, rank)));
  return all;
}

// After the people of whom they consist.
preparationSteps.push(() => {
  const next = strangers().find(({ isKnown }) => !isKnown);
  next?.teamFor(next.raids[0]!);
  return !!next;
});
