import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { Random } from '../../../art/draw/random.ts';
import { alliedPlayers, otherCharactersOf, type SimulatedPlayer, simulatedPlayers } from '../../social/people.ts';
import { qualityLagOf } from '../../social/wardrobes.ts';
import { type Contestant, FIRST_POINTS, updatePoints } from './contestant.ts';

/** Level from which characters can fight in the arena. */
export const MIN_LEVEL = 20;
/** Lowest level of the best character in a team. */
const TEAM_MIN_LEVEL = 50;
const TEAM_SIZE = 3;

/** Number of levels by which better gear makes a fighter stronger, and by which chance makes him stronger or weaker. */
const GEAR_LEVELS = 5;
const TALENT_LEVELS = 3;
/** Lead in levels at which a fighter wins ten times as often as he loses. */
const TENFOLD_LEAD = 15;
/** Largest distance in the ranking between two who fight each other. */
const MAX_RANK_DISTANCE = 5;
/** Milliseconds in which each simulated player may fight once, and the highest chance that he does. */
export const SIMULATION_STEP_MS = 10 * MINUTE;
const MAX_FIGHT_CHANCE = 0.07;

/** A simulated player or his team. Their fights with each other are decided by chance, without a real fight. */
export class SimulatedContestant implements Contestant {
  points = FIRST_POINTS;
  since = 0;
  readonly lv: number;
  private readonly skill: number;
  /** Chance that the contestant fights in one step. For most of them it is small. */
  private readonly fightChance: number;

  constructor(readonly team: readonly SimulatedPlayer[]) {
    const random = new Random(`${this.id} fights`);
    const meanOf = (worth: (person: SimulatedPlayer) => number) =>
      team.reduce((sum, person) => sum + worth(person), 0) / team.length;
    this.lv = Math.round(meanOf(({ lv }) => lv));
    this.skill =
      meanOf((person) => person.lv - GEAR_LEVELS * qualityLagOf(person)) +
      random.between(-TALENT_LEVELS, TALENT_LEVELS);
    this.fightChance = MAX_FIGHT_CHANCE * random.next() ** 3;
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

  resetPoints(): void {
    Object.assign(this, { points: FIRST_POINTS, since: 0 });
  }

  /** Lets the contestant fight somebody near him in the ranking, by chance. */
  maybeFight(ranking: readonly SimulatedContestant[], place: number, random: Random): void {
    const other = ranking[place + random.below(2 * MAX_RANK_DISTANCE + 1) - MAX_RANK_DISTANCE];
    if (!random.chance(this.fightChance) || !other || other === this) return;
    const chance = 1 / (1 + 10 ** ((other.skill - this.skill) / TENFOLD_LEAD));
    if (random.chance(chance)) updatePoints(this, other);
    else updatePoints(other, this);
  }
}

export const makeSingles = (): SimulatedContestant[] =>
  simulatedPlayers()
    .filter(({ lv }) => lv >= MIN_LEVEL)
    .map((person) => new SimulatedContestant([person]));

/** Teams of the three best characters of each simulated player. */
export const makeTeams = (): SimulatedContestant[] =>
  [...simulatedPlayers(), ...alliedPlayers]
    .map((person) => [person, ...otherCharactersOf(person)].sort((a, b) => b.lv - a.lv).slice(0, TEAM_SIZE))
    .filter(([best]) => best!.lv >= TEAM_MIN_LEVEL)
    .map((team) => new SimulatedContestant(team));
