import { GameUtils } from '../../core/game-utils';
import { withCommas } from '../../core/my-utils';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { DateUtils } from '../../core/time/date-utils';
import { DateDisplay } from '../../core/time/time-display';
import { getItemColor, getItemName } from '../../items/model/item-rows';
import type { Trade } from './auction-manager';

const { auction_5, auction_6, auction_13 } = LanguageConst;

/** Keeps each amount and its currency icon on one line. */
const joinAmounts = (text: string): string => text.replaceAll(' <img', '\u00a0<img').replaceAll('/> ', '/>\u00a0');

/** Sentence for a past trade: what was bought or sold, and for how much. */
export function tradeText({ item, sold, list }: Pick<Trade, 'item' | 'sold' | 'list'>): string {
  const tempId = item?.tempId ?? '';
  const piece = [getItemColor(tempId), getItemName(tempId)];
  const money = list.map(({ it1, it2 }) => [GameUtils.getMoneyImg(it1), withCommas(it2)] as const);
  if (sold)
    return joinAmounts(StringUtils.formatStr(money.length > 1 ? auction_6 : auction_13, ...piece, ...money.flat()));
  const [[picture, amount] = ['', '']] = money;
  return joinAmounts(StringUtils.formatStr(auction_5, amount, picture, ...piece));
}

/** Time of day, such as "14:05". */
export const timeOfDay = (ms: number): string => DateUtils.formatTime2Date(ms, DateDisplay.DISPLAY_7);
