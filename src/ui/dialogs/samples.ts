import { Registry } from '../../core/registry';
import type { DialogName } from './dialog-name';

/**
 * What dialogs are opened with when all of them are tried out or looked at: several rows show several sides of one. A
 * feature names its own in a `samples.ts` beside its `register.ts`. Builds for players don't hold them.
 */
export const samples = new Registry<DialogName, () => readonly unknown[]>();
