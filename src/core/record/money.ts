import { NET_ATT } from './net-att';

/** Currencies are attributes of the player, and their items have the attributes' numbers as ids. */
export const isMoney = (id: number): boolean => (id > 10000 && id < 12000) || id === NET_ATT.net_guild_gongxian;
