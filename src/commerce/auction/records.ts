import { GameUtils } from '../../core/game-utils';
import { withCommas } from '../../core/my-utils';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { DateUtils } from '../../core/time/date-utils';
import { DateDisplay } from '../../core/time/time-display';
import { getItemColor, getItemName } from '../../items/model/item-rows';
import type { Trade } from './auction-manager';

const { auction_5, auction_6, auction_13 } = LanguageConst;

/** No line ends between an amount and its picture. */
const joined = (text: string): string => text.replaceAll(' <img', '\u00a0<img').replaceAll('/> ', '/>\u00a0');

/** What was bought, or sold, and for how much. */
export function sentenceFor({ item, sold, list }: Pick<Trade, 'item' | 'sold' | 'list'>): string {
  const tempId = item?.tempId ?? '';
  const piece = [getItemColor(tempId), getItemName(tempId)];
  const money = list.map(({ it1, it2 }) => [GameUtils.getMoneyImg(it1), withCommas(it2)] as const);
  if (sold) return joined(StringUtils.formatStr(money.length > 1 ? auction_6 : auction_13, ...piece, ...money.flat()));
  const [[picture, amount] = ['', '']] = money;
  return joined(StringUtils.formatStr(auction_5, amount, picture, ...piece));
}

/** "14:05". */
export const hourOf = (ms: number): string => DateUtils.formatTime2Date(ms, DateDisplay.DISPLAY_7);
