import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import { ofAccounts, othersOf, type Person, personOf } from '../../social/people.ts';
import { modestyOf } from '../../social/wardrobes.ts';
import type { Contender } from '../fights/fight.ts';

export const TEAMS = 3;
const MEMBERS = 3;

/** Whom a player sends into the ring, and with which skill sets. */
export class Formation {
  /** The ids of his characters, team by team. Empty: nobody. */
  private readonly places = Array.from({ length: TEAMS }, () => Array<string>(MEMBERS).fill(''));
  readonly programs = new Map<string, number>();

  constructor(private readonly owner: Role) {}

  /** Whoever is no longer there leaves his place. */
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

/** The best three lead a team each, and the next ones follow the weakest first. */
const teamsOfPerson = oneForEach((person: Person): readonly (readonly string[])[] => {
  const all = [person, ...othersOf(person)].toSorted((a, b) => b.lv - a.lv).slice(0, TEAMS * MEMBERS);
  const teams = Array.from({ length: TEAMS }, () => Array<string>(MEMBERS).fill(''));
  for (const [i, { id }] of all.entries()) {
    const [row, place] = [Math.floor(i / TEAMS), i % TEAMS];
    teams[row % 2 ? TEAMS - 1 - place : place]![row] = id;
  }
  // Not everybody begins with his best.
  const first = person.index % TEAMS;
  return [...teams.slice(first), ...teams.slice(0, first)];
});

const ofAccount = (id: string): Role | undefined => ofAccounts().find((role) => role.id === id);

/** The places of a member's teams, by the ids of his characters. */
export function teamsOf(id: string): readonly (readonly string[])[] {
  const person = personOf(id);
  const role = person ? undefined : ofAccount(id);
  if (person) return teamsOfPerson(person);
  return role ? formationOf(role).teams : [];
}

export const hasTeam = (id: string): boolean => teamsOf(id).some((team) => team.some(Boolean));

/** Those who stand there, ready to fight. */
export function contendersOf(id: string, team: number): Contender[] {
  const person = personOf(id);
  const owner = person ? undefined : ofAccount(id);
  const programs = owner && formationOf(owner).programs;
  return (teamsOf(id)[team] ?? []).flatMap((one) => {
    const role = one && (personOf(one)?.role ?? ofAccount(one));
    return role ? [{ role, program: programs?.get(one) ?? -1 }] : [];
  });
}

/** About what a level is worth, and how much less of it somebody has in modest gear. */
const POWER = { level: 390, modesty: 40 };
const guess = (person: Person): number => Math.round(person.lv * (POWER.level - POWER.modesty * modestyOf(person)));

/** Nobody comes into being only because somebody wonders how strong he is. */
export function powerOf(id: string): number {
  const person = personOf(id);
  if (person && !person.isBorn) return guess(person);
  return (person?.role ?? ofAccount(id))?.netData.getNumber(NET_ATT.net_zhanli) ?? 0;
}

export const sumOf = (ids: readonly string[]): number => ids.reduce((sum, id) => sum + (id ? powerOf(id) : 0), 0);

export const teamPowerOf = (id: string): number => sumOf(teamsOf(id).flat());

const guessesOf = oneForEach((person: Person): readonly number[] =>
  teamsOfPerson(person).map((team) => team.reduce((sum, id) => sum + (id ? guess(personOf(id)!) : 0), 0)),
);

/** What people think of each team: of others like them they only guess it. */
export function strengthsOf(id: string): readonly number[] {
  const person = personOf(id);
  return person ? guessesOf(person) : teamsOf(id).map(sumOf);
}
