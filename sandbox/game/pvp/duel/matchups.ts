import { playersOf } from '../../social/guilds/guild-chat.ts';
import type { DuelGuild } from './duel-guild.ts';
import { allDuelGuilds } from './duel-guilds.ts';

/** Opponents and byes for the next battle that were set by GM commands. */
export const matchupsByCommand = { byes: new Set<DuelGuild>(), foes: new Map<DuelGuild, DuelGuild>() };

export function startBattleBetween(one: DuelGuild, other: DuelGuild): void {
  one.startBattle(other);
  other.startBattle(one);
}

export const giveBye = (band: DuelGuild): void => band.startBattle(undefined);

/** Returns the guild with the most similar rank points, but not the previous opponent if there is another guild. */
function findFoe(band: DuelGuild, others: readonly DuelGuild[]): DuelGuild {
  const near = others.toSorted((a, b) => Math.abs(a.points - band.points) - Math.abs(b.points - band.points));
  return near.find((one) => one !== band.lastFoe) ?? near[0]!;
}

/** Pairs all guilds that have enough members. */
export function pairGuilds(): void {
  const free = allDuelGuilds().filter(({ isReady }) => isReady);
  const take = (band: DuelGuild) => free.splice(free.indexOf(band), 1);
  for (const band of matchupsByCommand.byes) if (free.includes(band)) giveBye(take(band)[0]!);
  for (const [one, other] of matchupsByCommand.foes) {
    if (!free.includes(one) || !free.includes(other)) continue;
    startBattleBetween(one, other);
    take(one);
    take(other);
  }
  matchupsByCommand.byes.clear();
  matchupsByCommand.foes.clear();
  free.sort((a, b) => b.points - a.points);
  // Gives the bye to a guild without real players, if possible.
  if (free.length % 2) giveBye(take(free.findLast(({ guild }) => !playersOf(guild).length) ?? free.at(-1)!)[0]!);
  while (free.length) {
    const [band] = free.splice(0, 1) as [DuelGuild];
    const foe = findFoe(band, free);
    take(foe);
    startBattleBetween(band, foe);
  }
}
