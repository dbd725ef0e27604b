import { COST_MONEY_TYPE } from '../../core/constants/codes';
import { COLOR_CONST } from '../../core/constants/colours';
import { GameUtils } from '../../core/game-utils';
import { HtmlUtils } from '../../core/html-utils';
import { MyUtils } from '../../core/my-utils';
import type { Reward } from '../../core/reward-utils';
import { services } from '../../core/services';
import { findItem } from '../rewards/find-item';

const coins: readonly number[] = Object.values(COST_MONEY_TYPE);

/** "12,480 / 50" beside what it is paid in. */
export function priceText({ tempId, count }: Reward): string {
  const isMoney = coins.includes(Number(tempId));
  const have = isMoney ? GameUtils.getOwnerMoney(tempId) : services.getAllItemCountById(tempId);
  const what = isMoney ? HtmlUtils.addImg(GameUtils.getMoneyImg(tempId)) : (findItem(tempId)?.name ?? '');
  const color = have < count ? COLOR_CONST.RED : COLOR_CONST.GREEN;
  return `${what} ${HtmlUtils.addColor(MyUtils.formatNum2(have), color)} / ${MyUtils.formatNum2(count)}`;
}
