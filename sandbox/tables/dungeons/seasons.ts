import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { AffixBandRow, SeasonRow } from '../../../src/dungeon/realm/tables.ts';
import { addRows } from '../tables.ts';

/** Rule that makes the realm's challenges harder. Its icon is drawn in `art/icons/affixes.ts`. */
export type Affix = 'burning' | 'shadows' | 'company' | 'hurry' | 'echo' | 'restless' | 'thick' | 'rage';

export const affixes: Readonly<Record<Affix, readonly [title: string, desc: string]>> = {
  burning: ['Afterglow', 'Dead monsters burn on the ground for 4 seconds'],
  shadows: ['Long Shadows', 'Danger zones are 25% larger'],
  company: ['Bad Company', 'Each group has one more monster'],
  hurry: ['Borrowed Time', 'The dungeon timer runs 20% faster'],
  echo: ['Echo', 'Big attacks repeat after 2 seconds'],
  restless: ['Restless', 'You lose health if you stand still for 5 seconds in a fight'],
  thick: ['Thick Skins', 'Small monsters have 33% more health'],
  rage: ['Last Breath', 'Monsters rage below 20% health'],
};

/** Seasons of the realm, which take turns, each with four rules. */
export const seasons: readonly (readonly [title: string, ...own: Affix[]])[] = [
  ['The Long Dusk', 'burning', 'shadows', 'company', 'hurry'],
  ['Thin Ice', 'echo', 'restless', 'thick', 'rage'],
];

addRows<SeasonRow>(
  DataFileName.damiJingSaiJiData,
  seasons.map(([seasonTitle, ...own], i) => {
    const row: Record<string, string> = { id: `${i + 1}`, seasonTitle };
    for (const [n, affix] of own.entries()) {
      const number = `${n + 1}`.padStart(2, '0');
      const [title, desc] = affixes[affix];
      Object.assign(row, {
        [`affix${number}`]: affix,
        [`affixTitle${number}`]: title,
        [`affixDesc${number}`]: desc,
        [`affoxIcon${number}`]: affix,
      });
    }
    return row as SeasonRow;
  }),
);

/** Rules of a season that hold between two floors: one, then two, then three of the four. Each rule holds somewhere. */
const bands: readonly (readonly [lowest: number, highest: number, ...own: number[]])[] = [
  [8, 9, 0],
  [10, 11, 3],
  [12, 13, 2, 3],
  [14, 15, 0, 1],
  [16, 17, 0, 1, 2],
  [18, 20, 1, 2, 3],
];

const rows = seasons.flatMap(([, ...own], season) =>
  bands.map(([lowest, highest, ...numbers]) => ({
    seasonType: season + 1,
    id: [`${lowest}`, `${highest}`] as const,
    affixes: numbers.map((n) => own[n]!),
  })),
);
addRows<AffixBandRow>(
  DataFileName.damiJingCiZhuiData,
  rows.map((row, i) => ({ index: `${i + 1}`, ...row })),
);

/** Returns the rules of a season that hold on a floor. */
export const affixesAt = (season: number, floor: number): readonly Affix[] =>
  rows.find(({ seasonType, id: [lowest, highest] }) => {
    return seasonType === season && Number(lowest) <= floor && floor <= Number(highest);
  })?.affixes ?? [];
