import { CmdUtils } from '../../core/cmd-utils';
import { linkTypes } from './link-types';

/** Links that players have written are ignored: they could send others anywhere. */
linkTypes.add('tv', (text, isOfServer) => {
  const [word, ...args] = text.split(',');
  if (isOfServer) CmdUtils.doCmdOption([word === 'maplink' ? 'goto' : word, ...args]);
});
linkTypes.add('pos', () => {});
