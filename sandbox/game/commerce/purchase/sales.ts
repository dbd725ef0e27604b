import { Registry } from '../../../../src/core/registry.ts';
import { PackList, type RechargeRow } from '../../../../src/core/tables/packs.ts';
import type { Requests } from '../../../../src/net/message-proto.ts';
import { type PackRow, packs, purchases } from '../../../tables/packs.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';

const UNKNOWN = addReason(11600, 'Nobody sells that.');

/** Something that a player wants to buy for real money. */
export interface Sale {
  row: RechargeRow;
  pack?: PackRow;
  /** Ids of what the player has chosen in the pack. */
  choice: readonly [id: string, subId: string];
}

export function findSale({ intValue, intValue2, strValue, strValue2 }: Omit<Requests[476], 'intValue3'>): Sale {
  const row = purchases.get(`${intValue}`) ?? refuse(UNKNOWN);
  const pack = row.goodId ? [...packs.values()].find(({ goodId }) => goodId === row.goodId) : undefined;
  if (intValue2 && pack?.id !== `${intValue2}`) refuse(UNKNOWN);
  return { row, pack, choice: [strValue, strValue2] };
}

/**
 * Functions by pack that return the object for which purchases are counted, where this isn't the account. With a new
 * object, such as the next event, the count begins again.
 */
export const purchaseOwners = new Map<string, (role: Role) => object>();

/**
 * Tally of a pack's purchases in the current period, for the whole account. Training packs are counted for each
 * character.
 */
export function boughtOf(role: Role, { id, type, each }: PackRow) {
  const whose = purchaseOwners.get(id)?.(role) ?? (type === PackList.TRAINING ? role : (familyOf(role) ?? role));
  return tallyOf(`pack ${id}`, whose, each);
}

/** How often the account can still buy the pack. */
export const leftOf = (role: Role, pack: PackRow): number =>
  pack.limit < 0 ? Number.POSITIVE_INFINITY : Math.max(0, pack.limit - boughtOf(role, pack).count);

/** Whether the pack can be bought, because the pack before it is sold out. */
export function isReached(role: Role, { after }: PackRow): boolean {
  const former = packs.get(after ?? '');
  return !former || leftOf(role, former) === 0;
}

/** Functions by feature that tell whether something is for sale to this character now. */
export const saleConditions = new Registry<string, (role: Role, sale: Sale) => boolean>();

/** Whether the purchase can be repeated without limit, as for diamonds. */
const isRepeatable = ({ goodsType }: RechargeRow): boolean => goodsType > 0;

/** How often the player could buy this now. Funds, passes and privileges can be bought once. */
export function purchasesLeft(role: Role, sale: Sale): number {
  const { row, pack } = sale;
  const isForHim = row.showType === 1 || role.record.gm > 0;
  if (!isForHim || saleConditions.entries().some(([, isOpen]) => !isOpen(role, sale))) return 0;
  if (pack) return isReached(role, pack) ? leftOf(role, pack) : 0;
  return isRepeatable(row) ? Number.POSITIVE_INFINITY : 1;
}
