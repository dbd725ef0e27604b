import { Duty } from '../../combat/duty.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import type { Companion } from './companion.ts';
import { distance, healthShare, isBoss, isGuard, isStone, type Scene, targetOf } from './scene.ts';
import { ownOf, shareOf } from './squad.ts';

/**
 * Share by which the health of two paired bosses may differ, as both have to fall together. Near the end, a sixth of
 * the remaining health.
 */
const MAX_HEALTH_GAP = 0.04;
const FINAL_GAP_PART = 6;

/** Returns the monster that a companion attacks. `before`: the companion's target so far. */
export function chooseMonster(self: Companion, scene: Scene, before: Monster | undefined): Monster | undefined {
  const { duty, squad } = self;
  const { foes, now } = scene;
  const here = self.path.positionAt(now);
  const nearest = (some: readonly Monster[]) =>
    some.toSorted(
      (one, other) => distance(here, one.path.positionAt(now)) - distance(here, other.path.positionAt(now)),
    )[0];
  const stay = (some: readonly Monster[]) => (before && some.includes(before) ? before : nearest(some));
  const bosses = foes.filter(isBoss);
  // Companions who heal or whom a boss attacks leave the stones to the others.
  const isBusy = duty === Duty.HEALER || bosses.some((one) => targetOf(one) === self);
  const stone = isBusy ? undefined : ownOf(foes.filter(isStone), squad);
  if (stone) return stone;
  if (duty === Duty.GUARD) {
    const loose = foes.filter((one) => isLoose(one) || isSecondOnGuard(one, self));
    return stay(loose) ?? stay(bosses) ?? stay(foes);
  }
  // Called monsters are killed before the boss.
  const others = shareOf(
    foes.filter((one) => !isBoss(one) && !isStone(one)),
    squad,
  );
  if (bosses.length && others.length) return stay(others);
  if (bosses.length > 1) return squad.of > 1 ? evenOut(bosses, ownOf(bosses, squad)!) : healthier(bosses, before);
  return bosses[0] ?? weakestHeld(scene) ?? stay(foes);
}

/** Whether a monster attacks a character who isn't a guard. */
export const isLoose = (one: Monster): boolean => {
  const victim = targetOf(one);
  return !!victim && !isGuard(victim);
};

/**
 * Whether `one` is the second boss of a pair, and both bosses attack the same guard: another guard should take over.
 */
export const isSecondOnGuard = (one: Monster, self: Character): boolean => {
  const first = isBoss(one) ? one.first : undefined;
  const victim = targetOf(one);
  return !!first && !first.isImmune && !!victim && victim !== self && victim === targetOf(first);
};

function healthier(bosses: readonly Monster[], before: Monster | undefined): Monster {
  const most = bosses.reduce((one, other) => (healthShare(other) > healthShare(one) ? other : one));
  return before && bosses.includes(before) && healthShare(most) < healthShare(before) + MAX_HEALTH_GAP ? before : most;
}

/** Each team attacks another boss of the pair, unless the other boss has clearly more health. */
function evenOut(bosses: readonly Monster[], own: Monster): Monster {
  const most = bosses.reduce((one, other) => (healthShare(other) > healthShare(one) ? other : one));
  return healthShare(most) - healthShare(own) < Math.min(MAX_HEALTH_GAP, healthShare(own) / FINAL_GAP_PART)
    ? own
    : most;
}

/** Returns the weakest of the monsters that a guard holds. */
const weakestHeld = ({ foes }: Scene): Monster | undefined =>
  foes.filter((one) => isGuard(targetOf(one))).toSorted((one, other) => healthShare(one) - healthShare(other))[0];
