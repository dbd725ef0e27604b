import type { Body } from '../../../net/bodies';
import { quotaOf } from '../../../ui/offers/limits';
import type { Pack } from '../../../ui/offers/pack-row';
import { packOf } from '../packs/pack-of';
import type { ReturnPackRow } from './tables';

/** A pack as the player finds it. */
export interface HomePack {
  row: Readonly<ReturnPackRow>;
  bought: number;
  isGone: boolean;
}

const [THERE, GONE] = [1, 2];
const order: readonly number[] = [3, THERE, GONE];

/** What is used up comes last. Of those for real money their number decides that, of the others the server. */
export function packsOf(
  rows: readonly Readonly<ReturnPackRow>[],
  gift: Body<'TuanBenGiftResp'>['gift'],
  isReal: boolean,
): HomePack[] {
  return gift
    .flatMap(({ it1, it2, it3: bought }) => {
      const row = rows.find(({ id }) => Number(id) === it1);
      if (!row) return [];
      const status = isReal && bought === row.buyNum ? GONE : it2;
      return { row, bought, status, isGone: isReal ? bought >= row.buyNum : it2 !== THERE };
    })
    .sort((a, b) => order.indexOf(a.status) - order.indexOf(b.status) || Number(a.row.id) - Number(b.row.id))
    .map(({ row, bought, isGone }) => ({ row, bought, isGone }));
}

/** As its list shows it. */
export function homePackOf({ row, bought, isGone }: HomePack): Pack {
  const shown = packOf({ row, bought: isGone ? Math.max(row.buyNum, bought) : bought });
  return { ...shown, quota: quotaOf(bought, row.buyNum) };
}
