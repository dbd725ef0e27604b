import { ConfigManager } from '../../core/tables/config-manager';

/** Text of a button that costs real money, such as "Buy · 5 Dollars". */
export const buyLabel = (price: number, buy = 'Buy'): string => `${buy} · ${ConfigManager.replaceHaiWaiPrice(price)}`;
