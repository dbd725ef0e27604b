import * as campColumns from './faction-columns';
import * as loading from './loading';
import * as lookups from './lookups';
import * as character from './queries/character';
import * as gear from './queries/gear';
import * as gifts from './queries/gifts';
import * as guild from './queries/guild';
import * as purchases from './queries/purchases';
import * as screens from './queries/screens';
import { TableStore } from './table-store';

/** Design tables of the game: loading them, finding rows, and queries that many screens need. */
export const ConfigManager = {
  ...loading,
  ...lookups,
  ...campColumns,
  ...character,
  ...gear,
  ...gifts,
  ...guild,
  ...purchases,
  ...screens,
  initMap: TableStore.initMap,
  decodeData: TableStore.decodeData,

  /** Progress of loading the tables, from 0 to 1. */
  get loadProgress(): number {
    return TableStore.handled / (TableStore.dataTemplateMap?.size ?? 1);
  },
  /** Whether loading has ended, for each table with a success or failure. */
  get loadComp(): boolean {
    return ConfigManager.loadProgress === 1;
  },
};
