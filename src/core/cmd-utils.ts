import { MyLog } from './my-log';
import { Registry } from './registry';

/** A word and what it needs, as tables and screens write it. */
export type Command = readonly unknown[] | { readonly cmd: string; readonly pars?: readonly unknown[] };

/**
 * What a command does, by its word. Each says what it needs. Numbers arrive as numbers, also where a table wrote them
 * as text.
 */
export const commands = new Registry<string, (args: never, command: Command) => void>();

/** Sends the player where quests, guides, banners and links point. */
export class CmdUtils {
  static doCmdOption(command: Command): void {
    const [word, ...args] = 'cmd' in command ? [command.cmd, ...(command.pars ?? [])] : command;
    const run = commands.get(String(word));
    if (run) run(args.map(toNumber) as never, command);
    else MyLog.log('no such command:', command);
  }
}

/** Ids such as "007" stay texts. */
const toNumber = (arg: unknown): unknown => (typeof arg === 'string' && `${Number(arg)}` === arg ? Number(arg) : arg);
