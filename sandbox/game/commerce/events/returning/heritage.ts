import { MsgId } from '../../../../../src/net/message-proto.ts';
import { ORIGIN_CRYSTAL } from '../../../../tables/packs.ts';
import { type Awards, award } from '../../../characters/awards.ts';
import type { Role } from '../../../characters/role.ts';
import { on } from '../../../server/handlers.ts';
import { refuse } from '../../../server/refusals.ts';
import { sold } from '../../purchase/orders.ts';
import { NOT_DUE } from '../event-book.ts';
import {
  Choice,
  checkReturnExchange,
  type Homecoming,
  homecomingOf,
  sendUnclaimedRewards,
  unclaimedReturnRewards,
} from './homecoming.ts';

/**
 * Crystals of a returning player: claimed, possible at most, and claimable now. Each payment on the new server gives
 * back as much of what was paid on the old server.
 */
function crystalsOf(role: Role) {
  const { claimed = 0, inherited = 0, claimable = 0 } = homecomingOf(role) ?? {};
  return { it1: claimed, it2: inherited, it3: claimable };
}

on(MsgId.C2S_1349, ({ role }) => crystalsOf(role));

on(MsgId.C2S_1350, (player) => {
  const { role } = player;
  const home = checkReturnExchange(role, Choice.HERITAGE);
  const { claimable } = home;
  if (!claimable) refuse(NOT_DUE);
  award(player, [[ORIGIN_CRYSTAL, claimable]]);
  home.claimed += claimable;
  return crystalsOf(role);
});

function claimAllCrystals(home: Homecoming): Awards {
  const { claimable } = home;
  home.claimed += claimable;
  return claimable > 0 ? [[ORIGIN_CRYSTAL, claimable]] : [];
}

sold.add('heritage', (role, { row }, { means, at }) => {
  const home = homecomingOf(role);
  if (home?.choice !== Choice.HERITAGE || at >= home.end || means) return;
  home.paid += row.rmb;
  // If the payment arrives after the end of the event, the crystals are sent by mail.
  if (!home.isOn) sendUnclaimedRewards(role, claimAllCrystals(home));
});

unclaimedReturnRewards.add('heritage', claimAllCrystals);
