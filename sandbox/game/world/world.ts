import { MsgId } from '../../../src/net/message-proto.ts';
import { grids } from '../../content/maps.ts';
import { on } from '../server/handlers.ts';
import { STEP } from './beings/being.ts';
import { settle } from './beings/inhabitants.ts';
import type { Region } from './region.ts';
import { Visitor, visitors } from './visitors.ts';

/** Maps whose people are there. */
const settled = new Set<Region>();

on(MsgId.C2S_23, (player) => {
  const { role } = player;
  player.canSee = true;
  if (!visitors.has(role)) visitors.set(role, new Visitor(role));
});

for (const id of [MsgId.C2S_13, MsgId.C2S_14] as const) {
  on(id, ({ role }, move) => {
    const visitor = visitors.get(role);
    const now = Date.now();
    if (visitor?.attend(now)) visitor.steps.hear(id, move, now);
  });
}

/** All that goes on by itself. Where nobody looks, time stands still. */
export function step(now: number): void {
  const here = [...visitors.values()].filter((visitor) => visitor.attend(now));
  for (const region of new Set(here.map((visitor) => visitor.region))) {
    if (!settled.has(region) && grids.has(region.mapId)) {
      settled.add(region);
      settle(region);
    }
    region.step(now);
  }
  for (const { sight } of here) sight.look(now);
}

setInterval(() => {
  try {
    step(Date.now());
  } catch (error) {
    console.error('The world stumbles:', error);
  }
}, STEP).unref();
