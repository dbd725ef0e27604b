/*
 * Checks the finished talent rows against the skill, buff, attribute and icon tables, so that a
 * description can't promise what its gains don't do. Importing `talents` builds the rows; the
 * tests only read them. Some tests walk the rows of every level, while the page tests take the
 * last level of each talent, cut into pages by order alone.
 */
import { expect, test } from 'vitest';
import { applyBonuses } from '../../../src/combat/skills/changed-skill.ts';
import { type SkillChangeKey, skillChangeKeys, sumOfSkillChanges } from '../../../src/growth/changes.ts';
import type { TalentRow } from '../../../src/growth/talents/talent-table.ts';
import { chooseIcon } from '../../art/icons/choose.ts';
import { attributeNames } from '../attributes.ts';
import { buffs } from '../buffs.ts';
import { levelId, skillRow, skills } from '../skills.ts';
import { talents } from './talents.ts';

const COLUMNS = 4;
const all = [...talents.values()];
/** All talents at their last level. */
const full = all.map((rows) => rows.at(-1)!);
/**
 * Six classes with three pages of ten talents each. The map keeps insertion order, so index 3 is
 * the first page of the second class. A page with more or fewer than ten talents would shift all
 * pages after it.
 */
const pages = Array.from({ length: 18 }, (_, i) => full.slice(i * 10, i * 10 + 10));

/** Returns the number that the description must contain. */
function numberOf(key: string, value: string): string {
  if (key === 'buff') return `${buffs.get(value)!.row.lastTime / 1000}`;
  const isCount = ['targetAdd', 'skillCount', 'free'].includes(key);
  // The sign is dropped because the sentence itself says "less": -0.24 must appear as "24%".
  return isCount ? value : `${Math.round(Math.abs(Number(value)) * 100)}%`;
}

test('every talent has the effect that its description states', () => {
  for (const { key, vocation, ascription, desc, change, magics, magicsPars } of all.flat()) {
    expect(change.length + magics.length, key).toBeGreaterThan(0);
    for (const [skillId = '', kind = '', value = ''] of change) {
      expect(skillChangeKeys, key).toContain(kind);
      expect(desc, key).toContain(numberOf(kind, value));
      // Id 0 stands for all skills, so there is no class, page or name to compare.
      if (skillId === '0') continue;
      const skill = skills.get(Number(skillId))!;
      // A skill whose `page` is 0 or unset fits any page of its class.
      expect([skill.vocation, skill.page || ascription], key).toEqual([vocation, ascription]);
      expect(desc, key).toContain(skillRow(levelId(skill.id, 1))!.name);
    }
    for (const [i, id] of magics.entries()) {
      expect(attributeNames, key).toHaveProperty(id);
      expect(desc, key).toContain(`${magicsPars[i]} more`);
    }
  }
});

/** Columns of a skill that the client knows, at level 1, with the changes of a talent. */
function skillWith({ change }: Pick<TalentRow, 'change'>, id: string): string {
  const added = (key: string) => sumOfSkillChanges([{ row: { change } }], id, key as SkillChangeKey);
  const { cd, castingTime, expend, releaseCon, releaseConPars, mainAttrScopePars, charges } = applyBonuses(
    skillRow(levelId(Number(id), 1))!,
    added,
    () => 0,
  );
  return JSON.stringify([cd, castingTime, expend, releaseCon, releaseConPars, mainAttrScopePars, charges]);
}

test('each talent visibly changes its skill, in a way that exists for that skill', () => {
  const shown: readonly string[] = [
    'consumNuqiRate',
    'consumFaliRate',
    'checkHp',
    'targetAdd',
    'skillCount',
    'cd',
    'cast',
  ];
  for (const { key, change } of all.flat()) {
    // One change at a time, so that a working `skillCount` can't hide a `cd` without effect in the
    // same talent.
    for (const one of change.filter(([, kind = '']) => shown.includes(kind)))
      expect(skillWith({ change: [one] }, one[0]!), `${key} ${one}`).not.toBe(skillWith({ change: [] }, one[0]!));
  }
});

test('each talent level has a larger effect than the one before', () => {
  const gains = ({ change, magicsPars }: TalentRow) => JSON.stringify([change, magicsPars]);
  // Rounding can repeat a value: a `targetAdd` of 2 over three levels gives 1, 1, 2. The rows
  // still differ because the damage beside it goes 0.05, 0.1, 0.15.
  for (const rows of all) expect(new Set(rows.map(gains)).size, rows[0]!.name).toBe(rows.length);
});

test('a talent requires the next talent above it in the same column', () => {
  for (const page of pages) {
    for (const { name, pos, preTelent, preTelentLv } of page.filter((row) => row.preTelent)) {
      const root = page.find(({ id }) => id === preTelent)!;
      expect([COLUMNS, 2 * COLUMNS], name).toContain(pos - root.pos);
      // A distance of 8 skips a row, so the place between must be empty: on the first hunter page,
      // 14 requires 6 and nothing stands at 10.
      if (pos - root.pos > COLUMNS) expect(page.map((other) => other.pos)).not.toContain(pos - COLUMNS);
      expect(preTelentLv).toBeLessThanOrEqual(root.maxLv);
    }
  }
});

test('all pages have the same number of points, and no two share skill changes or icons', () => {
  for (const page of pages) {
    expect(new Set(page.map(({ vocation, ascription }) => `${vocation} ${ascription}`)).size).toBe(1);
    expect(page.reduce((sum, { maxLv }) => sum + maxLv, 0)).toBe(32);
    expect(page.filter(({ change }) => change.length).length).toBeGreaterThanOrEqual(6);
    expect(page.filter(({ preTelent }) => preTelent).length).toBeGreaterThanOrEqual(2);
    expect(new Set(page.map(({ pos }) => pos)).size).toBe(page.length);
  }
  expect(new Set(pages.map((page) => JSON.stringify(page.map(({ change }) => change)))).size).toBe(pages.length);
  const shapes = all.map(([row]) => chooseIcon(`talenticon/${row!.iconId}`)!.shape);
  // The shape must be the icon's own id with hyphens, such as "paw-heart" for "paw_heart".
  expect(shapes).toEqual(all.map(([row]) => row!.iconId.replaceAll('_', '-')));
  expect(new Set(shapes).size).toBe(all.length);
});
