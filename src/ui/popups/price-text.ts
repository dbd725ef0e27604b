import { COLOR_CONST } from '../../core/constants/colours';
import { GameUtils } from '../../core/game-utils';
import { HtmlUtils } from '../../core/html-utils';
import { MyUtils } from '../../core/my-utils';
import type { Reward } from '../../core/reward-utils';
import { amountOf, isCoin } from '../currencies/currencies';
import { findItem } from '../rewards/find-item';

/** "12,480 / 50" beside what it is paid in. */
export function priceText({ tempId, count }: Reward): string {
  const have = amountOf(tempId);
  const what = isCoin(tempId) ? HtmlUtils.addImg(GameUtils.getMoneyImg(tempId)) : (findItem(tempId)?.name ?? '');
  const color = have < count ? COLOR_CONST.RED : COLOR_CONST.GREEN;
  return `${what} ${HtmlUtils.addColor(MyUtils.formatNum2(have), color)} / ${MyUtils.formatNum2(count)}`;
}
