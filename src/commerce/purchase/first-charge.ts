import { GlobalData } from '../../core/record/global-data';
import { firstChargeDays, firstChargeTable, type GiftRow, giftTable, PackList } from '../../core/tables/packs';
import { Day } from '../../hud/offers/first-recharge';
import { getEquipConfigById } from '../../items/model/item-rows';
import { fitsVocation } from '../../items/model/wearing';
import type { Exhibit } from '../../ui/kit/showcase/exhibit';
import { thingOnStage } from '../widgets/thing-on-stage';

export interface Tier {
  gift: Readonly<GiftRow>;
  /** By day. */
  goods: GiftRow['itemId'][];
  states: readonly number[];
}

export function tiers(): Tier[] {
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
      return row ? [{ gift, goods: firstChargeDays(row, fits), states }] : [];
    });
}

export const isLit = ({ states }: Tier): boolean => states.includes(Day.CLAIMABLE);

/** Where a day can be claimed, else what nobody has bought yet. */
export function tierToOpen(all: readonly Tier[]): number {
  const ready = all.findIndex(isLit);
  return Math.max(0, ready >= 0 ? ready : all.findIndex(({ states }) => states.includes(Day.UNPAID)));
}

/** The best thing in it, as it moves. Gear says for whom it is: a weapon for beginners is of no use to a veteran. */
export function bestOf({ goods }: Tier): Exhibit {
  const [id = ''] = goods[0]?.[0] ?? [];
  const gear = getEquipConfigById(id);
  const note = gear ? `For your class, Lv ${gear.needLv}` : '';
  return { note, ...thingOnStage(id) };
}
