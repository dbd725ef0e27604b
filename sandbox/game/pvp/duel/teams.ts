import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import { qualityLagOf } from '../../social/simulated-gear.ts';
import {
  accountCharacters,
  otherCharactersOf,
  type SimulatedPlayer,
  simulatedPlayerOf,
} from '../../social/simulated-players.ts';
import type { Contender } from '../fights/fight.ts';

export const TEAMS = 3;
const TEAM_SIZE = 3;

/** Characters whom a player sends into guild duels, with their skill sets. */
export class Formation {
  /** Ids of the player's characters by team and position; an empty string is a free position. */
  private readonly places = Array.from({ length: TEAMS }, () => Array<string>(TEAM_SIZE).fill(''));
  readonly programs = new Map<string, number>();

  constructor(private readonly owner: Role) {}

  /** Teams of the player, without characters that were deleted since. */
  get teams(): readonly (readonly string[])[] {
    const family = familyOf(this.owner) ?? [];
    return this.places.map((team) => team.map((id) => (family.some((one) => one.id === id) ? id : '')));
  }

  has(team: number, place: number): boolean {
    return this.places[team]?.[place] !== undefined;
  }

  put(team: number, place: number, id: string): void {
    this.places[team]![place] = id;
  }
}
export const formationOf = oneForEach((role: Role) => new Formation(role));

/**
 * Teams of a simulated player. The three best characters lead one team each, and the next characters join the weakest
 * team first.
 */
const simulatedTeamsOf = oneForEach((person: SimulatedPlayer): readonly (readonly string[])[] => {
  const all = [person, ...otherCharactersOf(person)].toSorted((a, b) => b.lv - a.lv).slice(0, TEAMS * TEAM_SIZE);
  const teams = Array.from({ length: TEAMS }, () => Array<string>(TEAM_SIZE).fill(''));
  for (const [i, { id }] of all.entries()) {
    const [row, place] = [Math.floor(i / TEAMS), i % TEAMS];
    teams[row % 2 ? TEAMS - 1 - place : place]![row] = id;
  }
  // The order of the teams differs between players, so that not everybody begins with the best team.
  const first = person.index % TEAMS;
  return [...teams.slice(first), ...teams.slice(0, first)];
});

const accountCharacter = (id: string): Role | undefined => accountCharacters().find((role) => role.id === id);

/** Ids of the characters in each team of a member. */
export function teamsOf(id: string): readonly (readonly string[])[] {
  const person = simulatedPlayerOf(id);
  const role = person ? undefined : accountCharacter(id);
  if (person) return simulatedTeamsOf(person);
  return role ? formationOf(role).teams : [];
}

export const hasTeam = (id: string): boolean => teamsOf(id).some((team) => team.some(Boolean));

/** Returns the fighters of one team, with their skill sets. */
export function contendersOf(id: string, team: number): Contender[] {
  const person = simulatedPlayerOf(id);
  const owner = person ? undefined : accountCharacter(id);
  const programs = owner && formationOf(owner).programs;
  return (teamsOf(id)[team] ?? []).flatMap((one) => {
    const role = one && (simulatedPlayerOf(one)?.role ?? accountCharacter(one));
    return role ? [{ role, program: programs?.get(one) ?? -1 }] : [];
  });
}

/** Power that a simulated character has for each level, and how much less of it for each step of worse gear. */
const POWER_PER_LEVEL = { level: 390, modesty: 40 };
const estimatePower = (person: SimulatedPlayer): number =>
  Math.round(person.lv * (POWER_PER_LEVEL.level - POWER_PER_LEVEL.modesty * qualityLagOf(person)));

/**
 * Returns the power of a character. For simulated characters that don't exist yet the power is estimated, so that they
 * needn't be created.
 */
export function powerOf(id: string): number {
  const person = simulatedPlayerOf(id);
  if (person && !person.isCreated) return estimatePower(person);
  return (person?.role ?? accountCharacter(id))?.netData.getNumber(NET_ATT.net_zhanli) ?? 0;
}

export const totalPowerOf = (ids: readonly string[]): number =>
  ids.reduce((sum, id) => sum + (id ? powerOf(id) : 0), 0);

export const teamPowerOf = (id: string): number => totalPowerOf(teamsOf(id).flat());

const estimatedTeamPowers = oneForEach((person: SimulatedPlayer): readonly number[] =>
  simulatedTeamsOf(person).map((team) =>
    team.reduce((sum, id) => sum + (id ? estimatePower(simulatedPlayerOf(id)!) : 0), 0),
  ),
);

/** Returns the power of each team. For simulated players the power is estimated. */
export function teamPowersOf(id: string): readonly number[] {
  const person = simulatedPlayerOf(id);
  return person ? estimatedTeamPowers(person) : teamsOf(id).map(totalPowerOf);
}
