import { DAY } from '../../../../src/core/time/time-display.ts';
import { hash } from '../../../art/draw/random.ts';
import { Feat, firsts } from '../../../tables/fame.ts';
import { svrTime } from '../../server/clock.ts';
import { type Person, people } from '../people.ts';
import { remember } from './hall.ts';

/** How many levels and dungeons each class has behind it: the first one of all was one of them. */
const progress: Readonly<Record<number, readonly number[]>> = {
  [Feat.LEVEL]: [5, 4, 4, 3, 2, 0],
  [Feat.DUNGEON]: [4, 3, 3, 4, 3, 3],
};
const HEROIC = 3;
/** Days since the easiest was done, and from one to the next. */
const SINCE = 37;
const APART = 6;

/** Few are known for much: so many of each class. */
const FAMOUS = 3;
const TOP = 60;
const famous = [1, 2, 3, 4, 5, 6].map((vocation) =>
  people()
    .filter((one) => one.vocation === vocation && one.lv === TOP)
    .toSorted((a, b) => hash(`famous ${a.name}`) - hash(`famous ${b.name}`))
    .slice(0, FAMOUS),
);

interface Story {
  heroes: readonly Person[];
  time: number;
}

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
  for (const row of rows.filter(({ jobLimit }) => !jobLimit)) {
    const { id, finishConditionPars } = row;
    const rank = rows.indexOf(row);
    const ofClasses = rows.filter(
      ({ jobLimit, finishConditionPars: [par] }) =>
        jobLimit && par === finishConditionPars[0] && rank < progress[type]![jobLimit - 1]!,
    );
    const stories = ofClasses.map((one): Story & { id: string } => ({
      ...{ id: one.id, time: timeOf(one.id, rank) },
      heroes: [heroOf(one.jobLimit, one.id)],
    }));
    for (const story of stories) remember(story.id, story.heroes, story.time);
    const [first] = stories.toSorted((a, b) => a.time - b.time);
    if (first) remember(id, first.heroes, first.time);
  }
}

/** A guard, a healer and three who strike. */
const PARTY = [1, 3, 2, 4, 5];
for (const [rank, { id }] of firsts
  .filter(({ type1 }) => type1 === Feat.HEROIC)
  .slice(0, HEROIC)
  .entries())
  remember(
    id,
    PARTY.map((vocation) => heroOf(vocation, `${id} ${vocation}`)),
    timeOf(id, rank),
  );
