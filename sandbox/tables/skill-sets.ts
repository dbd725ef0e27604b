/*
 * Fills the table of skill sets with two kinds of rows: recommended sets for each class, and empty
 * slots for the players' own sets. A recommendation is written as a name, a talent page and five
 * skills, and the skill of that page is added at the end. Both kinds go into one table, so their
 * ids must not meet.
 */
import type { SkillOrderRow } from '../../src/combat/skills/skill-order-table.ts';
import { SkillOrderType, VOCATION } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { pageSkillId } from './page-skills.ts';
import { addRows } from './tables.ts';

const { WARRIOR, MAGE, PRIEST, ROGUE, HUNTER, PALADIN } = VOCATION;
const { Recommend, Custom } = SkillOrderType;

/**
 * `talentPage` is used twice: as the row's `skillGift`, and to find the skill that `pageSkillId`
 * adds as the sixth.
 */
type Advice = readonly [name: string, talentPage: number, skills: readonly number[]];

/** Two recommended skill sets for each class. The skill that is used most comes first, nearest to the thumb. */
const recommendations: Readonly<Record<number, readonly [Advice, Advice]>> = {
  [WARRIOR]: [
    ['One by One', 1, [10001, 10010, 10004, 10003, 10002]],
    ['Into the Crowd', 2, [10002, 10019, 10003, 10010, 10001]],
  ],
  [MAGE]: [
    ['A Single Flame', 2, [20001, 20018, 20016, 20010, 20002]],
    ['Ember and Frost', 3, [20004, 20002, 20016, 20010, 20001]],
  ],
  [PRIEST]: [
    ['Gentle Hands', 2, [30002, 30004, 30005, 30001, 30003]],
    ['Bright Wrath', 3, [30001, 30003, 30006, 30005, 30002]],
  ],
  [ROGUE]: [
    ['Quiet Work', 3, [40001, 40002, 40003, 40004, 40005]],
    ['Whirl of Knives', 1, [40005, 40015, 40001, 40002, 40004]],
  ],
  [HUNTER]: [
    ['Patient Aim', 3, [50001, 50003, 50004, 50005, 50002]],
    ['Full Quiver', 1, [50002, 50006, 50003, 50004, 50001]],
  ],
  [PALADIN]: [
    ['Friend in Need', 1, [60003, 60005, 60004, 60001, 60002]],
    ['Falling Hammers', 3, [60001, 60002, 60021, 60005, 60003]],
  ],
};

/**
 * Ids are ten times the class number plus 1 or 2, which keeps them apart from 1 to 3 of `ownSets`
 * as long as class numbers start at 1. A third set per class would still fit. `Object.entries`
 * turns the class numbers into strings, hence the `Number` calls. The first set of a pair is the
 * default.
 */
export const recommendedSets: readonly SkillOrderRow[] = Object.entries(recommendations).flatMap(([vocation, pair]) =>
  pair.map(([skillOrderTxt, skillGift, skillIds], i) => ({
    id: Number(vocation) * 10 + i + 1,
    vocation: Number(vocation),
    typeValue: Recommend,
    isDefault: Number(i === 0),
    skillOrderTxt,
    skillGift,
    skillIds: [...skillIds, pageSkillId(Number(vocation), skillGift)],
    unclock: 1,
  })),
);

/** Slots for players' own skill sets, by the levels that unlock them. */
export const ownSets: readonly SkillOrderRow[] = [1, 12, 20].map((unclock, i) => ({
  id: i + 1,
  vocation: 0,
  typeValue: Custom,
  isDefault: 0,
  skillOrderTxt: `Set ${i + 1}`,
  skillGift: 0,
  skillIds: [],
  unclock,
}));

addRows<SkillOrderRow>(DataFileName.SkillOrderData, [...recommendedSets, ...ownSets]);
