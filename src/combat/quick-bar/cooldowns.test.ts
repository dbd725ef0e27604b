/*
 * Checks the two rules behind the waiting display of a skill as plain functions, with times passed
 * in as numbers, so neither a clock nor a bar is needed. The first table covers which reason to
 * wait a cast leads to, the second how many charges have come back by a given time.
 */
import { expect, test } from 'vitest';
import { SkillStatus, SkillType } from '../../core/constants/codes';
import type { LearnedSkill } from '../skills/learned-skill';
import { restoreSkillCharges, waitReasonAfter } from './cooldowns';

const { Normal, StartSing, EndSing } = SkillStatus;
const { SHUNFUA, YINGCHANG, YINDAO } = SkillType;

test.each([
  { what: 'a cast with a cooldown longer than the shared one', left: 4000, shared: 1000, shown: 'cooldown' },
  { what: 'a cast without a cooldown of its own', left: 0, shared: 1000, shown: 'public' },
  { what: 'a cast with charges', left: 4000, shared: 1000, hasCharges: true, shown: 'charge' },
  { what: 'a cast whose bar fills up', status: StartSing, skillType: YINGCHANG, shared: 1000, shown: 'public' },
  {
    what: 'the end of a cast with a bar',
    status: EndSing,
    skillType: YINGCHANG,
    left: 14_000,
    shared: 1000,
    shown: 'cooldown',
  },
  { what: 'a channel that begins', status: StartSing, skillType: YINDAO, left: 20_000, shown: 'cooldown' },
  { what: 'another skill, during its own cooldown', isOwn: false, left: 9000, shared: 1000, shown: 'cooldown' },
  {
    what: 'another skill, after the end of its own cast',
    isOwn: false,
    status: EndSing,
    left: 9000,
    shared: 1000,
    shown: 'cooldown',
  },
])('after $what a skill waits for: $shown', ({ what, shown, ...cast }) => {
  // Defaults that a row overrides only where its case differs; they are spread first so that the
  // row wins.
  const usual = { status: Normal, skillType: SHUNFUA, hasCharges: false, isOwn: true, left: 0, shared: 0 };
  expect(waitReasonAfter({ ...usual, ...cast })).toBe(shown);
});

test.each([
  { what: 'no charge too early', now: 9999, charges: 1, end: 10_000 },
  { what: 'one charge', now: 10_000, charges: 2, end: 15_000 },
  { what: 'all charges after a long time', now: 60_000, charges: 3, end: 15_000 },
])('restores $what', ({ now, charges, end }) => {
  const skill = { releaseNum: 1, cdEndTime: 10_000 } as LearnedSkill;
  // With a limit of 3 and 5000 ms per charge, the time 60,000 gives charge 2 and moves the end to
  // 15,000, then gives charge 3 and leaves the end there, since no further charge is due.
  restoreSkillCharges(skill, 3, 5000, now);
  expect(skill).toMatchObject({ releaseNum: charges, cdEndTime: end });
});
