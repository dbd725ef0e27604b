/*
 * Turns one short list of embassies into two tables: one row for each embassy, and fifteen rows of
 * friendship levels for each. Both number the embassies by their place in the list, so moving an
 * entry changes its id and its level keys. A third table holds what donated materials are worth.
 * The tables are added when the module loads.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { DonationRow, EmbassyLevelRow, EmbassyRow } from '../../src/growth/embassy/embassy-tables.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

interface Embassy {
  /**
   * Level that goes into `condtionPar` as the condition for this embassy.
   */
  lv: number;
  /** Attributes that each level of friendship gives. */
  gains: readonly (readonly [attribute: string, value: number])[];
  /** Race, house and envoy: for the Accord, and for the Clans. */
  hosts: readonly [Host, Host];
}
/**
 * `people` is never shown as a name: it completes the ids of models and pictures, as in
 * 'envoy_dwarf' and 'embassy_dwarf'.
 */
type Host = readonly [people: string, name: string, npcName: string];

// biome-ignore format: a table, one row to a line or two
const list: readonly Embassy[] = [
  { lv: 16, gains: [['hpVal', 50], ['baoJiVal', 2]],
    hosts: [['sylvan', 'Sylvan Court', 'Ambassador Linden'], ['fenfolk', 'Fen Circle', 'Ambassador Moorwen']] },
  { lv: 20, gains: [['defenseVal', 6], ['attackStrenVal', 2]],
    hosts: [['dwarf', 'Dwarven Holds', 'Ambassador Brokk'], ['stonehorn', 'Stonehorn Clans', 'Ambassador Tarn']] },
  { lv: 28, gains: [['attackStrenVal', 3], ['jiSuVal', 2]],
    hosts: [['tinker', "Tinkers' Yard", 'Ambassador Fizz'], ['ashborn', 'Ashen Hearth', 'Ambassador Cinda']] },
];

/**
 * The first host fills the plain columns and the second the `tribe` ones, so both sides share one
 * id and one level condition.
 */
export const embassies: readonly EmbassyRow[] = list.map(({ lv, hosts: [own, tribe] }, i) => ({
  id: `${i + 1}`,
  name: own[1],
  npcName: own[2],
  condtion: ['lv'],
  condtionPar: [lv],
  model: `envoy_${own[0]}`,
  iconImg: `embassy_${own[0]}`,
  figure: `envoy_${own[0]}`,
  tribeName: tribe[1],
  tribeNpcName: tribe[2],
  tribemodel: `envoy_${tribe[0]}`,
  tribeiconImg: `embassy_${tribe[0]}`,
  tribefigure: `envoy_${tribe[0]}`,
}));
addRows<EmbassyRow>(DataFileName.DaShiGuanOpenData, embassies);

const MAX_LEVEL = 15;

/**
 * `level` counts from 0, but the key from 1. Key '11' thus needs 60 and gives nothing yet; '12'
 * needs 100 and gives 50 `hpVal`; '22' needs 60 + 40 * 1 * 2 = 140. The last level, '115', needs 0
 * as none follows. Keys have no separator, so they are only sure to be unique for up to nine
 * embassies: '111' would also be level 1 of an eleventh.
 */
const rows = list.flatMap(({ gains }, i) =>
  Array.from({ length: MAX_LEVEL }, (_, level) => ({
    key: `${i + 1}${level + 1}`,
    need: level + 1 < MAX_LEVEL ? 60 + 40 * level * (i + 1) : 0,
    magicAttrs1: gains.map(([id]) => id),
    magicAttrsPars1: gains.map(([, value]) => value * level),
  })),
);
/** Levels of friendship. The key holds the embassy's id and the level. */
export const embassyLevels: ReadonlyMap<string, EmbassyLevelRow> = new Map(rows.map((row) => [row.key, row]));
addRows<EmbassyLevelRow>(DataFileName.DaShiGuanUpLvData, rows);

/** Materials that players can donate, and how much friendship they bring. */
export const donations: readonly DonationRow[] = [
  { id: 'I0030001', contribution: 2 },
  { id: 'I0030002', contribution: 2 },
  { id: 'I0030006', contribution: 2 },
  { id: 'I0030005', contribution: 3 },
  { id: 'I0030003', contribution: 5 },
  { id: 'I0030004', contribution: 20 },
];
// The rows stand in rising order of `contribution`, not of id.
addRows<DonationRow>(DataFileName.DaShiGuanItemData, donations);

addHelpText('dashiguan', 'Embassy', [
  'Bring the envoys materials that you find, or gear that you don’t need, and their people become your friends. Envoys miss their homes.',
  'Every level of friendship raises your stats.',
  '<color=#2EEF15>Quick upgrade</color> donates all that the next level still needs, and begins with what is worth least.',
]);
