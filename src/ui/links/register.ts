import { CmdUtils } from '../../core/cmd-utils';
import { linkTypes } from './link-types';

/** What players write could send others anywhere, so that isn't followed. */
linkTypes.add('tv', (text, isOfServer) => {
  const [word, ...args] = text.split(',');
  if (isOfServer) CmdUtils.doCmdOption([word === 'maplink' ? 'goto' : word, ...args]);
});
linkTypes.add('pos', () => {});
