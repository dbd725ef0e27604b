import { NET_ATT } from '../../../src/core/record/net-att.ts';
import type { Body, Given } from '../../../src/net/bodies.ts';
import { Random } from '../../art/draw/random.ts';
import { strangers } from '../../tables/characters.ts';
import { GearQuality, gearLevelAt } from '../../tables/gear.ts';
import { newRole } from '../characters/new-role.ts';
import type { Role } from '../characters/role.ts';
import { dress } from '../items/outfits.ts';
import { accounts } from '../login/accounts.ts';
import { belongings } from '../login/entering.ts';
import { svrTime } from '../server/clock.ts';

export type Temper = 'helpful' | 'dry' | 'loud' | 'shy';

interface Person {
  readonly role: Role;
  readonly temper: Temper;
  /** The hour at which he begins to play, and how many he stays. */
  readonly from: number;
  readonly hours: number;
}

const TEMPERS = ['helpful', 'dry', 'loud', 'shy'] as const;
const qualities = [GearQuality.NORMAL, GearQuality.UNCOMMON, GearQuality.RARE, GearQuality.EPIC];
const HOUR = 3_600_000;

/** Players have names of up to five letters, so nobody else can be called that. */
function makePerson(name: string, index: number): Person {
  const random = new Random(name);
  const lv = 1 + Math.floor((index / strangers.length) * 60);
  const role = newRole({
    ...{ id: `q${index + 1}`, serverId: 's1', name, lv },
    ...{ race: 1 + random.below(7), vocation: 1 + random.below(6) },
  });
  dress(role, gearLevelAt(lv), qualities[random.below(qualities.length)]!);
  return { role, temper: random.pick(TEMPERS), from: random.below(24), hours: 6 + random.below(12) };
}

let born: ReadonlyMap<string, Person> | undefined;

/** By their ids. What they wear needs all tables, so they are born when somebody asks for them. */
function persons(): ReadonlyMap<string, Person> {
  born ??= new Map(strangers.map(makePerson).map((person) => [person.role.id, person]));
  return born;
}

/** Who plays besides the accounts: the same people after every start, in chat, on the map and in all lists. */
export const people = (): Person[] => [...persons().values()];

export const personOf = (id: string): Person | undefined => persons().get(id);

/** All characters that there are: those of the accounts first. */
export const everybody = (): Role[] => [
  ...[...accounts.values()].flatMap(({ roles }) => [...roles.values()].flat()),
  ...people().map(({ role }) => role),
];

export const somebody = (id: string): Role | undefined =>
  personOf(id)?.role ?? everybody().find((role) => role.id === id);

export function isOnline(role: Role): boolean {
  const person = personOf(role.id);
  if (!person) return !!role.player;
  const hour = Math.floor(svrTime() / HOUR) % 24;
  return (hour - person.from + 24) % 24 < person.hours;
}

/** As lists of friends, applicants and found players tell of him. */
export function describePerson(role: Role): Given<Body<'HaoYouBuilder'>> {
  const { id, name, serverId, lv, vocation, race } = role.record;
  return {
    ...{ id, name, serverId, lv, vocation, race },
    isOnLine: isOnline(role) ? 1 : 0,
    zhanli: role.netData.getNumber(NET_ATT.net_zhanli),
    touxiangId: belongings.avatar(role),
    junXianId: role.extension.junXianId,
  };
}
