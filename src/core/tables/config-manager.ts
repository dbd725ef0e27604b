import * as campColumns from './camp-columns';
import * as loading from './loading';
import * as lookups from './lookups';
import * as character from './queries/character';
import * as gear from './queries/gear';
import * as gifts from './queries/gifts';
import * as guild from './queries/guild';
import * as purchases from './queries/purchases';
import * as screens from './queries/screens';
import { TableStore } from './table-store';

/** The game's design tables: how they arrive, how rows are looked up, and what many screens ask of them. */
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

  /** From 0 to 1, for the bar of a loading screen. */
  get loadProgress(): number {
    return TableStore.handled / (TableStore.dataTemplateMap?.size ?? 1);
  },
  /** Whether all tables have been dealt with. */
  get loadComp(): boolean {
    return ConfigManager.loadProgress === 1;
  },
};
