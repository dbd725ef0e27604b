import { Listeners } from '../../characters/listeners.ts';
import type { Role } from '../../characters/role.ts';
import { guildOf } from '../../social/guilds/guilds.ts';
import { charactersInPlay } from '../../social/simulated-players.ts';
import { worldUpdates } from '../../world/world.ts';
import { isWatchingFight } from '../fights/hidden-results.ts';
import type { DuelGuild } from './duel-guild.ts';

/** Milliseconds between two updates to the same guild, at least. */
const UPDATE_INTERVAL_MS = 2000;

/** Listeners that are called for each online member when something about the guild's duel has changed. */
export const duelUpdates = new Listeners<[role: Role, band: DuelGuild]>();

const changedGuilds = new Set<DuelGuild>();
/** Time of the last update to each guild. */
const updatedAt = new WeakMap<DuelGuild, number>();

export function markChanged(...some: readonly DuelGuild[]): void {
  for (const band of some) changedGuilds.add(band);
}

worldUpdates.add('guild duel news', (now) => {
  for (const band of changedGuilds) {
    if (now < (updatedAt.get(band) ?? 0) + UPDATE_INTERVAL_MS) continue;
    changedGuilds.delete(band);
    updatedAt.set(band, now);
    // Members who are still watching their own fight get no update: the update would give away the result.
    for (const role of charactersInPlay())
      if (guildOf(role) === band.guild && !isWatchingFight(role)) duelUpdates.tell(role, band);
  }
});
