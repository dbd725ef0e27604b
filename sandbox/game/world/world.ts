import { guard } from '../../../src/engine/report.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { grids } from '../../content/maps.ts';
import { Listeners } from '../characters/listeners.ts';
import { on } from '../server/handlers.ts';
import { settlePeriods } from '../server/periods.ts';
import { runGuarded, WORLD_STEP_MS } from './beings/being.ts';
import { populate } from './beings/inhabitants.ts';
import { PlayedCharacter, playedCharacters } from './played-characters.ts';
import type { Region } from './region.ts';

/** Regions to which monsters, NPCs and simulated characters were already added. */
const populatedRegions = new WeakSet<Region>();

/** Listeners that are called at each step of the world, also while no player is online. Each feature can add one. */
export const worldUpdates = new Listeners<[now: number]>();

on(MsgId.C2S_23, (player) => {
  const { role } = player;
  player.showsCharacter = true;
  if (!playedCharacters.has(role)) playedCharacters.set(role, new PlayedCharacter(role));
});

for (const id of [MsgId.C2S_13, MsgId.C2S_14] as const) {
  on(id, ({ role }, move) => {
    const visitor = playedCharacters.get(role);
    const now = Date.now();
    if (visitor?.syncWithPlayer(now) && !visitor.standIn) visitor.moves.handleMove(id, move, now);
  });
}

/** Runs one step of the world. Regions without players stand still. */
export function stepWorld(now: number): void {
  settlePeriods();
  const here: PlayedCharacter[] = [];
  for (const visitor of playedCharacters.values())
    runGuarded(visitor, () => {
      if (visitor.syncWithPlayer(now)) here.push(visitor);
    });
  for (const region of new Set(here.map((visitor) => visitor.region))) {
    if (!populatedRegions.has(region) && grids.has(region.mapId)) {
      populatedRegions.add(region);
      populate(region);
    }
    region.step(now);
  }
  worldUpdates.tell(now);
  for (const visitor of here) runGuarded(visitor, () => visitor.view.refresh(now));
}

setInterval(() => guard('world', () => stepWorld(Date.now())), WORLD_STEP_MS).unref();
