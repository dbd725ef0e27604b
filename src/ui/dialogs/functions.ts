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
  /** Where the button leads: a command and what it needs. */
  cmd: readonly string[];
}

export const functionTable = table<MenuRow>(DataFileName.SystemOpenData);

const dotsOf = new Map<string, RedPoint[]>();

/**
 * Which red dots a function of the game has, by its id; or by its dialog, where somebody in the world opens it. Several
 * features may add to the same one.
 */
export const functionDots = {
  add: (system: string, dots: readonly RedPoint[]): void =>
    void dotsOf.set(system, [...functionDots.of(system), ...dots]),
  of: (system: string): readonly RedPoint[] => dotsOf.get(system) ?? [],
};

/** Which dialog, if any, commands open, by their first word. */
export const commandViews = new Map<string, (what: string) => DialogName | undefined>([
  ['open', (name) => name as DialogName],
]);

/** Whether a command leads anywhere: tables may name a dialog that this client lacks. */
export function leads([word, what = '']: readonly string[]): boolean {
  const view = commandViews.get(word ?? '')?.(what);
  return !!word && (!view || !!dialogs.get(view));
}

/** The same for the button of a function. */
export const isBuilt = (system: string): boolean => leads(functionTable.get(system)?.cmd ?? []);

/** Unlocked, and there is something behind it. */
export const canEnter = (system: string): boolean => services.isOpenById(system) && isBuilt(system);

/** How to unlock what a command opens; nothing when nothing is locked. */
export function lockOf(cmd: readonly string[]): string | undefined {
  const row = functionTable.all().find((one) => one.cmd.join() === cmd.join());
  return row && !services.isOpenById(row.id) ? row.desc : undefined;
}

/** Leads to a function of the game, or tells how to unlock it. */
export function openFunction(system: string): void {
  const row = functionTable.get(system);
  if (!row) return;
  if (services.isOpenById(system)) CmdUtils.doCmdOption(row.cmd);
  else MsgManager.showText(row.desc);
}
