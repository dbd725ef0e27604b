import { MsgId } from '../../../../src/net/message-proto.ts';
import { moments } from '../../characters/moments.ts';
import type { Role } from '../../characters/role.ts';
import { addReason } from '../../server/refusals.ts';

const GONE_ON = addReason(11160, 'You were away for too long: your team has gone on without you.');

/** Who has still to be told why he isn't in his room any more. */
const missed = new WeakSet<Role>();

export const missPlayer = (role: Role) => missed.add(role);

moments.isReady.add('missed rooms', (role) => {
  if (missed.delete(role)) role.player?.push(MsgId.S2C_20, { code: GONE_ON });
});
