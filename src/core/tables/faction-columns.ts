import type { ConfigRow } from './config-table';
import { DataFileName } from './data-file-name';
import { getPlayerZhenYing } from './lookups';
import { TableStore } from './table-store';

/** Columns that have another value for the second faction, which is in another column of the same row. */
const FACTION_COLUMNS: readonly [DataFileName, Readonly<Record<string, string>>][] = [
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

const rowsOf = (name: DataFileName): ConfigRow[] => TableStore.findTable(name)?._array ?? [];
/** Whether a field is empty. True for empty lists too. */
const isEmpty = (value: unknown): boolean => String(value ?? '') === '';

/** Replaces the names of items and gear by their second names, if they have one. Called once after loading. */
export function ItemAndEquipData(): void {
  for (const name of [DataFileName.Item, DataFileName.Equip]) {
    TableStore.findTable(name)?.changeRows((row) => {
      if (!isEmpty(row.name1)) row.name = row.name1;
    });
  }
}

interface FieldChange {
  row: ConfigRow;
  column: string;
  before: unknown;
  after: unknown;
}

let appliedChanges: FieldChange[] = [];

/** Replaces values in the tables by those for the player's faction. Called when a character enters the game. */
export function refreshBuLuoCfg(): void {
  for (const { row, column, before } of appliedChanges) row[column] = before;
  appliedChanges =
    getPlayerZhenYing() === 2 ? FACTION_COLUMNS.flatMap(([name, columns]) => listFieldChanges(name, columns)) : [];
  for (const { row, column, after } of appliedChanges) row[column] = after;
}

const listFieldChanges = (name: DataFileName, columns: Readonly<Record<string, string>>): FieldChange[] =>
  rowsOf(name).flatMap((row) =>
    Object.entries(columns)
      .filter(([, own]) => !isEmpty(row[own]))
      .map(([column, own]) => ({ row, column, before: row[column], after: row[own] })),
  );
