import { GlobalData } from '../../core/record/global-data';
import { firstChargeTable, firstTopUpItems, type GiftRow, giftTable, PackList } from '../../core/tables/packs';
import { GiftDayState } from '../../hud/offers/first-recharge';
import { getEquipConfigById } from '../../items/model/item-rows';
import { fitsVocation } from '../../items/model/wearing';
import type { Exhibit } from '../../ui/kit/showcase/exhibit';
import { exhibitOfItem } from '../widgets/item-exhibit';

/** One of the first top-up gifts, with its items and their states for each day. */
export interface FirstChargeTier {
  gift: Readonly<GiftRow>;
  /** Items by day. */
  goods: GiftRow['itemId'][];
  states: readonly number[];
}

export function firstChargeTiers(): FirstChargeTier[] {
  const { shouChongStatus = [], vocation } = GlobalData.playerData;
  const fits = (gearId: string) => {
    const row = getEquipConfigById(gearId);
    return !!row && fitsVocation({ row }, vocation);
  };
  return giftTable
    .all()
    .filter(({ type }) => Number(type) === PackList.FIRST_CHARGE)
    .flatMap((gift) => {
      const row = firstChargeTable.get(gift.id);
      const states = shouChongStatus.find(({ str }) => str === `${gift.id}`)?.ints ?? [];
      return row ? [{ gift, goods: firstTopUpItems(row, fits), states }] : [];
    });
}

export const canClaimTier = ({ states }: FirstChargeTier): boolean => states.includes(GiftDayState.CLAIMABLE);

/** Index of the first gift that can be claimed, else of the first one that isn't bought yet. */
export function defaultTier(all: readonly FirstChargeTier[]): number {
  const ready = all.findIndex(canClaimTier);
  return Math.max(0, ready >= 0 ? ready : all.findIndex(({ states }) => states.includes(GiftDayState.UNPAID)));
}

/**
 * Best item of a gift, with its model. Gear says for which class and level it is, as a weapon for beginners is of no
 * use to experienced players.
 */
export function bestItem({ goods }: FirstChargeTier): Exhibit {
  const [id = ''] = goods[0]?.[0] ?? [];
  const gear = getEquipConfigById(id);
  const note = gear ? `For your class, Lv ${gear.needLv}` : '';
  return { note, ...exhibitOfItem(id) };
}
