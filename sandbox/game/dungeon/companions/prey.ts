import { Duty } from '../../combat/duty.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { distance, health, isBoss, isGuard, type Scene, victimOf } from './scene.ts';

/** By how much more of his health one of two bosses is chosen: they have to fall together. */
const AHEAD = 0.04;

/** Whom somebody strikes. `before`: whom he has struck so far. */
export function choosePrey(
  self: Character,
  duty: number,
  scene: Scene,
  before: Monster | undefined,
): Monster | undefined {
  const { foes, now } = scene;
  const here = self.way.placeAt(now);
  const nearest = (some: readonly Monster[]) =>
    some.toSorted((one, other) => distance(here, one.way.placeAt(now)) - distance(here, other.way.placeAt(now)))[0];
  const stay = (some: readonly Monster[]) => (before && some.includes(before) ? before : nearest(some));
  if (duty === Duty.GUARD) {
    const loose = foes.filter((one) => isLoose(one));
    return stay(loose) ?? stay(foes.filter(isBoss)) ?? stay(foes);
  }
  const bosses = foes.filter(isBoss);
  // Whoever has come to help falls first.
  const others = foes.filter((one) => !isBoss(one));
  if (bosses.length && others.length) return stay(others);
  if (bosses.length > 1) return healthier(bosses, before);
  return bosses[0] ?? guarded(scene) ?? stay(foes);
}

/** It strikes at somebody who can't bear it. */
export const isLoose = (one: Monster): boolean => {
  const victim = victimOf(one);
  return !!victim && !isGuard(victim);
};

function healthier(bosses: readonly Monster[], before: Monster | undefined): Monster {
  const most = bosses.reduce((one, other) => (health(other) > health(one) ? other : one));
  return before && bosses.includes(before) && health(most) < health(before) + AHEAD ? before : most;
}

/** What the guard strikes: whatever minds him and has lost most. */
const guarded = ({ foes }: Scene): Monster | undefined =>
  foes.filter((one) => isGuard(victimOf(one))).toSorted((one, other) => health(one) - health(other))[0];
