import { MsgId } from '../../../../../src/net/message-proto.ts';
import { on } from '../../../server/handlers.ts';
import type { Player } from '../../../server/player.ts';
import { anglerOf } from './angler.ts';
import { ranking } from './ranking.ts';
import { buy } from './shop.ts';

const BEGIN = 1;

/** After the answer, so that whoever has asked for something knows that he has it. */
const tellSoon = ({ role }: Player): void => queueMicrotask(() => anglerOf(role).tell(role));

on(MsgId.C2S_670, (player) => {
  anglerOf(player.role).keepUp();
  tellSoon(player);
});

on(MsgId.C2S_669, (player, { intValue, intValue2: time, strValue: pool }) => {
  const { role } = player;
  const angler = anglerOf(role);
  if (intValue === BEGIN) angler.begin(role, pool);
  else {
    const [strValue, points] = angler.throw(role, time);
    queueMicrotask(() => player.push(MsgId.S2C_667, { strValue, intValue: points }));
  }
  tellSoon(player);
});

on(MsgId.C2S_666, (player, { strValue, intValue2 }) => {
  buy(player.role, strValue, intValue2);
  tellSoon(player);
});

on(MsgId.C2S_665, ({ role }) => {
  anglerOf(role).keepUp();
  return { rankplayer: ranking.list(), diaoyuRank: ranking.placeOf(role), diaoyuSorce: ranking.best(role) ?? 0 };
});
