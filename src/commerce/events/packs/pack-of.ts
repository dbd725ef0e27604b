import { StringUtils } from '../../../core/string-utils';
import { ConfigManager } from '../../../core/tables/config-manager';
import { LanguageConst } from '../../../core/texts/language-const';
import type { Pack } from '../../../ui/offers/pack-row';
import type { FeastPackRow, OfferRow } from '../tables';

const [left, none] = ['#2eef15', '#FF5A75'];

export const quotaOf = (bought: number, most: number): string =>
  most < 0
    ? ''
    : StringUtils.formatStr(LanguageConst.txt_8, most > bought ? left : none, Math.max(0, most - bought), most);

interface Bought {
  row: Readonly<OfferRow & Partial<FeastPackRow>>;
  bought: number;
}

/** An offer as its list shows it. */
export function packOf({ row, bought }: Bought): Pack {
  const { id, describe: name = '', awards: items, currPrice, oldPrice, moneyType: money, buyNum: limit, giftId } = row;
  const pack = { id, name, items, limit, bought, quota: currPrice ? quotaOf(bought, limit) : '' };
  if (!currPrice) return pack;
  if (!giftId) return { ...pack, money, price: `${currPrice}`, formerPrice: oldPrice ? `${oldPrice}` : undefined };
  const write = ConfigManager.replaceHaiWaiPrice;
  return {
    ...pack,
    price: write(currPrice),
    formerPrice: oldPrice ? write(oldPrice) : undefined,
    formerText: 'Original:',
  };
}
