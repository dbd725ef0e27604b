import { randomUUID } from 'node:crypto';
import { DuelJob } from '../../../tables/guild-duel.ts';
import { svrTime } from '../../server/clock.ts';
import { somebody } from '../../social/people.ts';
import { describeFighter } from '../arena/describe.ts';
import { type Contender, fight } from '../fights/fight.ts';
import type { Entrant } from './band.ts';
import { contendersOf, strengthsOf, TEAMS, teamsOf } from './teams.ts';

const RING = 'fpk1001';

export const Outcome = { WON: 1, LOST: 2, DRAW: 3 } as const;
export type Outcome = (typeof Outcome)[keyof typeof Outcome];
/** The same for the other side. */
export const reverse = { 1: Outcome.LOST, 2: Outcome.WON, 3: Outcome.DRAW } as const;

/** What a victory is worth, by how strong the defender was, in percent. */
export const worths: ReadonlyMap<number, number> = new Map([
  [80, 1],
  [100, 2],
  [120, 3],
  [150, 4],
]);
const BOUNTY = 2;
export const bountyOn = ({ job }: Entrant): number => (job === DuelJob.COMMANDER ? BOUNTY : 0);
/** Of contribution, for each star that was won, and for a defence that has held. */
const SCORE = { star: 10, defence: 5 };
const EDGE = 0.1;

/** One team against another. */
export class Round {
  private known?: ReturnType<typeof describeFighter>[][];

  constructor(
    readonly outcome: Outcome,
    /** The attackers, then the defenders, by their ids. */
    readonly teams: readonly (readonly string[])[],
    readonly log?: ReturnType<typeof fight>['log'],
  ) {}

  /** As they are when somebody asks for the first time. */
  get sides() {
    this.known ??= this.teams.map((team) =>
      team.flatMap((id) => {
        const role = somebody(id);
        return role ? describeFighter(role) : [];
      }),
    );
    return this.known;
  }
}

/** Somebody wants to fight somebody who is as strong as he says, in percent. */
export interface Challenge {
  readonly attacker: Entrant;
  readonly defender: Entrant;
  readonly percent: number;
}

/** A challenge, as it was fought. */
export interface Clash {
  readonly id: string;
  readonly time: number;
  readonly attacker: Entrant;
  readonly defender: Entrant;
  readonly rounds: readonly Round[];
  readonly outcome: Outcome;
  /** What each of them has really won or lost. */
  readonly stars: readonly [attacker: number, defender: number];
}

/** An empty team loses. */
function byAbsence(sides: readonly (readonly unknown[])[]): Outcome | undefined {
  const [attackers, defenders] = sides.map(({ length }) => length > 0);
  if (attackers && defenders) return undefined;
  return attackers === defenders ? Outcome.DRAW : attackers ? Outcome.WON : Outcome.LOST;
}

/** His job makes a difference. That he takes a tenth less harm is as if he had so much more health. */
const mightOf = ({ job }: Entrant, percent = 100) => ({
  attack: (percent / 100) * (job === DuelJob.COMMANDER ? 1 + EDGE : 1),
  health: percent / 100 / (job === DuelJob.GUARDIAN ? 1 - EDGE : 1),
});

/** They really fight. */
export function fightRound({ attacker, defender, percent }: Challenge, team: number): Round {
  const ready = (one: Entrant, might: Contender['might']) =>
    contendersOf(one.id, team).map((contender) => ({ ...contender, might }));
  const sides = [ready(attacker, mightOf(attacker)), ready(defender, mightOf(defender, percent))] as const;
  const { winner, log } = fight(RING, ...sides);
  const outcome = byAbsence(sides) ?? (winner === 1 ? Outcome.WON : Outcome.LOST);
  const teams = sides.map((side) => side.map(({ role }) => role.id));
  return new Round(outcome, teams, log);
}

/** The stronger team mostly wins: one that is a quarter stronger, three times of four. */
const STEEPNESS = 5;

/** Where nobody looks on, their power tells how it ends. */
export function reckonRound({ attacker, defender, percent }: Challenge, team: number): Round {
  const teams = [attacker, defender].map(({ id }) => (teamsOf(id)[team] ?? []).filter(Boolean));
  const strength = ({ id }: Entrant, { attack, health }: ReturnType<typeof mightOf>) =>
    strengthsOf(id)[team]! * Math.sqrt(attack * health);
  const [mine, his] = [strength(attacker, mightOf(attacker)), strength(defender, mightOf(defender, percent))];
  const chance = 1 / (1 + (his / mine) ** STEEPNESS);
  return new Round(byAbsence(teams) ?? (Math.random() < chance ? Outcome.WON : Outcome.LOST), teams);
}

/** First against first, and so on. */
export const allRounds = (fightOne: (team: number) => Round): Round[] =>
  Array.from({ length: TEAMS }, (_, team) => fightOne(team));

/** All that comes of three rounds, for both guilds. */
export function conclude(
  { attacker, defender, percent }: Challenge,
  rounds: readonly Round[],
  time = svrTime(),
): Clash {
  const countOf = (wanted: Outcome) => rounds.filter(({ outcome }) => outcome === wanted).length;
  const lead = countOf(Outcome.WON) - countOf(Outcome.LOST);
  const outcome = lead > 0 ? Outcome.WON : lead < 0 ? Outcome.LOST : Outcome.DRAW;
  attacker.spent++;
  const stars = reckonStars(attacker, defender, outcome, worths.get(percent)!);
  const fought: Clash = { id: randomUUID(), time, attacker, defender, rounds, outcome, stars };
  for (const { band } of [attacker, defender]) band.clashes.push(fought);
  return fought;
}

function reckonStars(attacker: Entrant, defender: Entrant, outcome: Outcome, worth: number): [number, number] {
  if (outcome === Outcome.DRAW) return [0, 0];
  if (outcome === Outcome.LOST) {
    defender.band.stars++;
    defender.score += SCORE.defence;
    return [0, 1];
  }
  const gain = worth + bountyOn(defender);
  const loss = Math.min(1, defender.band.stars);
  attacker.band.stars += gain;
  attacker.score += SCORE.star * gain;
  defender.band.stars -= loss;
  defender.lost++;
  // Nobody has lost less than nothing.
  return [gain, loss && -loss];
}
