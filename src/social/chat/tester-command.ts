/*
 * Compares a whole chat text, in lower case, with a small table of debug switches and runs the one
 * that fits. The result tells the caller whether the text was a command.
 */
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { storage } from '../../engine/storage';
import { gmWords } from '../../ui/gm/gm-words';

/** Commands that testers type into the chat. */
const testerCommands: Readonly<Record<string, () => void>> = {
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

/** Runs a tester's command. Returns false if the text is an ordinary message. */
export function runTesterCommand(text: string, canClearCache: boolean): boolean {
  const word = text.toLowerCase();
  // Without `canClearCache` the word goes on to the table, which doesn't hold it, so it counts as
  // an ordinary message.
  if (word === 'wexoclearcache' && canClearCache) {
    storage.clear();
    return true;
  }
  // A plain lookup would also find inherited members: the message "constructor" would then run as
  // a command.
  if (!Object.hasOwn(testerCommands, word)) return false;
  testerCommands[word]!();
  return true;
}
