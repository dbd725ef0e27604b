import { ConfigManager } from '../src/core/tables/config-manager';
import { DataFileName } from '../src/core/tables/data-file-name';

/** Returns sample items from the item table, beginning at a row. */
export function sampleItems(length: number, from = 0) {
  const all = ConfigManager.getAllData(DataFileName.Item) ?? [];
  return Array.from({ length }, (_, i) => ({ tempId: all[(from + i * 3) % all.length]!.tempId, count: 1 + i * 4 }));
}
