import { GameUtils } from '../../core/game-utils';
import { isMoney } from '../../core/record/money';
import { offerMoreCurrency } from '../../ui/currencies/sources';
import type { Cost } from '../../ui/kit/cost';
import { TipsViewType } from '../../ui/tips/tips-const';
import { TipsManager } from '../../ui/tips/tips-manager';
import { getCfgById, itemPicture } from '../model/item-rows';
import { getAllItemCountById } from '../model/owned-items';

export { showNotEnough as tellShort } from '../../ui/currencies/sources';

/** Cost in a currency or an item. Locked items don't count as owned. */
export interface Price extends Cost {
  id: string;
}

export function priceOf(id: string | number, need: number): Price {
  const tempId = `${id}`;
  const have = getAllItemCountById(tempId, false);
  const picture = isMoney(Number(id)) ? { frame: GameUtils.getMoneyImg(id) } : { picture: itemPicture(tempId) };
  return {
    id: tempId,
    ...picture,
    have,
    need,
    onShort: () => offerMoreCurrency(tempId, need),
    onTell: (target) => TipsManager.showTipsDlg({ viewType: TipsViewType.Item, tipsData: { tempId }, target }),
  };
}

/** Text beside the price of a step: the name of what is missing, or else `goal`. */
export function missingOrGoalText(goal: string, prices: readonly Price[]): string {
  const short = prices.find(({ have, need }) => have < need);
  const name = short && getCfgById(short.id)?.name;
  return name ? `Needs ${name}` : goal;
}

/** Costs in several items or currencies. */
export const pricesOfAmounts = (amounts: readonly (readonly [id: string, need: number])[]): Price[] =>
  amounts.map(([id, need]) => priceOf(id, need));
