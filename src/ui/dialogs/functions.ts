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

export const functionTable = table<MenuRow>(DataFileName.SystemOpenData);

const dotsByFunction = new Map<string, RedPoint[]>();

/**
 * Red dots of each function of the game, by the function's id, or by its dialog's name if it is opened from the world.
 * Several features may add dots to the same function.
 */
export const functionDots = {
  add: (system: string, dots: readonly RedPoint[]): void =>
    void dotsByFunction.set(system, [...functionDots.of(system), ...dots]),
  of: (system: string): readonly RedPoint[] => dotsByFunction.get(system) ?? [],
};

/** Returns the dialog, if any, that a command opens. By the command's first word. */
export const commandViews = new Map<string, (what: string) => DialogName | undefined>([
  ['open', (name) => name as DialogName],
]);

/** Whether a command can be run: tables may name a dialog that this client lacks. */
export function isCommandAvailable([word, what = '']: readonly string[]): boolean {
  const view = commandViews.get(word ?? '')?.(what);
  return !!word && (!view || !!dialogs.get(view));
}

/** Whether the client has what the button of a function opens. */
export const isFunctionAvailable = (system: string): boolean =>
  isCommandAvailable(functionTable.get(system)?.cmd ?? []);

/** Whether a function is unlocked and exists in this client. */
export const canOpenFunction = (system: string): boolean => services.isOpenById(system) && isFunctionAvailable(system);

/** Returns how to unlock what a command opens, or `undefined` if it isn't locked. */
export function unlockHint(cmd: readonly string[]): string | undefined {
  const row = functionTable.all().find((one) => one.cmd.join() === cmd.join());
  return row && !services.isOpenById(row.id) ? row.desc : undefined;
}

/** Opens a function of the game, or tells the player how to unlock it. */
export function openFunction(system: string): void {
  const row = functionTable.get(system);
  if (!row) return;
  if (services.isOpenById(system)) CmdUtils.doCmdOption(row.cmd);
  else MsgManager.showText(row.desc);
}
