import { ConfigManager } from '../../core/tables/config-manager';

/** What a button for real money says: "Buy · 5 Dollars". */
export const buyLabel = (price: number, buy = 'Buy'): string => `${buy} · ${ConfigManager.replaceHaiWaiPrice(price)}`;
