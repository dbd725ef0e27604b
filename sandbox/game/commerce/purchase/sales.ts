import { Registry } from '../../../../src/core/registry.ts';
import { PackList, type RechargeRow } from '../../../../src/core/tables/packs.ts';
import type { Requests } from '../../../../src/net/message-proto.ts';
import { type PackRow, packs, purchases } from '../../../tables/packs.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf } from '../../growth/account.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';

const UNKNOWN = addReason(11600, 'Nobody sells that.');

/** What somebody wants to buy. */
export interface Sale {
  row: RechargeRow;
  pack?: PackRow;
  /** Of what can be chosen in it. */
  choice: readonly [id: string, subId: string];
}

export function findSale({ intValue, intValue2, strValue, strValue2 }: Omit<Requests[476], 'intValue3'>): Sale {
  const row = purchases.get(`${intValue}`) ?? refuse(UNKNOWN);
  const pack = row.goodId ? [...packs.values()].find(({ goodId }) => goodId === row.goodId) : undefined;
  if (intValue2 && pack?.id !== `${intValue2}`) refuse(UNKNOWN);
  return { row, pack, choice: [strValue, strValue2] };
}

/** What its own feature counts in a book that ends with it, by the pack. */
export const books = new Map<string, (role: Role) => object>();

/** How often the characters of his account have had a pack in its period. Each of them is trained by himself. */
export function boughtOf(role: Role, { id, type, each }: PackRow) {
  const whose = books.get(id)?.(role) ?? (type === PackList.TRAINING ? role : (familyOf(role) ?? role));
  return tallyOf(`pack ${id}`, whose, each);
}

/** How often he can still have it. */
export const leftOf = (role: Role, pack: PackRow): number =>
  pack.limit < 0 ? Number.POSITIVE_INFINITY : Math.max(0, pack.limit - boughtOf(role, pack).count);

/** Whether the pack that it follows is sold out. */
export function isReached(role: Role, { after }: PackRow): boolean {
  const former = packs.get(after ?? '');
  return !former || leftOf(role, former) === 0;
}

/** What its own feature sells only at times, or to some, by the feature's name. */
export const conditions = new Registry<string, (role: Role, sale: Sale) => boolean>();

/** Diamonds and their kin can be had again and again. */
const isListed = ({ goodsType }: RechargeRow): boolean => goodsType > 0;

/** How often he could buy it now. A fund, a pass or a privilege is there once. */
export function onOffer(role: Role, sale: Sale): number {
  const { row, pack } = sale;
  const isForHim = row.showType === 1 || role.record.gm > 0;
  if (!isForHim || conditions.entries().some(([, isOpen]) => !isOpen(role, sale))) return 0;
  if (pack) return isReached(role, pack) ? leftOf(role, pack) : 0;
  return isListed(row) ? Number.POSITIVE_INFINITY : 1;
}
