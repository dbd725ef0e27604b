import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { Random } from '../../../art/draw/random.ts';
import { foreigners, othersOf, type Person, people } from '../../social/people.ts';
import { modestyOf } from '../../social/wardrobes.ts';
import { type Contestant, FIRST_POINTS, reckon } from './contestant.ts';

/** From this level on everybody fights. */
export const ADULT = 20;
/** A team has somebody of that level. */
const VETERAN = 50;
const TEAM = 3;

/** Levels that better gear is worth, and by how many somebody is better or worse than others like him. */
const GEAR = 5;
const TALENT = 3;
/** So many levels above the other one wins ten times as often. */
const SUPERIOR = 15;
/** Who meets whom: places in the ranking. */
const REACH = 5;
/** Milliseconds in which everybody may fight once, and how likely the keenest of them do. */
export const WHILE = 10 * MINUTE;
const ZEAL = 0.07;

/** Somebody who lives here or far away. Among themselves they fight without anybody looking on. */
export class Stranger implements Contestant {
  points = FIRST_POINTS;
  since = 0;
  readonly lv: number;
  private readonly skill: number;
  /** How likely he fights in a while. Most don't care much for it. */
  private readonly zeal: number;

  constructor(readonly team: readonly Person[]) {
    const random = new Random(`${this.id} fights`);
    const meanOf = (worth: (person: Person) => number) =>
      team.reduce((sum, person) => sum + worth(person), 0) / team.length;
    this.lv = Math.round(meanOf(({ lv }) => lv));
    this.skill = meanOf((person) => person.lv - GEAR * modestyOf(person)) + random.between(-TALENT, TALENT);
    this.zeal = ZEAL * random.next() ** 3;
  }

  get id(): string {
    return this.team[0]!.id;
  }

  get serverId(): string {
    return this.team[0]!.serverId;
  }

  get fighters() {
    return this.team.map(({ role }) => ({ role, program: -1 }));
  }

  beginAnew(): void {
    Object.assign(this, { points: FIRST_POINTS, since: 0 });
  }

  /** Perhaps he fights somebody near him. */
  live(ranking: readonly Stranger[], place: number, random: Random): void {
    const other = ranking[place + random.below(2 * REACH + 1) - REACH];
    if (!random.chance(this.zeal) || !other || other === this) return;
    const chance = 1 / (1 + 10 ** ((other.skill - this.skill) / SUPERIOR));
    if (random.chance(chance)) reckon(this, other);
    else reckon(other, this);
  }
}

export const singles = (): Stranger[] =>
  people()
    .filter(({ lv }) => lv >= ADULT)
    .map((person) => new Stranger([person]));

/** The best three of everybody's characters. */
export const teams = (): Stranger[] =>
  [...people(), ...foreigners]
    .map((person) => [person, ...othersOf(person)].sort((a, b) => b.lv - a.lv).slice(0, TEAM))
    .filter(([best]) => best!.lv >= VETERAN)
    .map((team) => new Stranger(team));
