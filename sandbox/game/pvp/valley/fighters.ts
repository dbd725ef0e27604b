import { factionOf } from '../../../../src/core/record/identity.ts';
import { Random } from '../../../art/draw/random.ts';
import { rankFor } from '../../../tables/military-ranks.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { belongings } from '../../login/entering.ts';
import { foreigners, ofAccounts, type Person, people } from '../../social/people.ts';

/** From this level on they fight in the valley. */
const ADULT = 40;
/** What the keenest of them fell in a week. */
const MOST = 260;

/** Whom somebody has felled, and the military rank that he has for it. */
class Career {
  kills = 0;
  before = 0;
  total = 0;
  rank = '';
  rankBefore = '';
  best = '';
  /** He hasn't heard of his new rank yet. */
  hasNews = false;

  fell(count: number): void {
    this.kills += count;
    this.total += count;
  }
}

const careers = oneForEach((_id: object) => new Career());
const keys = new Map<string, object>();

/** By the character, or by the person who has not been made yet. */
export function careerOf({ id }: Pick<Role, 'id'> | Pick<Person, 'id'>): Career {
  const key = keys.get(id) ?? { id };
  keys.set(id, key);
  return careers(key);
}

const veterans = (): Person[] => [...people(), ...foreigners].filter(({ lv }) => lv >= ADULT);

/** How many a person fells in a part of a week. */
export const zealOf = ({ id, lv }: Person): number => {
  const random = new Random(`${id} in the valley`);
  return (MOST * random.next() ** 2 * lv) / 60;
};

interface Ranked {
  id: string;
  race: number;
}

const fightersOf = (faction: number): Ranked[] =>
  [...ofAccounts().map(({ id, record }) => ({ id, race: record.race })), ...veterans()]
    .filter(({ id, race }) => factionOf(race) === faction && careerOf({ id }).kills > 0)
    .sort((a, b) => careerOf(b).kills - careerOf(a).kills);

/** The part of his faction that has done as well: 0 for the first, and for whoever has felled nobody 1. */
export function standingOf(role: Role): number {
  const all = fightersOf(factionOf(role.race));
  const place = all.findIndex(({ id }) => id === role.id);
  return place < 0 ? 1 : place && (place + 1) / all.length;
}

/** Whoever holds the highest rank of a faction. */
export const firstOf = (faction: number): string | undefined =>
  [...ofAccounts().map(({ id, record }) => ({ id, race: record.race })), ...veterans()].find(
    (one) => factionOf(one.race) === faction && careerOf(one).rank === rankFor(0),
  )?.id;

/** The ranks of the next week go by the kills of this one, and all count from the beginning. */
export function promote(): void {
  const ranked = [1, 2].flatMap((faction) => {
    const all = fightersOf(faction);
    return all.map(({ id }, place) => [id, rankFor(place && (place + 1) / all.length)] as const);
  });
  const ranks = new Map(ranked);
  for (const key of keys.keys()) {
    const career = careerOf({ id: key });
    const rank = ranks.get(key) ?? '';
    Object.assign(career, { rankBefore: career.rank, rank, before: career.kills, kills: 0, hasNews: rank !== '' });
    if (rank && (!career.best || orderOf(rank) < orderOf(career.best))) career.best = rank;
  }
}

export const orderOf = (rank: string): number => Number(rank.split('_')[1]) || Number.POSITIVE_INFINITY;

// The week before the server started, and what has gone by of this one.
for (const person of veterans()) careerOf(person).fell(Math.round(zealOf(person)));
promote();
for (const person of veterans()) careerOf(person).hasNews = false;

belongings.militaryRank = (role) => careerOf(role).rank;
