import { guard } from '../../../src/engine/report.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { grids } from '../../content/maps.ts';
import { Listeners } from '../characters/listeners.ts';
import { on } from '../server/handlers.ts';
import { settlePeriods } from '../server/periods.ts';
import { runGuarded, STEP } from './beings/being.ts';
import { populate } from './beings/inhabitants.ts';
import type { Region } from './region.ts';
import { Visitor, visitors } from './visitors.ts';

/** Regions whose monsters, NPCs and simulated characters have been added. */
const populatedRegions = new WeakSet<Region>();

/** Functions that run with each step of the world, also while no player is online. Each feature can add one. */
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
    if (visitor?.attend(now) && !visitor.standIn) visitor.moves.handleMove(id, move, now);
  });
}

/** Moves the world on by one step. Regions without players stand still. */
export function stepWorld(now: number): void {
  settlePeriods();
  const here: Visitor[] = [];
  for (const visitor of visitors.values())
    runGuarded(visitor, () => {
      if (visitor.attend(now)) here.push(visitor);
    });
  for (const region of new Set(here.map((visitor) => visitor.region))) {
    if (!populatedRegions.has(region) && grids.has(region.mapId)) {
      populatedRegions.add(region);
      populate(region);
    }
    region.step(now);
  }
  clocks.tell(now);
  for (const visitor of here) runGuarded(visitor, () => visitor.sight.refresh(now));
}

setInterval(() => guard('world', () => stepWorld(Date.now())), STEP).unref();
