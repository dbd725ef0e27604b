import { CmdUtils } from '../../core/cmd-utils';
import { linkTypes } from './link-types';

/** Words of a command, joined by commas. What players write could send others anywhere, so that isn't followed. */
linkTypes.add('tv', (text: string, isOfServer) => {
  const [word, ...args] = text.split(',');
  if (isOfServer) CmdUtils.doCmdOption([word === 'maplink' ? 'goto' : word, ...args]);
});
/** A place that is only named. */
linkTypes.add('pos', () => {});
