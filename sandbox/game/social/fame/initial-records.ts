import { DAY } from '../../../../src/core/time/time-display.ts';
import { hash } from '../../../art/draw/random.ts';
import { firsts, RecordKind } from '../../../tables/fame.ts';
import { svrTime } from '../../server/clock.ts';
import { type SimulatedPlayer, simulatedPlayers } from '../simulated-players.ts';
import { addRecord } from './hall.ts';

/**
 * Number of level records and dungeon records that each class has when the server starts. Mages have no level records,
 * so that a new player can be the first at level 20.
 */
const recordCountByClass: Readonly<Record<number, readonly number[]>> = {
  [RecordKind.LEVEL]: [5, 0, 4, 4, 3, 2],
  [RecordKind.DUNGEON]: [4, 3, 3, 4, 3, 3],
};
/** Number of records for heroic dungeons and raids that whole teams hold when the server starts. */
const partyRecordCount = { [RecordKind.HEROIC]: 3, [RecordKind.RAID]: 2 };
/** Days since the easiest record was set, and days between two records. */
const DAYS_SINCE_FIRST = 37;
const DAYS_BETWEEN = 6;

/**
 * Number of simulated players of each class among whom the holders of records are chosen. All have the highest level.
 */
const HEROES_PER_CLASS = 5;
const HERO_LEVEL = 60;
const heroesByClass = [1, 2, 3, 4, 5, 6].map((vocation) =>
  simulatedPlayers()
    .filter((one) => one.vocation === vocation && one.lv === HERO_LEVEL)
    .toSorted((a, b) => hash(`famous ${a.name}`) - hash(`famous ${b.name}`))
    .slice(0, HEROES_PER_CLASS),
);

const now = svrTime();
/** Returns the time of a record. Each record was set some days after the last one. */
const timeOf = (id: string, rank: number): number =>
  Math.round(now - (DAYS_SINCE_FIRST - rank * DAYS_BETWEEN - (hash(id) % 1000) / 200) * DAY);

const heroOf = (vocation: number, id: string): SimulatedPlayer => {
  const candidates = heroesByClass[vocation - 1]!;
  return candidates[hash(id) % candidates.length]!;
};

for (const type of [RecordKind.LEVEL, RecordKind.DUNGEON]) {
  const rows = firsts.filter(({ type1 }) => type1 === type);
  const ofAll = rows.filter(({ jobLimit }) => !jobLimit);
  for (const [rank, { id: highest, finishConditionPars }] of ofAll.entries()) {
    const stories = rows
      .filter((row) => row.finishConditionPars[0] === finishConditionPars[0])
      .filter(({ jobLimit }) => rank < (recordCountByClass[type]![jobLimit - 1] ?? 0))
      .map(({ id, jobLimit }) => ({ id, hero: heroOf(jobLimit, id), time: timeOf(id, rank) }))
      .toSorted((a, b) => a.time - b.time);
    for (const { id, hero, time } of stories) addRecord(id, [hero], time);
    const [first] = stories;
    if (first) addRecord(highest, [first.hero], first.time);
  }
}

/** Classes of the team that holds a record: a tank, a healer and three damage dealers. */
const PARTY = [1, 3, 2, 4, 5];
for (const [type, count] of Object.entries(partyRecordCount)) {
  const done = firsts.filter(({ type1 }) => type1 === Number(type)).slice(0, count);
  for (const [rank, { id }] of done.entries())
    addRecord(
      id,
      PARTY.map((vocation) => heroOf(vocation, `${id} ${vocation}`)),
      timeOf(id, rank),
    );
}
