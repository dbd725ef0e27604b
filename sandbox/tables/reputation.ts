import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ReputationRow } from '../../src/core/tables/rows.ts';
import { addRows } from './tables.ts';

const steps = [
  ['Stranger', 500],
  ['Known Face', 1500],
  ['Welcome Guest', 4000],
  ['Trusted Friend', 9000],
  ['Sworn Companion', 0],
] as const;

const climb = (names: readonly string[]): ReputationRow[] =>
  names.flatMap((name, place) =>
    steps.map(([lv_name, need], lv) => ({ id: (place + 1) * 100 + lv, type: place + 1, lv, name, lv_name, need })),
  );

addRows<ReputationRow>(
  DataFileName.ShengWangData,
  climb(['Highgate', 'Sylvan Court', 'Dwarven Holds', "Tinkers' Yard"]),
);
addRows<ReputationRow>(
  DataFileName.ShengWangDataBuLuo,
  climb(['Ashen Hearth', 'Fen Circle', 'Stonehorn Clans', 'Free Caravans']),
);
