import type { ConfigRow } from './config-table';
import { DataFileName } from './data-file-name';
import { getPlayerZhenYing } from './lookups';
import { TableStore } from './table-store';

/** Columns that the second camp reads from others of the same row. */
const CAMP_COLUMNS: readonly [DataFileName, Readonly<Record<string, string>>][] = [
  [DataFileName.Item, { name: 'namebuluo', iconId: 'iconbuluo', ways: 'waysbuluo' }],
  [DataFileName.LbMbSecondData, { cmd: 'cmdbuluo' }],
  [DataFileName.CangPinData, { name: 'namebuluo' }],
  [DataFileName.SystemOpenData, { openPars: 'openPars1', desc: 'desc1', openTask: 'openTask1' }],
  [
    DataFileName.DaShiGuanOpenData,
    {
      name: 'tribeName',
      npcName: 'tribeNpcName',
      model: 'tribemodel',
      iconImg: 'tribeiconImg',
      figure: 'tribefigure',
    },
  ],
];

const rowsOf = (name: DataFileName): ConfigRow[] => TableStore.find(name)?._array ?? [];
/** Also true for an empty list. */
const isEmpty = (value: unknown): boolean => String(value ?? '') === '';

/** Once after loading: things with a second name go by that one. */
export function ItemAndEquipData(): void {
  for (const name of [DataFileName.Item, DataFileName.Equip]) {
    TableStore.find(name)?.changeRows((row) => {
      if (!isEmpty(row.name1)) row.name = row.name1;
    });
  }
}

interface Change {
  row: ConfigRow;
  column: string;
  before: unknown;
  after: unknown;
}

let changes: Change[] = [];

/** Makes the shared rows say what the camp of the character in play reads. Runs whenever a character enters the game. */
export function refreshBuLuoCfg(): void {
  for (const { row, column, before } of changes) row[column] = before;
  changes = getPlayerZhenYing() === 2 ? CAMP_COLUMNS.flatMap(([name, columns]) => listChanges(name, columns)) : [];
  for (const { row, column, after } of changes) row[column] = after;
}

const listChanges = (name: DataFileName, columns: Readonly<Record<string, string>>): Change[] =>
  rowsOf(name).flatMap((row) =>
    Object.entries(columns)
      .filter(([, own]) => !isEmpty(row[own]))
      .map(([column, own]) => ({ row, column, before: row[column], after: row[own] })),
  );
