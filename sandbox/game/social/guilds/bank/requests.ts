/*
 * Connects guild bank messages to the bank's functions, which check rights, points and room
 * themselves, and answers a request for the content with a copied list.
 */
import { GuildItemType } from '../../../../../src/core/constants/codes.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { on } from '../../../server/handlers.ts';
import { requireGuild } from '../guilds.ts';
import { clearBank, depositGear, destroyGear, exchangeGear } from './bank.ts';

// Any type other than `QU` counts as a donation.
on(MsgId.C2S_268, ({ role }, body) => {
  if (body.type === GuildItemType.QU) exchangeGear(role, body.Id);
  else depositGear(role, body.Id);
  return body;
});

on(MsgId.C2S_269, ({ role }, body) => {
  destroyGear(role, body.str);
  return body;
});

on(MsgId.C2S_270, ({ role }) => ({ items: [...requireGuild(role).bank] }));

on(MsgId.C2S_282, ({ role }, { it }) => clearBank(role, it));
