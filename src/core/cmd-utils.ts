import { MyLog } from './my-log';
import { Registry } from './registry';

/** A command as tables and screens write it: its name and its arguments. */
export type Command = readonly unknown[] | { readonly cmd: string; readonly pars?: readonly unknown[] };

/**
 * Functions that carry out commands, by the name of the command. Arguments that are numbers arrive as numbers, even if
 * a table has written them as text.
 */
export const commands = new Registry<string, (args: never, command: Command) => void>();

/** Runs the commands of quests, guides, banners and links, which open a dialog or send the character somewhere. */
export class CmdUtils {
  static doCmdOption(command: Command): void {
    const [word, ...args] = 'cmd' in command ? [command.cmd, ...(command.pars ?? [])] : command;
    const run = commands.get(String(word));
    if (run) run(args.map(toNumber) as never, command);
    else MyLog.log('no such command:', command);
  }
}

/** Converts numbers that were written as text. Ids such as "007" stay text. */
const toNumber = (arg: unknown): unknown => (typeof arg === 'string' && `${Number(arg)}` === arg ? Number(arg) : arg);
