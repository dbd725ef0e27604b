import { MyLog } from '../my-log';
import { type ConfigTable, decodeTable } from './config-table';
import { DataFileName } from './data-file-name';

/**
 * `true`: parsed when the table arrives. `false`: waits for the table, which is parsed on its first use. A text: has
 * arrived, and isn't parsed yet.
 */
type TableState = boolean | string;
type TablesByName = Map<string, ConfigTable>;

const PARSED_ON_FIRST_USE: readonly string[] = [DataFileName.UserName1Data, DataFileName.UserName2Data];

/** Holds the tables that are loaded. */
export class TableStore {
  static dataTemplateMap?: Map<DataFileName, TableState>;
  static _dataMap?: TablesByName;
  /** Number of tables that the latest load has handled. */
  static handled = 0;

  /** Creates empty maps, unless they exist. */
  static initMap(): void {
    if (TableStore.dataTemplateMap) return;
    TableStore.dataTemplateMap = new Map(
      Object.values(DataFileName).map((name) => [name, !PARSED_ON_FIRST_USE.includes(name)]),
    );
    TableStore._dataMap = new Map();
  }

  static addTable(name: DataFileName, text: string): void {
    if (TableStore.dataTemplateMap?.get(name) === false) TableStore.dataTemplateMap.set(name, text);
    else TableStore.decodeData(name, text);
  }

  static decodeData(name: string, text: string, store?: TablesByName): void {
    TableStore._dataMap ??= new Map();
    const tables = store ?? TableStore._dataMap;
    const known = tables.get(name);
    if (known) MyLog.error('ConfigManager 解析data 很严重的错误.........', name);
    const table = decodeTable(text, known);
    if (table) tables.set(name, table);
  }

  static findTable(name: DataFileName): ConfigTable | undefined {
    const state = TableStore.dataTemplateMap?.get(name);
    if (typeof state === 'string' && !TableStore._dataMap?.has(name)) {
      TableStore.dataTemplateMap?.set(name, true);
      TableStore.decodeData(name, state);
    }
    return TableStore._dataMap?.get(name);
  }
}
