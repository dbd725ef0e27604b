import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { RefusalRow } from '../../../src/net/refusals.ts';
import { addRows, tables } from '../../tables/tables.ts';

export class Refusal extends Error {
  constructor(readonly code: number) {
    super(`refused with code ${code}`);
  }
}

/** Refuses the current request: the client gets the code and no body. */
export function refuse(code: number): never {
  throw new Refusal(code);
}

/** Runs a check. Returns the code of the refusal that the check has thrown, or 0. */
export function refusalCodeOf(check: () => void): number {
  try {
    check();
    return 0;
  } catch (error) {
    if (error instanceof Refusal) return error.code;
    throw error;
  }
}

/**
 * Adds the text that players read for a refusal code, and returns the code. Throws an error if the code already has a
 * text.
 */
export function addReason(code: number, desc: string): number {
  if (tables.get(DataFileName.ErrorData)?.some((row) => 'id' in row && row.id === `${code}`))
    throw new Error(`two reasons for code ${code}`);
  addRows<RefusalRow>(DataFileName.ErrorData, [{ id: `${code}`, desc }]);
  return code;
}
