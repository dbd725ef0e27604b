import { guard } from '../../../src/engine/report.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { grids } from '../../content/maps.ts';
import { Listeners } from '../characters/listeners.ts';
import { on } from '../server/handlers.ts';
import { settlePeriods } from '../server/periods.ts';
import { byItself, STEP } from './beings/being.ts';
import { settle } from './beings/inhabitants.ts';
import type { Region } from './region.ts';
import { Visitor, visitors } from './visitors.ts';

/** Maps whose people are there. */
const settled = new WeakSet<Region>();

/** What goes on whether players are there or not. Each feature that knows something adds it. */
export const clocks = new Listeners<[now: number]>();

on(MsgId.C2S_23, (player) => {
  const { role } = player;
  player.canSee = true;
  if (!visitors.has(role)) visitors.set(role, new Visitor(role));
});

for (const id of [MsgId.C2S_13, MsgId.C2S_14] as const) {
  on(id, ({ role }, move) => {
    const visitor = visitors.get(role);
    const now = Date.now();
    if (visitor?.attend(now) && !visitor.standIn) visitor.steps.hear(id, move, now);
  });
}

/** All that goes on by itself. Where nobody looks, time stands still. */
export function step(now: number): void {
  settlePeriods();
  const here: Visitor[] = [];
  for (const visitor of visitors.values())
    byItself(visitor, () => {
      if (visitor.attend(now)) here.push(visitor);
    });
  for (const region of new Set(here.map((visitor) => visitor.region))) {
    if (!settled.has(region) && grids.has(region.mapId)) {
      settled.add(region);
      settle(region);
    }
    region.step(now);
  }
  clocks.tell(now);
  for (const visitor of here) byItself(visitor, () => visitor.sight.look(now));
}

setInterval(() => guard('world', () => step(Date.now())), STEP).unref();
