import { MsgId } from '../../../../src/net/message-proto.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { addOrder } from '../../server/orders.ts';
import { played } from '../people.ts';
import { forgetAll } from './logs.ts';

let last: Role | undefined;

moments.speaks.add('purge', (speaker) => {
  last = speaker;
});

addOrder({ cmd: 'purge', name: 'Purge', desc: 'All that the last speaker has said' }, () => {
  if (!last) return [];
  forgetAll(last.id);
  for (const { player } of played()) player?.push(MsgId.S2C_354, { str: last.id });
  return [];
});
