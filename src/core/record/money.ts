import { NET_ATT } from './net-att';

/**
 * Whether an id belongs to a currency. A currency is an attribute of the player, and an item with the same id stands
 * for it.
 */
export const isMoney = (id: number): boolean => (id > 10000 && id < 12000) || id === NET_ATT.net_guild_gongxian;
