import type { EventCenter } from '../src/core/events/event-center.ts';
import { MsgId } from '../src/net/message-proto.ts';
import type { NetClient } from '../src/net/net-client.ts';
import { on } from './game/server/handlers.ts';
import type { Player } from './game/server/player.ts';

/**
 * Never called. The compiler checks that each of these mistakes is an error: fields that a message doesn't have would
 * be lost without notice.
 */
export function wrongBodies(client: typeof NetClient, events: EventCenter, player: Player): void {
  // @ts-expect-error: the first field is `strValue1`
  client.sendMsg(MsgId.C2S_965, { strValue: 'x' });
  // @ts-expect-error
  client.sendMsg(MsgId.C2S_965, { strValue1: 'x', strValue: 'x' });
  // @ts-expect-error: it has no body
  client.sendMsg(MsgId.C2S_7, { it: 1 });
  // @ts-expect-error
  client.sendMsg(MsgId.C2S_164, { anything: 1 });
  // @ts-expect-error: only the server says this
  client.sendMsg(MsgId.S2C_4);
  // @ts-expect-error: a refusal has no body
  client.sendMsgCallBack(MsgId.C2S_27, { str: 'p1' }, (body) => body.players);
  // @ts-expect-error
  client.sendMsgCallBack(MsgId.C2S_27, { str: 'p1' }, (body) => body?.roles);
  // @ts-expect-error
  events.on(MsgId.S2C_27, (_code, body) => body?.roles);

  // @ts-expect-error
  on(MsgId.C2S_27, () => ({ roles: [] }));
  // @ts-expect-error
  on(MsgId.C2S_27, () => ({ players: [{ id: 'p1', level: 3 }] }));
  // @ts-expect-error: the answer is only a code
  on(MsgId.C2S_6, () => ({ str: '' }));
  // @ts-expect-error
  on(MsgId.C2S_27, (_player, body) => void body.it);
  // @ts-expect-error
  player.push(MsgId.S2C_15, { attributes: [] });
}
