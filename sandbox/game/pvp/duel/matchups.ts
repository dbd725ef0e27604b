import { playersOf } from '../../social/guilds/gossip.ts';
import type { Band } from './band.ts';
import { bands } from './bands.ts';

/** What orders have said about the next pairs. */
export const wishes = { byes: new Set<Band>(), foes: new Map<Band, Band>() };

export function pair(one: Band, other: Band): void {
  one.meet(other);
  other.meet(one);
}

/** Nobody is left for it. */
export const rest = (band: Band): void => band.meet(undefined);

/** The nearest by rank points, but not the last one again if there is another. */
function findFoe(band: Band, others: readonly Band[]): Band {
  const near = others.toSorted((a, b) => Math.abs(a.points - band.points) - Math.abs(b.points - band.points));
  return near.find((one) => one !== band.lastFoe) ?? near[0]!;
}

/** All guilds that have found enough members. */
export function match(): void {
  const free = bands().filter(({ isReady }) => isReady);
  const take = (band: Band) => free.splice(free.indexOf(band), 1);
  for (const band of wishes.byes) if (free.includes(band)) rest(take(band)[0]!);
  for (const [one, other] of wishes.foes) {
    if (!free.includes(one) || !free.includes(other)) continue;
    pair(one, other);
    take(one);
    take(other);
  }
  wishes.byes.clear();
  wishes.foes.clear();
  free.sort((a, b) => b.points - a.points);
  // Who plays wants to fight.
  if (free.length % 2) rest(take(free.findLast(({ guild }) => !playersOf(guild).length) ?? free.at(-1)!)[0]!);
  while (free.length) {
    const [band] = free.splice(0, 1) as [Band];
    const foe = findFoe(band, free);
    take(foe);
    pair(band, foe);
  }
}
