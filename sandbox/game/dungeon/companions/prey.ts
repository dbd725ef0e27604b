import { Duty } from '../../combat/duty.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import type { Companion } from './companion.ts';
import { distance, health, isBoss, isGuard, isStone, type Scene, victimOf } from './scene.ts';
import { ownOf, shareOf } from './squad.ts';

/** By how much more of his health one of two bosses is chosen: they have to fall together. */
const AHEAD = 0.04;
const FINISH = 6;

/** Whom somebody strikes. `before`: whom he has struck so far. */
export function choosePrey(self: Companion, scene: Scene, before: Monster | undefined): Monster | undefined {
  const { duty, squad } = self;
  const { foes, now } = scene;
  const here = self.way.placeAt(now);
  const nearest = (some: readonly Monster[]) =>
    some.toSorted((one, other) => distance(here, one.way.placeAt(now)) - distance(here, other.way.placeAt(now)))[0];
  const stay = (some: readonly Monster[]) => (before && some.includes(before) ? before : nearest(some));
  const bosses = foes.filter(isBoss);
  // Whoever has to do with the boss himself, or with those who have, leaves the stones to the others.
  const isBusy = duty === Duty.HEALER || bosses.some((one) => victimOf(one) === self);
  const stone = isBusy ? undefined : ownOf(foes.filter(isStone), squad);
  if (stone) return stone;
  if (duty === Duty.GUARD) {
    const loose = foes.filter((one) => isLoose(one) || isTooMuch(one, self));
    return stay(loose) ?? stay(bosses) ?? stay(foes);
  }
  // Whoever has come to help falls first.
  const others = shareOf(
    foes.filter((one) => !isBoss(one) && !isStone(one)),
    squad,
  );
  if (bosses.length && others.length) return stay(others);
  if (bosses.length > 1) return squad.of > 1 ? evenOut(bosses, ownOf(bosses, squad)!) : healthier(bosses, before);
  return bosses[0] ?? guarded(scene) ?? stay(foes);
}

/** It strikes at somebody who can't bear it. */
export const isLoose = (one: Monster): boolean => {
  const victim = victimOf(one);
  return !!victim && !isGuard(victim);
};

/** The second of two, when both mind the same guard, and it isn't he himself. */
export const isTooMuch = (one: Monster, self: Character): boolean => {
  const first = isBoss(one) ? one.first : undefined;
  const victim = victimOf(one);
  return !!first && !first.isImmune && !!victim && victim !== self && victim === victimOf(first);
};

function healthier(bosses: readonly Monster[], before: Monster | undefined): Monster {
  const most = bosses.reduce((one, other) => (health(other) > health(one) ? other : one));
  return before && bosses.includes(before) && health(most) < health(before) + AHEAD ? before : most;
}

/** Each team has its own of the two; the nearer they are to their end, the less may be between them. */
function evenOut(bosses: readonly Monster[], own: Monster): Monster {
  const most = bosses.reduce((one, other) => (health(other) > health(one) ? other : one));
  return health(most) - health(own) < Math.min(AHEAD, health(own) / FINISH) ? own : most;
}

/** What the guard strikes: whatever minds him and has lost most. */
const guarded = ({ foes }: Scene): Monster | undefined =>
  foes.filter((one) => isGuard(victimOf(one))).toSorted((one, other) => health(one) - health(other))[0];
