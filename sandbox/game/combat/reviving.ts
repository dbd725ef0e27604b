import { MsgId } from '../../../src/net/message-proto.ts';
import { on } from '../server/handlers.ts';
import type { Player } from '../server/player.ts';
import { rescue } from '../world/travel/rescue.ts';
import { type Visitor, visitors } from '../world/visitors.ts';
import { REVIVAL } from './death.ts';

/** Why somebody wants to be revived who is stuck, dead or alive. */
const STUCK = 9;

on(MsgId.C2S_22, (player, { type }) => {
  const visitor = visitors.get(player.role);
  if (!visitor) return { type };
  if (type === STUCK) free(player, visitor);
  else if (visitor.isDead) visitor.death.choose(type, Date.now());
  return { type };
});

/** Where the fallen have a refuge, they wait for their time. */
function free(player: Player, visitor: Visitor): void {
  const { region, isDead, death } = visitor;
  const refuge = region.refuge?.of(visitor);
  if (isDead && refuge) {
    death.choose(REVIVAL.ENTRY, Date.now());
    return;
  }
  rescue(player, region.mapId, refuge);
  if (isDead) queueMicrotask(() => visitor.setDead(false));
}
