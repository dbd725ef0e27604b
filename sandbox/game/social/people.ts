import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { HOUR } from '../../../src/core/time/time-display.ts';
import { PLATFORM } from '../../../src/login/platform/platform.ts';
import type { Body, Given } from '../../../src/net/bodies.ts';
import { Random } from '../../art/draw/random.ts';
import { farName, strangers } from '../../tables/characters.ts';
import { type Temper, tempers } from '../../tables/talk.ts';
import { newRole } from '../characters/new-role.ts';
import { oneForEach } from '../characters/one-for-each.ts';
import type { Role } from '../characters/role.ts';
import { changeAtOnce, restore } from '../characters/strength.ts';
import { accounts } from '../login/accounts.ts';
import { belongings } from '../login/entering.ts';
import { newestServer } from '../login/servers.ts';
import { preparationSteps } from '../server/ahead.ts';
import { svrTime } from '../server/clock.ts';
import { players } from '../server/player.ts';
import type { Being } from '../world/beings/being.ts';

/** Whoever knows of things gives them to people when they are made. */
export const outfitters: ((role: Role) => void)[] = [];

/** The server on which newcomers begin. */
export const HERE = `s${newestServer.index}`;
const LEVELS = 60;
/** Whoever would have come further by now has stayed at the last level: a quarter of them all. */
const CLIMB = 80;

const platforms = Object.values(PLATFORM);

/** Who plays here besides the accounts. Players have names of up to five letters, so nobody else can be called that. */
export class Person {
  readonly id: string;
  readonly race: number;
  readonly vocation: number;
  readonly temper: Temper;
  /** The level that he had when the server started. */
  readonly lv: number;
  /** The hour at which he begins to play, and how many he stays. */
  readonly from: number;
  readonly hours: number;
  /** Through which platform he plays, if it is one that others read. */
  readonly pid: string;
  private born?: Role;

  constructor(
    readonly name: string,
    readonly index: number,
    readonly serverId = HERE,
  ) {
    const random = new Random(name);
    this.id = `q${index + 1}`;
    // Neighbours in the alphabet are far apart.
    this.lv = Math.min(LEVELS, 1 + ((index * 7) % CLIMB));
    this.race = 1 + random.below(7);
    this.vocation = 1 + random.below(6);
    this.temper = random.pick(tempers);
    this.from = random.below(24);
    this.hours = 6 + random.below(12);
    this.pid = platforms[index % (2 * platforms.length)] ?? '';
  }

  /** Making him takes a moment. */
  get role(): Role {
    this.born ??= this.make();
    return this.born;
  }

  get isBorn(): boolean {
    return !!this.born;
  }

  private make(): Role {
    const { id, serverId, name, race, vocation, lv } = this;
    const role = newRole({ id, serverId, name, race, vocation, lv });
    changeAtOnce(role, () => {
      for (const equip of outfitters) equip(role);
    });
    restore(role);
    return role;
  }
}

const persons = new Map<string, Person>();

function settle(name: string, index: number, serverId?: string): Person {
  const person = new Person(name, index, serverId);
  persons.set(person.id, person);
  return person;
}

const neighbours: readonly Person[] = strangers.map((name, index) => settle(name, index));

/** Others play with this one, and so many of their people are met where they do. */
export const ALLIES = ['s38', 's39', 's40', 's41'];
const KNOWN_THERE = 60;
export const foreigners: readonly Person[] = ALLIES.flatMap((serverId, i) =>
  Array.from({ length: KNOWN_THERE }, (_, k) => {
    const index = neighbours.length + i * KNOWN_THERE + k;
    return settle(farName(index), index, serverId);
  }),
);

const MOST_OTHERS = 8;
/** His other characters, who are met only in his team. */
export const othersOf = oneForEach(({ name, index, serverId }: Person): readonly Person[] => {
  const count = new Random(`${name} is many`).below(MOST_OTHERS - 1) + 2;
  const first = neighbours.length + foreigners.length + index * MOST_OTHERS;
  return Array.from({ length: count }, (_, i) => settle(farName(first + i), first + i, serverId));
});

// Then nobody waits who looks for a name, or at a ranking.
preparationSteps.push(() => !!people().find(({ isBorn }) => !isBorn)?.role);

/** The same people after every start, in chat, on the map and in all lists. */
export const people = (): Person[] => [...neighbours];

export const personOf = (id: string): Person | undefined => persons.get(id);

export const ofAccounts = (): Role[] => [...accounts.values()].flatMap(({ roles }) => [...roles.values()].flat());

/** All characters that there are: those of the accounts first. */
export const everybody = (): Role[] => [...ofAccounts(), ...people().map(({ role }) => role)];

export const somebody = (id: string): Role | undefined =>
  personOf(id)?.role ?? ofAccounts().find((role) => role.id === id);

/** The characters that somebody plays now. */
export const played = (): Role[] => ofAccounts().filter(({ player }) => player);

/** As whom they walk about in the world, by their ids. */
export const walkers = new Map<string, Being>();

/** He has something else to do than to walk about. */
export function callAway(id: string): void {
  const walker = walkers.get(id);
  walker?.region?.beings.delete(walker);
}

/** Nobody is in two places at once. */
export function isOutside(id: string): boolean {
  const walker = walkers.get(id);
  return !!walker && (!walker.region || walker.region.beings.has(walker));
}

export function isOnline({ id, player }: Pick<Role, 'id'> & Partial<Pick<Role, 'player'>>): boolean {
  const person = personOf(id);
  return person ? isAwake(person) || isOutside(id) : !!player && players.has(player);
}

/** Who hasn't come for days, and since when. */
export const absentees = new Map<string, number>();

/** Whether he plays at that hour, as a rule. */
export function hasTime({ from, hours }: Person): boolean {
  const hour = Math.floor(svrTime() / HOUR) % 24;
  return (hour - from + 24) % 24 < hours;
}

/** Whoever is on a map by then stays as long as the others there. */
export const isAwake = (person: Person): boolean => !absentees.has(person.id) && hasTime(person);

/** As lists of friends, applicants and found players tell of him. */
export function describePerson(role: Role): Given<Body<'HaoYouBuilder'>> {
  const { id, name, serverId, lv, vocation, race } = role.record;
  return {
    id,
    name,
    serverId,
    lv,
    vocation,
    race,
    isOnLine: isOnline(role) ? 1 : 0,
    zhanli: role.netData.getNumber(NET_ATT.net_zhanli),
    touxiangId: belongings.avatar(role),
    junXianId: belongings.militaryRank(role),
  };
}
