/*
 * Builds the markup of a price line, in which the owned amount is coloured by whether it covers
 * the price. Currencies and items share the same lookup of the owned amount and differ only in how
 * the price is drawn.
 */
import { COLOR_CONST } from '../../core/constants/colours';
import { GameUtils } from '../../core/game-utils';
import { HtmlUtils } from '../../core/html-utils';
import { MyUtils } from '../../core/my-utils';
import type { Reward } from '../../core/reward-utils';
import { isCoin, ownedAmount } from '../currencies/currencies';
import { findItem } from '../rewards/find-item';

/** Returns "Cost: 50 · you have 12,480", with the picture of a currency or the name of an item. */
export function priceText({ tempId, count }: Reward): string {
  const have = ownedAmount(tempId);
  const need = MyUtils.formatNum2(count);
  const price = isCoin(tempId)
    ? `${HtmlUtils.addImg(GameUtils.getMoneyImg(tempId))} ${need}`
    : `${findItem(tempId)?.name ?? ''} ×${need}`;
  // An amount equal to the price is green, in line with the check that enables the confirm button
  // in CommonPopDlg.
  const color = have < count ? COLOR_CONST.RED : COLOR_CONST.GREEN;
  return `Cost: ${price} · you have ${HtmlUtils.addColor(MyUtils.formatNum2(have), color)}`;
}
