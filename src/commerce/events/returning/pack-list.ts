import type { Body } from '../../../net/bodies';
import { quotaText } from '../../../ui/offers/limits';
import type { Pack } from '../../../ui/offers/pack-row';
import { packOf } from '../packs/pack-of';
import type { ReturnPackRow } from './tables';

/** Pack with the number of the player's purchases. */
export interface HomePack {
  row: Readonly<ReturnPackRow>;
  bought: number;
  isGone: boolean;
}

const [AVAILABLE, USED_UP] = [1, 2];
const statusOrder: readonly number[] = [3, AVAILABLE, USED_UP];

/**
 * Returns the packs of a list, with those that are used up last. The number of purchases decides that for packs that
 * cost real money, and the server for all others.
 */
export function packsOf(
  rows: readonly Readonly<ReturnPackRow>[],
  gift: Body<'TuanBenGiftResp'>['gift'],
  isReal: boolean,
): HomePack[] {
  return gift
    .flatMap(({ it1, it2, it3: bought }) => {
      const row = rows.find(({ id }) => Number(id) === it1);
      if (!row) return [];
      const status = isReal && bought === row.buyNum ? USED_UP : it2;
      return { row, bought, status, isGone: isReal ? bought >= row.buyNum : it2 !== AVAILABLE };
    })
    .sort(
      (a, b) => statusOrder.indexOf(a.status) - statusOrder.indexOf(b.status) || Number(a.row.id) - Number(b.row.id),
    )
    .map(({ row, bought, isGone }) => ({ row, bought, isGone }));
}

/** Returns a pack in the form in which its list shows it. */
export function homePackOf({ row, bought, isGone }: HomePack): Pack {
  const shown = packOf({ row, bought: isGone ? Math.max(row.buyNum, bought) : bought });
  return { ...shown, quota: quotaText(bought, row.buyNum) };
}
