import { randomUUID } from 'node:crypto';
import { DuelJob } from '../../../tables/guild-duel.ts';
import { svrTime } from '../../server/clock.ts';
import { findCharacter } from '../../social/simulated-players.ts';
import { describeFighter } from '../arena/describe.ts';
import { type Contender, simulateFight } from '../fights/fight.ts';
import type { Entrant } from './duel-guild.ts';
import { contendersOf, TEAMS, teamPowersOf, teamsOf } from './teams.ts';

const FIGHT_MAP = 'fpk1001';

export const Outcome = { WON: 1, LOST: 2, DRAW: 3 } as const;
export type Outcome = (typeof Outcome)[keyof typeof Outcome];
/** Outcome of a fight for one side, by the outcome for the other side. */
export const oppositeOutcome = { 1: Outcome.LOST, 2: Outcome.WON, 3: Outcome.DRAW } as const;

/** Stars for a victory, by the strength that the attacker has chosen for the defender, in percent. */
export const starsByStrength: ReadonlyMap<number, number> = new Map([
  [80, 1],
  [100, 2],
  [120, 3],
  [150, 4],
]);
const COMMANDER_BONUS = 2;
export const bonusStarsFor = ({ job }: Entrant): number => (job === DuelJob.COMMANDER ? COMMANDER_BONUS : 0);
/** Contribution points for each star that a member wins, and for a successful defence. */
const CONTRIBUTION = { star: 10, defence: 5 };
const JOB_BONUS = 0.1;

/** Round of a challenge, in which one team fights another. */
export class Round {
  private describedSides?: ReturnType<typeof describeFighter>[][];

  constructor(
    readonly outcome: Outcome,
    /** Ids of the attackers, then of the defenders. */
    readonly teams: readonly (readonly string[])[],
    readonly log?: ReturnType<typeof simulateFight>['log'],
  ) {}

  /** Fighters of both sides as the client shows them. Their appearance stays as it was when this is first read. */
  get sides() {
    this.describedSides ??= this.teams.map((team) =>
      team.flatMap((id) => {
        const role = findCharacter(id);
        return role ? describeFighter(role) : [];
      }),
    );
    return this.describedSides;
  }
}

/** Attack on a member of the other guild. `percent`: strength that the attacker has chosen for the defender. */
export interface Challenge {
  readonly attacker: Entrant;
  readonly defender: Entrant;
  readonly percent: number;
}

/** Challenge that is over. */
export interface DuelFight {
  readonly id: string;
  readonly time: number;
  readonly attacker: Entrant;
  readonly defender: Entrant;
  readonly rounds: readonly Round[];
  readonly outcome: Outcome;
  /** Stars that each guild has gained or lost by the challenge. */
  readonly stars: readonly [attacker: number, defender: number];
}

/** Returns the outcome if one team or both are empty; undefined if both teams have fighters. */
function outcomeWithoutFight(sides: readonly (readonly unknown[])[]): Outcome | undefined {
  const [attackers, defenders] = sides.map(({ length }) => length > 0);
  if (attackers && defenders) return undefined;
  return attackers === defenders ? Outcome.DRAW : attackers ? Outcome.WON : Outcome.LOST;
}

/**
 * Factors for attack and health, which depend on the member's job and the chosen strength. A guardian takes a tenth
 * less damage, which is expressed as more health.
 */
const strengthFactorsOf = ({ job }: Entrant, percent = 100) => ({
  attack: (percent / 100) * (job === DuelJob.COMMANDER ? 1 + JOB_BONUS : 1),
  health: percent / 100 / (job === DuelJob.GUARDIAN ? 1 - JOB_BONUS : 1),
});

/** Simulates the fight of one round. */
export function fightRound({ attacker, defender, percent }: Challenge, team: number): Round {
  const ready = (one: Entrant, might: Contender['might']) =>
    contendersOf(one.id, team).map((contender) => ({ ...contender, might }));
  const sides = [
    ready(attacker, strengthFactorsOf(attacker)),
    ready(defender, strengthFactorsOf(defender, percent)),
  ] as const;
  const { winner, log } = simulateFight(FIGHT_MAP, ...sides);
  const outcome = outcomeWithoutFight(sides) ?? (winner === 1 ? Outcome.WON : Outcome.LOST);
  const teams = sides.map((side) => side.map(({ role }) => role.id));
  return new Round(outcome, teams, log);
}

/** Exponent for the ratio of power: a team that is a quarter stronger wins three times of four. */
const POWER_EXPONENT = 5;

/** Decides a round that nobody watches, by chance and the power of both teams. */
export function decideRound({ attacker, defender, percent }: Challenge, team: number): Round {
  const teams = [attacker, defender].map(({ id }) => (teamsOf(id)[team] ?? []).filter(Boolean));
  const strength = ({ id }: Entrant, { attack, health }: ReturnType<typeof strengthFactorsOf>) =>
    teamPowersOf(id)[team]! * Math.sqrt(attack * health);
  const [mine, his] = [
    strength(attacker, strengthFactorsOf(attacker)),
    strength(defender, strengthFactorsOf(defender, percent)),
  ];
  const chance = 1 / (1 + (his / mine) ** POWER_EXPONENT);
  return new Round(outcomeWithoutFight(teams) ?? (Math.random() < chance ? Outcome.WON : Outcome.LOST), teams);
}

/** Runs the three rounds: first team against first team, and so on. */
export const runRounds = (fightOne: (team: number) => Round): Round[] =>
  Array.from({ length: TEAMS }, (_, team) => fightOne(team));

/** Finishes a challenge: counts the result, and adds the challenge to the logs of both guilds. */
export function finishFight(
  { attacker, defender, percent }: Challenge,
  rounds: readonly Round[],
  time = svrTime(),
): DuelFight {
  const countOf = (wanted: Outcome) => rounds.filter(({ outcome }) => outcome === wanted).length;
  const lead = countOf(Outcome.WON) - countOf(Outcome.LOST);
  const outcome = lead > 0 ? Outcome.WON : lead < 0 ? Outcome.LOST : Outcome.DRAW;
  attacker.spent++;
  const stars = awardStars(attacker, defender, outcome, starsByStrength.get(percent)!);
  const fought: DuelFight = { id: randomUUID(), time, attacker, defender, rounds, outcome, stars };
  for (const { band } of [attacker, defender]) band.clashes.push(fought);
  return fought;
}

function awardStars(attacker: Entrant, defender: Entrant, outcome: Outcome, worth: number): [number, number] {
  if (outcome === Outcome.DRAW) return [0, 0];
  if (outcome === Outcome.LOST) {
    defender.band.stars++;
    defender.score += CONTRIBUTION.defence;
    return [0, 1];
  }
  const gain = worth + bonusStarsFor(defender);
  const loss = Math.min(1, defender.band.stars);
  attacker.band.stars += gain;
  attacker.score += CONTRIBUTION.star * gain;
  defender.band.stars -= loss;
  defender.lost++;
  // A guild without stars can't lose any. `loss &&` avoids -0.
  return [gain, loss && -loss];
}
