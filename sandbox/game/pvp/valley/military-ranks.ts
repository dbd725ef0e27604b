import { factionOf } from '../../../../src/core/record/identity.ts';
import { Random } from '../../../art/draw/random.ts';
import { rankFor } from '../../../tables/military-ranks.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { characterData } from '../../login/character-data.ts';
import {
  accountCharacters,
  alliedPlayers,
  type SimulatedPlayer,
  simulatedPlayers,
} from '../../social/simulated-players.ts';

/** Level from which characters can fight in the valley. */
const MIN_LEVEL = 40;
/** Most enemies that a simulated fighter defeats in a week. */
const MAX_KILLS_PER_WEEK = 260;

/**
 * Number of enemies that a character has defeated, and the character's military ranks. `before` and `rankBefore` are
 * the values of last week.
 */
class Career {
  kills = 0;
  before = 0;
  total = 0;
  rank = '';
  rankBefore = '';
  best = '';
  /** Whether the player hasn't been told of a new rank yet. */
  hasNews = false;

  addKills(count: number): void {
    this.kills += count;
    this.total += count;
  }
}

const careers = oneForEach((_id: object) => new Career());
const keys = new Map<string, object>();

/** Returns the career of a character, also of a simulated character who hasn't been created yet. */
export function careerOf({ id }: Pick<Role, 'id'> | Pick<SimulatedPlayer, 'id'>): Career {
  const key = keys.get(id) ?? { id };
  keys.set(id, key);
  return careers(key);
}

const simulatedFighters = (): SimulatedPlayer[] =>
  [...simulatedPlayers(), ...alliedPlayers].filter(({ lv }) => lv >= MIN_LEVEL);

/** Number of enemies that a simulated fighter defeats in a week. */
export const weeklyKillsOf = ({ id, lv }: SimulatedPlayer): number => {
  const random = new Random(`${id} in the valley`);
  return (MAX_KILLS_PER_WEEK * random.next() ** 2 * lv) / 60;
};

interface RankedFighter {
  id: string;
  race: number;
}

const rankingOf = (faction: number): RankedFighter[] =>
  [...accountCharacters().map(({ id, record }) => ({ id, race: record.race })), ...simulatedFighters()]
    .filter(({ id, race }) => factionOf(race) === faction && careerOf({ id }).kills > 0)
    .sort((a, b) => careerOf(b).kills - careerOf(a).kills);

/**
 * Returns a character's position in the faction's ranking as a share: 0 for the first, 1 for characters who have
 * defeated nobody.
 */
export function rankShareOf(role: Role): number {
  const all = rankingOf(factionOf(role.race));
  const place = all.findIndex(({ id }) => id === role.id);
  return place < 0 ? 1 : place && (place + 1) / all.length;
}

/** Returns the id of the character who holds the highest rank of a faction. */
export const highestRankedOf = (faction: number): string | undefined =>
  [...accountCharacters().map(({ id, record }) => ({ id, race: record.race })), ...simulatedFighters()].find(
    (one) => factionOf(one.race) === faction && careerOf(one).rank === rankFor(0),
  )?.id;

/** Gives new ranks for the enemies that were defeated in the past week, and starts the count again. */
export function assignRanks(): void {
  const ranked = [1, 2].flatMap((faction) => {
    const all = rankingOf(faction);
    return all.map(({ id }, place) => [id, rankFor(place && (place + 1) / all.length)] as const);
  });
  const ranks = new Map(ranked);
  for (const key of keys.keys()) {
    const career = careerOf({ id: key });
    const rank = ranks.get(key) ?? '';
    Object.assign(career, { rankBefore: career.rank, rank, before: career.kills, kills: 0, hasNews: rank !== '' });
    if (rank && (!career.best || rankNumberOf(rank) < rankNumberOf(career.best))) career.best = rank;
  }
}

export const rankNumberOf = (rank: string): number => Number(rank.split('_')[1]) || Number.POSITIVE_INFINITY;

// When the server starts, simulated fighters already have the results of last week.
for (const person of simulatedFighters()) careerOf(person).addKills(Math.round(weeklyKillsOf(person)));
assignRanks();
for (const person of simulatedFighters()) careerOf(person).hasNews = false;

characterData.militaryRank = (role) => careerOf(role).rank;
