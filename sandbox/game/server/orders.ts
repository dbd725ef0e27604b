import type { NetData } from '../../../src/core/record/net-data.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { GmRow } from '../../../src/ui/gm/gm-dlg.tsx';
import { addRows } from '../../tables/tables.ts';
import type { Account } from '../login/accounts.ts';

/** A message that the server sends without a request: its number and its body. */
export interface Push {
  id: number;
  body: object;
}

/** The character whose player gives a GM command. */
export interface CommandGiver {
  readonly serverId: string;
  readonly netData: Pick<NetData, 'getNumber'>;
  /** For each activity "1" if it has something to claim. */
  readonly activityStatus: readonly string[];
  /** The player's connection. `undefined` for the character of the gallery, which has none. */
  readonly player?: { account?: Account; delay: number; jitter: number; kick(forgets?: boolean): void };
}

type GmCommand = (args: readonly string[], giver: CommandGiver) => Push[];

const commandsByWord = new Map<string, GmCommand>();

/**
 * Adds a command to the GM dialog, so that a feature can be tried out. `row` is its entry in the dialog; `order`
 * returns the messages to send.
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

/** First row of the dialog, into which a whole command can be typed: the client sends only what is written there. */
addGmCommand({ cmd: 'zr', name: 'Any order', desc: 'Such as "addmoney,250"' }, () => []);
/** Carried out by the client alone. */
addGmCommand({ cmd: 'openAllSys', name: 'All functions', desc: 'Nothing is locked until you enter anew' }, () => []);
