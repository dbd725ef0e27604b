/*
 * Connects the messages of the fishing game to the angler, the shop and the ranking. Casts that
 * are over are ended before the state or the ranking is read, so their points are included. A
 * refused request throws before the state is queued, so no state follows it.
 */
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { on } from '../../../server/handlers.ts';
import type { Player } from '../../../server/player.ts';
import { anglerOf } from './angler.ts';
import { ranking } from './ranking.ts';
import { buyArticle } from './shop.ts';

const BEGIN = 1;

/** Sends the state of the game after the answer to the request. */
const sendStateSoon = ({ role }: Player): void => queueMicrotask(() => anglerOf(role).sendState(role));

on(MsgId.C2S_670, (player) => {
  anglerOf(player.role).endCastIfOver();
  sendStateSoon(player);
});

on(MsgId.C2S_669, (player, { intValue, intValue2: time, strValue: pool }) => {
  const { role } = player;
  const angler = anglerOf(role);
  // Any value other than `BEGIN` is taken as a throw.
  if (intValue === BEGIN) angler.startCast(role, pool);
  else {
    const [strValue, points] = angler.throw(role, time);
    // Queued before the state, so the player learns of the catch first.
    queueMicrotask(() => player.push(MsgId.S2C_667, { strValue, intValue: points }));
  }
  sendStateSoon(player);
});

on(MsgId.C2S_666, (player, { strValue, intValue2 }) => {
  buyArticle(player.role, strValue, intValue2);
  sendStateSoon(player);
});

on(MsgId.C2S_665, ({ role }) => {
  anglerOf(role).endCastIfOver();
  return { rankplayer: ranking.list(), diaoyuRank: ranking.placeOf(role), diaoyuSorce: ranking.best(role) ?? 0 };
});
