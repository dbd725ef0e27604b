import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { RefusalRow } from '../../../src/net/refusals.ts';
import { addRows } from '../../tables/tables.ts';

export class Refusal extends Error {
  constructor(readonly code: number) {
    super(`refused with code ${code}`);
  }
}

/** Ends the handling of a request: the client gets the code and no body. */
export function refuse(code: number): never {
  throw new Refusal(code);
}

/** Gives a code the text that the player reads. */
export function addReason(code: number, desc: string): number {
  addRows<RefusalRow>(DataFileName.ErrorData, [{ id: `${code}`, desc }]);
  return code;
}
