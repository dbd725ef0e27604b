import { MsgId } from '../../../src/net/message-proto.ts';
import { on } from '../server/handlers.ts';
import { rescue } from '../world/travel/rescue.ts';
import { visitors } from '../world/visitors.ts';

/** Why somebody wants to be revived who is stuck, dead or alive. */
const STUCK = 9;

on(MsgId.C2S_22, (player, { type }) => {
  const visitor = visitors.get(player.role);
  if (!visitor) return { type };
  if (type === STUCK) {
    rescue(player, visitor.region.mapId);
    if (visitor.isDead) queueMicrotask(() => visitor.setDead(false));
  } else if (visitor.isDead) visitor.death.choose(type, Date.now());
  return { type };
});
