import { MsgId } from '../../../src/net/message-proto.ts';
import { legends } from '../../tables/legends.ts';
import { on } from '../server/handlers.ts';

/** The kind of packs that legendary outfits are. */
const LEGENDS = 6;

/** How often he has bought each one. Nobody takes real money here. */
on(MsgId.C2S_493, (_player, { it }) => ({
  list: it === LEGENDS ? legends.map(({ giftId }) => ({ strValue: `${giftId}`, intValue: 0 })) : [],
}));
