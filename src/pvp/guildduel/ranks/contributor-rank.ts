import type { BracketRow } from '../tables';

/** Last rank that is shown as a number. */
const LAST_SHOWN_RANK = 100;

/** Rank of the player among all contributors, and the rewards for it, as texts. */
export interface ContributorRankTexts {
  place: string;
  caption: string;
  bracket: string;
}

const bracketText = ([lower, upper]: BracketRow['rewardRange']): string =>
  lower === 0 ? `Top ${upper}%` : `${lower}%~${upper}%`;

/** `percent`: share of contributors up to the player's rank; 0 or less if he has none. */
export function contributorRankTexts(
  rank: number,
  percent: number,
  brackets: readonly BracketRow[],
): ContributorRankTexts {
  if (percent <= 0) return { place: '0', caption: 'Not Listed', bracket: '' };
  const place = rank <= LAST_SHOWN_RANK ? `${rank}` : 'Not Listed';
  const share = percent > 1 ? `${percent}%` : `Top ${percent}%`;
  const range = brackets.find(({ rewardRange: [lower, upper] }) => lower <= percent && percent < upper)?.rewardRange;
  return { place: `${place} (${share})`, caption: 'Bracket:', bracket: range ? bracketText(range) : '' };
}
