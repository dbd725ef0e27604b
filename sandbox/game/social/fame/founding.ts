import { DAY } from '../../../../src/core/time/time-display.ts';
import { hash } from '../../../art/draw/random.ts';
import { Feat, firsts } from '../../../tables/fame.ts';
import { svrTime } from '../../server/clock.ts';
import { type Person, people } from '../people.ts';
import { remember } from './hall.ts';

/**
 * How many levels and dungeons each class has behind it: the first one of all was one of them. Mages have their whole way
 * before them, so that a newcomer can be the first at level 20.
 */
const progress: Readonly<Record<number, readonly number[]>> = {
  [Feat.LEVEL]: [5, 0, 4, 4, 3, 2],
  [Feat.DUNGEON]: [4, 3, 3, 4, 3, 3],
};
/** The same of heroic places and raids, where whole parties go. */
const together = { [Feat.HEROIC]: 3, [Feat.RAID]: 2 };
/** Days since the easiest was done, and from one to the next. */
const SINCE = 37;
const APART = 6;

/** Few are known for much: so many of each class. */
const FAMOUS = 5;
const TOP = 60;
const famous = [1, 2, 3, 4, 5, 6].map((vocation) =>
  people()
    .filter((one) => one.vocation === vocation && one.lv === TOP)
    .toSorted((a, b) => hash(`famous ${a.name}`) - hash(`famous ${b.name}`))
    .slice(0, FAMOUS),
);

const now = svrTime();
/** Each of them some days after the one before. */
const timeOf = (id: string, rank: number): number =>
  Math.round(now - (SINCE - rank * APART - (hash(id) % 1000) / 200) * DAY);

const heroOf = (vocation: number, id: string): Person => {
  const candidates = famous[vocation - 1]!;
  return candidates[hash(id) % candidates.length]!;
};

for (const type of [Feat.LEVEL, Feat.DUNGEON]) {
  const rows = firsts.filter(({ type1 }) => type1 === type);
  const ofAll = rows.filter(({ jobLimit }) => !jobLimit);
  for (const [rank, { id: highest, finishConditionPars }] of ofAll.entries()) {
    const stories = rows
      .filter((row) => row.finishConditionPars[0] === finishConditionPars[0])
      .filter(({ jobLimit }) => rank < (progress[type]![jobLimit - 1] ?? 0))
      .map(({ id, jobLimit }) => ({ id, hero: heroOf(jobLimit, id), time: timeOf(id, rank) }))
      .toSorted((a, b) => a.time - b.time);
    for (const { id, hero, time } of stories) remember(id, [hero], time);
    const [first] = stories;
    if (first) remember(highest, [first.hero], first.time);
  }
}

/** A guard, a healer and three who strike. */
const PARTY = [1, 3, 2, 4, 5];
for (const [type, count] of Object.entries(together)) {
  const done = firsts.filter(({ type1 }) => type1 === Number(type)).slice(0, count);
  for (const [rank, { id }] of done.entries())
    remember(
      id,
      PARTY.map((vocation) => heroOf(vocation, `${id} ${vocation}`)),
      timeOf(id, rank),
    );
}
