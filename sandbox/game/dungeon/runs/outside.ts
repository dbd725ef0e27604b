import { isDungeon } from '../../../../src/core/constants/maps.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { characterEvents } from '../../characters/events.ts';
import { startMapOf } from '../../characters/new-role.ts';
import type { Place, Role } from '../../characters/role.ts';
import type { Item } from '../../items/item.ts';
import { players } from '../../server/player.ts';
import { addReason } from '../../server/refusals.ts';
import { playedCharacters } from '../../world/played-characters.ts';
import { arrivalPlace } from '../../world/travel/maps.ts';

const DUNGEON_HAS_CLOSED = addReason(11150, 'The dungeon has closed. You are outside again.');
const CHESTS_WERE_OPENED = addReason(11189, 'The dungeon has closed. What your chests held is in your bag.');

/** Position of each character before entering a dungeon. */
const placesBefore = new WeakMap<Role, Place>();
/** Code of the reason why a player was taken out of a dungeon, until the player has read the reason. */
const pendingReasons = new WeakMap<Role, number>();

export function rememberPlace(role: Role): void {
  if (!isDungeon(role.place.mapId)) placesBefore.set(role, role.place);
}
characterEvents.ticks.add('way out', rememberPlace);

/** Moves a character to another map. The message to the client follows the answer to a running request. */
export function moveTo(role: Role, place: Place): void {
  role.place = place;
  queueMicrotask(() => role.player?.push(MsgId.S2C_37, place));
}

/** Takes a character out of a dungeon, back to the position before. A dead character is revived. */
export function leaveDungeon(role: Role): void {
  const visitor = playedCharacters.get(role);
  if (visitor?.isDead) visitor.setDead(false);
  moveTo(role, { ...(placesBefore.get(role) ?? arrivalPlace(startMapOf(role.race))) });
}

/**
 * Takes a player out of a dungeon that has closed, and tells the player so. `hasChests`: the player's closed chests
 * were opened.
 */
export function removeFromDungeon(role: Role, hasChests: boolean): void {
  leaveDungeon(role);
  pendingReasons.set(role, hasChests ? CHESTS_WERE_OPENED : DUNGEON_HAS_CLOSED);
  if (role.player && players.has(role.player)) queueMicrotask(() => tellReason(role));
}

function tellReason(role: Role): void {
  const code = pendingReasons.get(role);
  pendingReasons.delete(role);
  if (code) role.player?.push(MsgId.S2C_20, { code });
}
characterEvents.becomesReady.add('way out', tellReason);

/** Items from the chests of a dungeon that a player has left. */
const unseenItems = new WeakMap<Role, readonly Item[]>();

/** Shows the player items after arriving outside. The items are already in the player's bags. */
export function showOutside(role: Role, items: readonly Item[]): void {
  if (items.length) unseenItems.set(role, items);
}
characterEvents.ticks.add('finds', (role) => {
  const items = unseenItems.get(role);
  if (items && unseenItems.delete(role)) role.player?.push(MsgId.S2C_202, { items: [...items] });
});
