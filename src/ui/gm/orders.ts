import { uiServices } from '../services';
import { runGmWord } from './gm-words';

/** The request that carries an order. */
const ORDER = 9;

/** Gives a whole order, such as "addmoney,250": to the client itself if it knows it, else to the server. */
export function giveOrder(text: string): void {
  if (!runGmWord(text.split(',')[0]!, text)) sendOrder(text);
}

export const sendOrder = (str: string): void => uiServices.sendMsg(ORDER, { str });
