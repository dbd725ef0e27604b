import type { BracketRow } from '../tables';

/** Places behind that one aren't told. */
const LAST = 100;

/** Where somebody stands among all who have contributed, and which rewards that means. */
export interface Standing {
  place: string;
  caption: string;
  bracket: string;
}

const bracketText = ([lower, upper]: BracketRow['rewardRange']): string =>
  lower === 0 ? `Top ${upper}%` : `${lower}%~${upper}%`;

/** `percent`: his place in percent of all; 0 or less: he has none. */
export function standingOf(rank: number, percent: number, brackets: readonly BracketRow[]): Standing {
  if (percent <= 0) return { place: '0', caption: 'Not Listed', bracket: '' };
  const place = rank <= LAST ? `${rank}` : 'Not Listed';
  const share = percent > 1 ? `${percent}%` : `Top ${percent}%`;
  const range = brackets.find(({ rewardRange: [lower, upper] }) => lower <= percent && percent < upper)?.rewardRange;
  return { place: `${place} (${share})`, caption: 'Bracket:', bracket: range ? bracketText(range) : '' };
}
