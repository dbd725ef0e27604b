import type { NetData } from '../../../src/core/record/net-data.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { GmRow } from '../../../src/ui/gm/gm-dlg.tsx';
import { addRows } from '../../tables/tables.ts';
import type { Account } from '../login/accounts.ts';

/** Message that the server sends without a request: number and body. */
export interface Push {
  id: number;
  body: object;
}

/** Character whose player runs a GM command. */
export interface CommandGiver {
  readonly serverId: string;
  readonly netData: Pick<NetData, 'getNumber'>;
  /** "1" for each activity that has something to claim. */
  readonly activityStatus: readonly string[];
  /** Connection of the player; undefined for the character of the gallery, which has no connection. */
  readonly player?: { account?: Account; delay: number; jitter: number; kick(forgets?: boolean): void };
}

type GmCommand = (args: readonly string[], giver: CommandGiver) => Push[];

const commandsByWord = new Map<string, GmCommand>();

/**
 * Adds a command to the GM dialog. `row` is the command's entry in the dialog; `order` returns the messages to send.
 */
export function addGmCommand(row: GmRow, order: GmCommand): void {
  commandsByWord.set(row.cmd, order);
  addRows<GmRow>(DataFileName.GameData, [row]);
}

export const isGmCommand = (text: string): boolean => commandsByWord.has(commandWord(text));

const commandWord = (text: string): string => text.split(',')[0]!.trim();

/** Runs a command from the GM dialog: a word and its arguments, separated by commas. */
export function runGmCommand(text: string, giver: CommandGiver): Push[] {
  const [, ...args] = text.split(',').map((part) => part.trim());
  return commandsByWord.get(commandWord(text))?.(args, giver) ?? [];
}

/** First row of the GM dialog, into which developers can type a whole command. The client sends only this text. */
addGmCommand({ cmd: 'zr', name: 'Any order', desc: 'Such as "addmoney,250"' }, () => []);
/** The client carries out this command alone. */
addGmCommand({ cmd: 'openAllSys', name: 'All functions', desc: 'Nothing is locked until you enter anew' }, () => []);
