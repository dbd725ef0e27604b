/*
 * Checks the texts for a contributor's place and reward bracket at the limits where they change.
 */
import { expect, test } from 'vitest';
import type { BracketRow } from '../tables';
import { contributorRankTexts } from './contributor-rank';

const brackets = [
  { id: 1, rewardRange: [0, 10], rewards: [] },
  { id: 2, rewardRange: [10, 20], rewards: [] },
] satisfies BracketRow[];

// Lower bounds belong to a bracket and upper ones don't, so exactly 10 percent falls into 10%~20%.
// 40 percent lies beyond both brackets, hence the empty text.
test.each([
  { rank: 100, percent: 5, place: '100 (5%)', bracket: 'Top 10%' },
  { rank: 101, percent: 10, place: 'Not Listed (10%)', bracket: '10%~20%' },
  { rank: 2, percent: 1, place: '2 (Top 1%)', bracket: 'Top 10%' },
  { rank: 3, percent: 1.5, place: '3 (1.5%)', bracket: 'Top 10%' },
  { rank: 90, percent: 40, place: '90 (40%)', bracket: '' },
  { rank: 0, percent: 0, place: '0', caption: 'Not Listed', bracket: '' },
])('rank $rank, at $percent percent', ({ rank, percent, caption = 'Bracket:', ...told }) => {
  expect(contributorRankTexts(rank, percent, brackets)).toEqual({ ...told, caption });
});
