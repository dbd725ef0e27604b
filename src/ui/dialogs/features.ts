import { CmdUtils } from '../../core/cmd-utils';
import { services } from '../../core/services';
import { DataFileName } from '../../core/tables/data-file-name';
import type { SystemOpenRow } from '../../core/tables/rows';
import { table } from '../../core/tables/table';
import { MsgManager } from '../messages/msg-manager';
import type { RedPoint } from '../red-dots/red-point-id';
import type { DialogName } from './dialog-name';
import { dialogs } from './dialogs';

export interface MenuRow extends SystemOpenRow {
  /** Command that the button runs: its name and its arguments. */
  cmd: readonly string[];
}

export const featureTable = table<MenuRow>(DataFileName.SystemOpenData);

const redDotsByFeature = new Map<string, RedPoint[]>();

/**
 * Red dots of each feature of the game, by the feature's id, or by its dialog's name if the feature is opened from the
 * world. Several modules may add dots to the same feature.
 */
export const featureDots = {
  add: (system: string, dots: readonly RedPoint[]): void =>
    void redDotsByFeature.set(system, [...featureDots.of(system), ...dots]),
  of: (system: string): readonly RedPoint[] => redDotsByFeature.get(system) ?? [],
};

/** Functions that return the dialog that a command opens, by the first word of the command. */
export const commandDialogs = new Map<string, (what: string) => DialogName | undefined>([
  ['open', (name) => name as DialogName],
]);

/** Whether a command can be run: tables may name a dialog that this client lacks. */
export function isCommandAvailable([word, what = '']: readonly string[]): boolean {
  const view = commandDialogs.get(word ?? '')?.(what);
  return !!word && (!view || !!dialogs.get(view));
}

/** Whether this client has the dialog that the button of a feature opens. */
export const isFeatureAvailable = (system: string): boolean => isCommandAvailable(featureTable.get(system)?.cmd ?? []);

/** Whether a feature of the game is unlocked and exists in this client. */
export const canOpenFeature = (system: string): boolean => services.isOpenById(system) && isFeatureAvailable(system);

/** Returns how to unlock what a command opens, or `undefined` if it isn't locked. */
export function unlockHint(cmd: readonly string[]): string | undefined {
  const row = featureTable.all().find((one) => one.cmd.join() === cmd.join());
  return row && !services.isOpenById(row.id) ? row.desc : undefined;
}

/** Opens a feature of the game, or tells the player how to unlock it. */
export function openFeature(system: string): void {
  const row = featureTable.get(system);
  if (!row) return;
  if (services.isOpenById(system)) CmdUtils.doCmdOption(row.cmd);
  else MsgManager.showText(row.desc);
}
