import { expect, test } from 'vitest';
import { SkillStatus, SkillType } from '../../core/constants/codes';
import type { LearnedSkill } from '../skills/learned-skill';
import { regain, waitAfter } from './cooldowns';

const { Normal, StartSing, EndSing } = SkillStatus;
const { SHUNFUA, YINGCHANG, YINDAO } = SkillType;

test.each([
  { what: 'a blow that rests longer than all others', left: 4000, shared: 1000, shown: 'cooldown' },
  { what: 'one that can be used at once, but for the others', left: 0, shared: 1000, shown: 'public' },
  { what: 'one with charges', left: 4000, shared: 1000, hasCharges: true, shown: 'charge' },
  { what: 'a cast whose bar fills up', status: StartSing, skillType: YINGCHANG, shared: 1000, shown: 'public' },
  { what: 'its end', status: EndSing, skillType: YINGCHANG, left: 14_000, shared: 1000, shown: 'cooldown' },
  { what: 'a channel that begins', status: StartSing, skillType: YINDAO, left: 20_000, shown: 'cooldown' },
  { what: 'another one, while it rests', isOwn: false, left: 9000, shared: 1000, shown: 'cooldown' },
  {
    what: 'another one, after its own bar was full',
    isOwn: false,
    status: EndSing,
    left: 9000,
    shared: 1000,
    shown: 'cooldown',
  },
])('after $what it waits for: $shown', ({ what, shown, ...cast }) => {
  const usual = { status: Normal, skillType: SHUNFUA, hasCharges: false, isOwn: true, left: 0, shared: 0 };
  expect(waitAfter({ ...usual, ...cast })).toBe(shown);
});

test.each([
  { what: 'none before its time', now: 9999, charges: 1, end: 10_000 },
  { what: 'one', now: 10_000, charges: 2, end: 15_000 },
  { what: 'all that came while nobody looked', now: 60_000, charges: 3, end: 15_000 },
])('gives back $what', ({ now, charges, end }) => {
  const skill = { releaseNum: 1, cdEndTime: 10_000 } as LearnedSkill;
  regain(skill, 3, 5000, now);
  expect(skill).toMatchObject({ releaseNum: charges, cdEndTime: end });
});
