/*
 * Keeps the distributions that are running and connects them to the server. `distribute` adds one,
 * each world update moves it on and drops it once `live` returns false, and players' choices and
 * returning players are passed to the distribution they belong to.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { characterEvents } from '../../characters/events.ts';
import type { Role } from '../../characters/role.ts';
import type { Item } from '../../items/item.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { worldUpdates } from '../../world/world.ts';
import { Distribution, type LootMembers } from './distribution.ts';
import { type Mode, modes } from './modes.ts';
import { findPersonalLoot } from './personal-loot.ts';
import { makeGroups } from './pieces.ts';
import { ensureMoney } from './wish.ts';

const NOTHING_TO_SHARE = addReason(11234, 'There is nothing to share.');

const distributions = new Set<Distribution>();

/**
 * Finds real players only, as `has` doesn't look at strangers.
 */
export const distributionOf = (role: Role): Distribution | undefined =>
  [...distributions].find((distribution) => distribution.has(role));

/** Starts to share out the loot of a boss at this level among the characters who have defeated the boss. */
export function distribute(
  mode: keyof typeof modes,
  boss: { id: string; lv: number; mark?: Partial<Item> },
  heirs: LootMembers,
  now: number,
): Distribution {
  // A player takes part in one distribution at a time. Leaving the earlier one refunds an open
  // bid.
  for (const role of heirs.players) distributionOf(role)?.leave(role, now);
  // Must come before the distribution is made: its constructor creates the strangers' wishes,
  // which set their bidding limits from the money they have then.
  for (const role of heirs.strangers) ensureMoney(role);
  const way: Mode = modes[mode];
  const groups = makeGroups(way, boss.lv, [...heirs.players, ...heirs.strangers], boss.mark);
  const distribution = new Distribution(way, boss.id, groups, heirs, now);
  // These pieces are already in the bags, so they are only recorded here.
  for (const role of heirs.players)
    distribution.own.set(role, [...(heirs.finds?.get(role) ?? []), ...findPersonalLoot(role, boss.id)]);
  distributions.add(distribution);
  return distribution;
}

worldUpdates.add('loot', (now) => {
  for (const distribution of distributions) if (!distribution.live(now)) distributions.delete(distribution);
});

characterEvents.becomesReady.add('loot', (role) => distributionOf(role)?.welcome(role, Date.now()));

on(MsgId.C2S_203, ({ role }, choice) => {
  const distribution = distributionOf(role) ?? refuse(NOTHING_TO_SHARE);
  distribution.choose(role, choice, Date.now());
});
