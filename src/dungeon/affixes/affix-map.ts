import type { SeasonRow } from '../realm/tables';

/** A rule of the season that makes challenges in the great realm harder. */
export interface Affix {
  title: string;
  desc: string;
  /** Name of the affix's icon file. */
  icon: string;
}

/** Returns the affixes of a season by key. The season's row numbers them from 01 on, without a gap. */
export function buildAffixMap(season: SeasonRow | undefined): Map<string, Affix> {
  const affixes = new Map<string, Affix>();
  for (let n = 1; ; n++) {
    const number = String(n).padStart(2, '0');
    const key = season?.[`affix${number}`];
    if (!season || !key) return affixes;
    affixes.set(key, {
      title: season[`affixTitle${number}`] ?? '',
      desc: season[`affixDesc${number}`] ?? '',
      icon: season[`affoxIcon${number}`] ?? '',
    });
  }
}
