import { MsgId } from '../../../../src/net/message-proto.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { addOrder } from '../../server/orders.ts';
import { played } from '../people.ts';
import { removeMessagesOf } from './logs.ts';

let lastSpeaker: Role | undefined;

moments.speaks.add('purge', (speaker) => {
  lastSpeaker = speaker;
});

addOrder({ cmd: 'purge', name: 'Purge', desc: 'All that the last speaker has said' }, () => {
  if (!lastSpeaker) return [];
  removeMessagesOf(lastSpeaker.id);
  for (const { player } of played()) player?.push(MsgId.S2C_354, { str: lastSpeaker.id });
  return [];
});
