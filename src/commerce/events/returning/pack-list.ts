import { StringUtils } from '../../../core/string-utils';
import { ConfigManager } from '../../../core/tables/config-manager';
import { LanguageConst } from '../../../core/texts/language-const';
import type { Body } from '../../../net/bodies';
import type { Pack } from '../../../ui/offers/pack-row';
import type { ReturnPackRow } from './tables';

/** A pack as the player finds it. */
export interface HomePack {
  row: Readonly<ReturnPackRow>;
  bought: number;
  isGone: boolean;
}

const [THERE, GONE] = [1, 2];
const [left, none] = ['#2eef15', '#FF5A75'];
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
export function packOf({ row, bought, isGone }: HomePack, isReal: boolean): Pack {
  const { id, describe: name, awards: items, currPrice, buyNum: limit, moneyType } = row;
  const rest = Math.max(0, limit - bought);
  return {
    id: `${id}`,
    name,
    items,
    limit,
    bought: isGone ? Math.max(limit, bought) : bought,
    quota: StringUtils.formatStr(LanguageConst.txt_8, rest ? left : none, rest, limit),
    price: currPrice ? (isReal ? ConfigManager.replaceHaiWaiPrice(currPrice) : `${currPrice}`) : undefined,
    money: isReal ? undefined : moneyType,
  };
}
