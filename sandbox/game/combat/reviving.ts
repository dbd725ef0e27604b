import { MsgId } from '../../../src/net/message-proto.ts';
import { on } from '../server/handlers.ts';
import type { Player } from '../server/player.ts';
import { type PlayedCharacter, playedCharacters } from '../world/played-characters.ts';
import { moveToMap } from '../world/travel/move-to-map.ts';
import { REVIVAL_TYPES } from './death.ts';

/** `type` in message 22 when a player, dead or alive, is stuck and wants to be moved. */
const STUCK_REQUEST = 9;

on(MsgId.C2S_22, (player, { type }) => {
  const visitor = playedCharacters.get(player.role);
  if (!visitor) return { type };
  if (type === STUCK_REQUEST) freeStuckPlayer(player, visitor);
  else if (visitor.isDead) visitor.death.chooseRevival(type, Date.now());
  return { type };
});

/**
 * Moves a stuck player to a free spot. On maps with a refuge for dead players, a dead player still has to wait for the
 * usual time.
 */
function freeStuckPlayer(player: Player, visitor: PlayedCharacter): void {
  const { region, isDead, death } = visitor;
  const refuge = region.revivePlace?.of(visitor);
  if (isDead && refuge) {
    death.chooseRevival(REVIVAL_TYPES.ENTRY, Date.now());
    return;
  }
  moveToMap(player, region.mapId, refuge);
  if (isDead) queueMicrotask(() => visitor.setDead(false));
}
