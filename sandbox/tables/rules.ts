import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { RuleRow } from '../../src/core/tables/rows.ts';
import { addRows } from './tables.ts';

/** Adds the help text that opens from the question mark of a page. */
export const addHelpText = (key: string, name: string, lines: readonly string[]): void =>
  addRows<RuleRow>(DataFileName.RuleData, [{ key, name, value: lines.join('\n') }]);
