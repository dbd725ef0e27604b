import { Registry } from '../../core/registry';
import type { BaseView } from './base-view';
import type { DialogName } from './dialog-name';

/** Makes each dialog and embedded view by its name. Every feature adds its own. */
export const dialogs = new Registry<DialogName, () => BaseView>();
