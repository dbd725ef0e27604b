/*
 * Helpers that feed heads with attributes by readable name; each name is translated to its key
 * through `NET_ATT` before it reaches the bag.
 */
import { NET_ATT } from '../../core/record/net-att';
import { type AttValue, NetData } from '../../core/record/net-data';
import { stage } from '../../engine/game';
import type { HeadBase } from './head-base';

export type Attributes = Partial<Record<keyof typeof NET_ATT, AttValue>>;

export function createNetData(values: Attributes): NetData {
  const bag = new NetData();
  // `Object.entries` types the names as plain strings, hence the cast.
  for (const [name, value] of Object.entries(values)) bag.setValue(NET_ATT[name as keyof Attributes], value);
  return bag;
}

/** Shows a name plate for tests, with these attributes. */
export function showHead<H extends HeadBase>(head: H, values: Attributes): H {
  stage.addChild(head.node);
  head.dataSource = createNetData(values);
  return head;
}

/** Changes an attribute, as an entity does. */
export function changeAttribute(head: HeadBase, name: keyof Attributes, value: AttValue): void {
  // The old value has to be read before `setValue` replaces it, because the head is told both.
  const before = head.data.getValue(NET_ATT[name]);
  head.data.setValue(NET_ATT[name], value);
  head.updateAttValue(NET_ATT[name], value, before);
}
