import { ConfigTable } from './config-table';
import type { DataFileName } from './data-file-name';
import { TableStore } from './table-store';

/** Fills a table for tests, as if it had been loaded. The first column is the key. */
export function setTable(name: DataFileName, rows: readonly object[]): void {
  const table = new ConfigTable();
  for (const row of rows) {
    const copy: Record<string, unknown> = { ...row };
    table._array.push(copy);
    table._cacheMap.set(String(Object.values(copy)[0]), copy);
  }
  TableStore.initMap();
  TableStore._dataMap?.set(name, table);
}
