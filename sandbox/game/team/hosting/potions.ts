import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import type { GoodsRow } from '../../../../src/items/model/rows.ts';
import { POTION_PRICE } from '../../../tables/afk.ts';
import { goods } from '../../../tables/items.ts';
import { healing } from '../../../tables/potions-and-food.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { rowOf } from '../../items/item.ts';
import { uses } from '../../items/uses.ts';

/** Number of potions that an AFK character buys at a time. */
const POTIONS_PER_PURCHASE = 5;

/** All healing potions, the best first. */
const potions = (): GoodsRow[] =>
  Object.keys(healing)
    .map((id) => rowOf(id) as GoodsRow)
    .filter(({ useCD }) => useCD === 'potion')
    .sort((one, other) => healing[other.tempId]! - healing[one.tempId]!);

/**
 * Lets a character drink the best potion that the character can use. If there is none and `buys` is true, the character
 * first buys some. Returns the cooldown in milliseconds.
 */
export function drinkPotion(role: Role, buys: boolean): number {
  const bags = bagsOf(role);
  const isAtHand = ({ tempId, needLv }: GoodsRow) => needLv <= role.record.lv && bags.count(tempId) > 0;
  if (buys && !potions().some(isAtHand)) buyPotions(role);
  const potion = potions().find(isAtHand);
  if (!potion) return 0;
  bags.change((draft) => {
    draft.take(potion.tempId);
    uses.get(potion.tempId)!(role, draft, 1);
  });
  return potion.useCDPars ?? 0;
}

function buyPotions(role: Role): void {
  const count = Math.min(
    POTIONS_PER_PURCHASE,
    Math.floor(role.netData.getNumber(NET_ATT.net_bind_money) / POTION_PRICE),
  );
  if (!count) return;
  bagsOf(role).change((draft) => {
    draft.spend(role, goods.boundGold, count * POTION_PRICE);
    draft.give(goods.healthPotion, count);
  });
}
