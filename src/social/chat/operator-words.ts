/*
 * Turns a few typed words into debug actions, mostly toggles of global flags, and tells the caller
 * whether the text was used up.
 */
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { storage } from '../../engine/storage';
import { gmWords } from '../../ui/gm/gm-words';

/** What testers write in place of a message. */
const words: Readonly<Record<string, () => void>> = {
  wexofps: () => gmWords.get('wexofps')?.run(''),
  stoplog: () => {
    GlobalConfig.debugStopLog = !GlobalConfig.debugStopLog;
  },
  stopitem: () => {
    GlobalConfig.debugStopDispatchItemChange = !GlobalConfig.debugStopDispatchItemChange;
  },
  stopatt: () => {
    GlobalConfig.debugStopDispatchAttChange = !GlobalConfig.debugStopDispatchAttChange;
  },
  wexoprintlog: () => {
    MyLog.FORCE_SHOW = !MyLog.FORCE_SHOW;
  },
};

/** Whether it was one, and so is no message. */
export function runOperatorWord(text: string, canClearCache: boolean): boolean {
  const word = text.toLowerCase();
  // Without `canClearCache` this word falls through to the table, isn't found there, and counts as
  // an ordinary message.
  if (word === 'wexoclearcache' && canClearCache) {
    storage.clear();
    return true;
  }
  // Inherited names must not match: a message "constructor" would otherwise find a function on
  // `Object.prototype`.
  if (!Object.hasOwn(words, word)) return false;
  words[word]!();
  return true;
}
