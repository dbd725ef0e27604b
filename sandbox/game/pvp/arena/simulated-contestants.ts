import { MINUTE } from '../../../../src/core/time/time-display.ts';
import { Random } from '../../../art/draw/random.ts';
import { qualityLagOf } from '../../social/simulated-gear.ts';
import {
  alliedPlayers,
  otherCharactersOf,
  type SimulatedPlayer,
  simulatedPlayers,
} from '../../social/simulated-players.ts';
import { type Contestant, FIRST_POINTS, updatePoints } from './contestant.ts';

/** Level from which characters can fight in the arena. */
export const MIN_LEVEL = 20;
/** Level that the best character of a team has at least. */
const TEAM_MIN_LEVEL = 50;
const TEAM_SIZE = 3;

/**
 * Levels by which better gear makes a fighter stronger, and levels by which chance makes a fighter stronger or weaker.
 */
const GEAR_LEVELS = 5;
const TALENT_LEVELS = 3;
/** Lead in levels with which a fighter wins ten fights for each one that is lost. */
const TENFOLD_LEAD = 15;
/** Most ranks between two contestants who fight each other. */
const MAX_RANK_DISTANCE = 5;
/** Milliseconds in which each simulated player may fight once, and the highest chance for such a fight. */
export const SIMULATION_STEP_MS = 10 * MINUTE;
const MAX_FIGHT_CHANCE = 0.07;

/**
 * Simulated player in the arena, alone or with a team. Chance decides the fights between simulated players: they aren't
 * simulated.
 */
export class SimulatedContestant implements Contestant {
  points = FIRST_POINTS;
  since = 0;
  readonly lv: number;
  private readonly skill: number;
  /** Chance that the contestant fights in one step. Small for most contestants. */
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

  /** Lets the contestant fight somebody with a similar rank, by chance. */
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

/** Makes a team of the three best characters of each simulated player. */
export const makeTeams = (): SimulatedContestant[] =>
  [...simulatedPlayers(), ...alliedPlayers]
    .map((person) => [person, ...otherCharactersOf(person)].sort((a, b) => b.lv - a.lv).slice(0, TEAM_SIZE))
    .filter(([best]) => best!.lv >= TEAM_MIN_LEVEL)
    .map((team) => new SimulatedContestant(team));
