import { uiServices } from '../services';
import { runGmWord } from './gm-words';

/** Number of the request that carries a GM command. */
const GM_COMMAND_REQUEST = 9;

/** Runs a whole GM command, such as "addmoney,250": in the client if the client knows it, otherwise on the server. */
export function runGmCommand(text: string): void {
  if (!runGmWord(text.split(',')[0]!, text)) sendGmCommand(text);
}

export const sendGmCommand = (str: string): void => uiServices.sendMsg(GM_COMMAND_REQUEST, { str });
