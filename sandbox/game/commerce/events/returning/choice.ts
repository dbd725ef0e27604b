/*
 * Handles the choice of a returning player: take part in the homecoming, receive a heritage from
 * another server, or neither. Each choice goes through `startHomecoming`, and the state request
 * then reports its times. Real-money purchases are added up by server, as the sum paid on the old
 * server goes into the heritage.
 */
import { NET_ATT } from '../../../../../src/core/record/net-att.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { accountOf } from '../../../growth/account.ts';
import { characterData } from '../../../login/character-data.ts';
import { on } from '../../../server/handlers.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { sold } from '../../purchase/orders.ts';
import { Choice, choiceOf, homecomingOf, otherServersOf, startHomecoming, visitsOf } from './homecoming.ts';
import { welcomeHome } from './listeners.ts';

const NOT_THERE = addReason(11741, 'You have no characters on that server.');

on(MsgId.C2S_1344, ({ role }) => ({ it: choiceOf(role) }));

on(MsgId.C2S_1331, ({ role }) => {
  const home = homecomingOf(role);
  // After the end of the homecoming event, only the exchange is open for some days more.
  const isThere = home?.choice === Choice.HERITAGE ? home.isOn : home?.choice === Choice.HOMECOMING && home.isOpen;
  // Without an open event the answer is all zeros, not a refusal. Times are sent as text.
  return home && isThere
    ? { intValue: home.choice, strValue: `${home.end}`, strValue2: `${home.closing}` }
    : { intValue: 0, strValue: '0', strValue2: '0' };
});

on(MsgId.C2S_1345, ({ role }) => {
  // The homecoming must have started before the welcome, which follows from this choice.
  const { end, closing } = startHomecoming(role, Choice.HOMECOMING);
  welcomeHome(role);
  return { strValue: `${end}`, strValue2: `${closing}` };
});

// Sends one entry for each character, so `count` and `qian` repeat the values of the server. The
// id loses its first letter: `s12` is sent as `12`.
on(MsgId.C2S_1346, ({ account, role }) => ({
  oldPlayerInfo: otherServersOf(account!, role).flatMap(({ serverId, roles, paid }) =>
    roles.map((one) => ({
      serId: serverId.slice(1),
      name: one.record.name,
      lv: one.record.lv,
      count: roles.length,
      qian: paid,
      zhanli: one.netData.getNumber(NET_ATT.net_zhanli),
      curTouxinag: characterData.avatar(one),
    })),
  ),
}));

on(MsgId.C2S_1347, ({ account, role }, { str }) => {
  // Puts the letter back, and searches only the account's own other servers, so a made-up id is
  // refused.
  const home = otherServersOf(account!, role).find(({ serverId }) => serverId === `s${str}`) ?? refuse(NOT_THERE);
  startHomecoming(role, Choice.HERITAGE, home.paid);
});

on(MsgId.C2S_1348, ({ role }) => {
  startHomecoming(role, Choice.NOTHING);
});

/** Counts purchases with real money. Purchases with crystals (`means`) don't bring crystals. */
sold.add('homecoming', (role, { row }, { means }) => {
  const account = accountOf(role);
  // Characters without an account have nowhere to keep the sum.
  if (!account || means) return;
  const { paid } = visitsOf(account);
  // Adds to the server on which the purchase was made: 6 and then 30 give 36.
  paid.set(role.serverId, (paid.get(role.serverId) ?? 0) + row.rmb);
});
