import { ConfigManager } from '../../core/tables/config-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import type { ItemRow } from '../../core/tables/rows';

/** Gear has a table of its own. */
export const findItem = (tempId: string): Readonly<ItemRow> | undefined =>
  ConfigManager.getData(DataFileName.Item, tempId) ?? ConfigManager.getData(DataFileName.Equip, tempId);
