import { Registry } from '../../core/registry';
import type { DialogName } from './dialog-name';

/**
 * Parameters with which tests and screenshots open each dialog; several entries show several states of one dialog. Each
 * feature adds its own in a `samples.ts` beside its `register.ts`. Production builds don't contain them.
 */
export const samples = new Registry<DialogName, () => readonly unknown[]>();
