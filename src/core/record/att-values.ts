import { NET_ATT } from './net-att';
import { NetAttConst } from './net-att-const';
import type { AttValue, NetData } from './net-data';

/** Parses an attribute that the server has sent, and converts it to the client's units. */
export function parseAttribute(key: number, value: string | number): string | number {
  if (NetAttConst.AttNotNeed2Str.has(key)) return String(value);
  if (key === NET_ATT.net_speed) return Number(value) / 100;
  if (key === NET_ATT.net_atkSpeed) return Number(value) * 1000;
  return Number(value);
}

/** Stores an attribute. Haste also speeds the animations up, to twice their speed at most. */
export function storeAttribute(bag: NetData, key: number, value: AttValue): void {
  bag.setValue(key, value);
  if (key === NET_ATT.net_jiSu) bag.setValue(NET_ATT.net_spine_rate, Math.min(1 + Number(value), 2));
}
