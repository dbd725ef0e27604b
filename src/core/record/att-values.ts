import { NET_ATT } from './net-att';
import { NetAttConst } from './net-att-const';
import type { AttValue, NetData } from './net-data';

/** An attribute as the server writes it, in the client's units. */
export function readAtt(key: number, value: string | number): string | number {
  if (NetAttConst.AttNotNeed2Str.has(key)) return String(value);
  if (key === NET_ATT.net_speed) return Number(value) / 100;
  if (key === NET_ATT.net_atkSpeed) return Number(value) * 1000;
  return Number(value);
}

/** Haste also makes the animations faster, up to twice as fast. */
export function storeAtt(bag: NetData, key: number, value: AttValue): void {
  bag.setValue(key, value);
  if (key === NET_ATT.net_jiSu) bag.setValue(NET_ATT.net_spine_rate, Math.min(1 + Number(value), 2));
}
