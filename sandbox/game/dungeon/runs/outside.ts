import { isDungeon } from '../../../../src/core/constants/maps.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { moments } from '../../characters/moments.ts';
import { homeOf } from '../../characters/new-role.ts';
import type { Place, Role } from '../../characters/role.ts';
import type { Item } from '../../items/goods.ts';
import { players } from '../../server/player.ts';
import { addReason } from '../../server/refusals.ts';
import { placeOn } from '../../world/travel/maps.ts';
import { visitors } from '../../world/visitors.ts';

const CLOSED = addReason(11150, 'The dungeon has closed. You are outside again.');
const BROUGHT = addReason(11189, 'The dungeon has closed. What your chests held is in your bag.');

/** Where somebody was before he went to a place where he is by himself. */
const outside = new WeakMap<Role, Place>();
/** Who has still to be told why he isn't there any more, and how. */
const astonished = new WeakMap<Role, number>();

export function rememberPlace(role: Role): void {
  if (!isDungeon(role.place.mapId)) outside.set(role, role.place);
}
moments.lives.add('way out', rememberPlace);

/** True at once, but he hears of it only after the answer that he waits for. */
export function bring(role: Role, place: Place): void {
  role.place = place;
  queueMicrotask(() => role.player?.push(MsgId.S2C_37, place));
}

/** Back to where he came from, and on his feet. */
export function leadOut(role: Role): void {
  const visitor = visitors.get(role);
  if (visitor?.isDead) visitor.setDead(false);
  bring(role, { ...(outside.get(role) ?? placeOn(homeOf(role.race))) });
}

/** The same for somebody who hasn't asked for it. Chests that he had left closed may have been opened for him. */
export function turnOut(role: Role, hasChests: boolean): void {
  leadOut(role);
  astonished.set(role, hasChests ? BROUGHT : CLOSED);
  if (role.player && players.has(role.player)) queueMicrotask(() => explain(role));
}

function explain(role: Role): void {
  const code = astonished.get(role);
  astonished.delete(role);
  if (code) role.player?.push(MsgId.S2C_20, { code });
}
moments.isReady.add('way out', explain);

/** Of a place that somebody has left: what was in its chests. */
const unseen = new WeakMap<Role, readonly Item[]>();

/** He has it already, and sees it when he has arrived. */
export function showOutside(role: Role, items: readonly Item[]): void {
  if (items.length) unseen.set(role, items);
}
moments.lives.add('finds', (role) => {
  const items = unseen.get(role);
  if (items && unseen.delete(role)) role.player?.push(MsgId.S2C_202, { items: [...items] });
});
