export const rankingTexts = {
  rank_no_ranking: 'Not Ranked!',
} as const;
