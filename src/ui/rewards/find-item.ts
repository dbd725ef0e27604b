import { ConfigManager } from '../../core/tables/config-manager';
import { DataFileName } from '../../core/tables/data-file-name';
import type { ItemRow } from '../../core/tables/rows';

/** Returns the row of an item or of gear, which have different tables. */
export const findItem = (tempId: string): Readonly<ItemRow> | undefined =>
  ConfigManager.getData(DataFileName.Item, tempId) ?? ConfigManager.getData(DataFileName.Equip, tempId);
