/*
 * Checks the talent rules and the reset price without views or a server. The requirement cases
 * write levels straight into fresh talent records and compare the complete list of sentences, so
 * their order matters too.
 */
import { beforeEach, expect, test } from 'vitest';
import { VOCATION } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { resetPrice } from './reset-price';
import { missingRequirements } from './rules';
import { makeTalents, talentsOnPage } from './talents';
import { setTalents } from './testing';

beforeEach(() => setTalents());

// Limits are inclusive: stone 5 and broad 3 make exactly the 8 points that edge needs. For crown,
// page 1 holds 5 + 5 + 3 = 13 points, as loud is on page 2.
test.each([
  { learned: {}, level: 10, talent: 'stone', missing: [] },
  { learned: {}, level: 9, talent: 'stone', missing: ['Req character Lv 10'] },
  {
    learned: { stone: 4 },
    level: 10,
    talent: 'edge',
    missing: ['Req Lv 5 in STONE talent', 'Req 8 Pts in Weapon talent'],
  },
  { learned: { stone: 5 }, level: 10, talent: 'edge', missing: ['Req 8 Pts in Weapon talent'] },
  { learned: { stone: 5, broad: 3 }, level: 10, talent: 'edge', missing: [] },
  {
    learned: { stone: 5, broad: 5, edge: 3, loud: 4 },
    level: 60,
    talent: 'crown',
    missing: ['Req 20 Pts in Weapon talent'],
  },
])('at level $level with $learned, $talent misses $missing', ({ learned, level, talent, missing }) => {
  // The rules read level and class from the global player data, not from the talents.
  Object.assign(GlobalData.playerData, { vocation: VOCATION.WARRIOR, level });
  const talents = makeTalents(VOCATION.WARRIOR);
  for (const [id, lv] of Object.entries(learned)) talents.get(id)!.lv = lv;
  expect(missingRequirements(talents.get(talent)!, talentsOnPage(talents, 1))).toEqual(missing);
});

// The 21st point is the first that costs something. 45 points reach the maximum exactly, and 60
// would cost 80 without it.
test.each([
  [12, 0],
  [20, 0],
  [21, 2],
  [25, 10],
  [45, 50],
  [60, 50],
])('taking back %i points costs %i', (spent, price) => {
  expect(resetPrice(spent, 50)).toBe(price);
});
