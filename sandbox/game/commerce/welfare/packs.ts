/*
 * Lists packs by type and hands out those without a price. Counts and limits come from the same
 * tallies as paid packs, so a free pack can also depend on the one before it. The reward page uses
 * the same test as the request, and so doesn't announce a pack that would be refused.
 */
import { PackList } from '../../../../src/core/tables/packs.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { type PackRow, packs } from '../../../tables/packs.ts';
import '../../../tables/pack-lists.ts';
import { award } from '../../characters/awards.ts';
import { Listeners } from '../../characters/listeners.ts';
import type { Role } from '../../characters/role.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { boughtOf, isReached, leftOf } from '../purchase/sales.ts';
import { rewardPages, Welfare } from './reward-pages.ts';

const NOT_FREE = addReason(11611, 'That is not for free.');
const ALREADY_TAKEN = addReason(11612, 'You have had it already.');

/** Listeners that are called when a player takes a free pack. Features give what the pack brings besides items. */
export const freePackTaken = new Listeners<[role: Role, pack: PackRow]>();

/** Lists the packs of a type, and how often the account has had each pack. */
on(MsgId.C2S_493, ({ role }, { it }) => ({
  list: [...packs.values()]
    .filter(({ type }) => type === it)
    .map((pack) => ({
      strValue: pack.id,
      intValue: boughtOf(role, pack).count,
      intValue2: Number(isReached(role, pack)),
    })),
}));

on(MsgId.C2S_497, (player, { str }) => {
  const { role } = player;
  const pack = packs.get(str);
  // An unknown id is refused like a pack that has a price.
  if (!pack || pack.price) refuse(NOT_FREE);
  if (!isFree(role, str)) refuse(ALREADY_TAKEN);
  award(player, pack.itemId);
  // Counted after the award and before the listeners, which therefore find this pack already
  // included.
  boughtOf(role, pack).count++;
  freePackTaken.tell(role, pack);
});

/**
 * False for unknown packs too. A pack with a negative limit has infinitely many left and stays
 * free.
 */
function isFree(role: Role, id: string): boolean {
  const pack = packs.get(id);
  return !!pack && !pack.price && isReached(role, pack) && leftOf(role, pack) > 0;
}

/**
 * Free packs of other types can be taken, but don't mark the page.
 */
const lists: readonly number[] = [PackList.DAY, PackList.WEEK];
rewardPages.add(Welfare.PACKS, {
  system: 'so_libao',
  waits: (role) => [...packs.values()].some(({ id, type }) => lists.includes(type) && isFree(role, id)),
});
