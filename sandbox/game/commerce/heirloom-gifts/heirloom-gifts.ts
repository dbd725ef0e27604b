/*
 * Keeps packs with an heirloom off sale for characters who have it already, and hands the heirloom
 * over when such a pack is bought or taken for free.
 */
import { heirloomGifts } from '../../../tables/heirloom-gifts.ts';
import type { Role } from '../../characters/role.ts';
import { giveHeirloom, hasHeirloom } from '../../growth/heirlooms.ts';
import { sold } from '../purchase/orders.ts';
import { saleConditions } from '../purchase/sales.ts';
import { freePackTaken } from '../welfare/packs.ts';

/**
 * Undefined without a pack or for a pack without an heirloom, which leaves other sales unaffected.
 */
const heirloomIn = (pack?: { id: string }) => heirloomGifts.find(({ id }) => id === pack?.id)?.heirloom;

saleConditions.add('heirlooms', (role, { pack }) => {
  const heirloom = heirloomIn(pack);
  return !heirloom || !hasHeirloom(role, heirloom);
});

const giveHeirloomOfPack = (role: Role, pack?: { id: string }): void => {
  const heirloom = heirloomIn(pack);
  if (heirloom) giveHeirloom(role, heirloom);
};
sold.add('heirlooms', (role, { pack }) => giveHeirloomOfPack(role, pack));
freePackTaken.add('heirlooms', giveHeirloomOfPack);
