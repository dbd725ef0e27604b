import type { SeasonRow } from '../realm/tables';

/** A rule that makes the realm's challenges harder for a season. */
export interface Affix {
  title: string;
  desc: string;
  /** The name of its sign. */
  icon: string;
}

/** The rules of a season by their keys. Its row numbers them from 01 on, without a gap. */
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
