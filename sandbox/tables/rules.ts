import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { RuleRow } from '../../src/core/tables/rows.ts';
import { addRows } from './tables.ts';

/** What the question mark of a page tells, line by line. */
export const addRule = (key: string, name: string, lines: readonly string[]): void =>
  addRows<RuleRow>(DataFileName.RuleData, [{ key, name, value: lines.join('\n') }]);
