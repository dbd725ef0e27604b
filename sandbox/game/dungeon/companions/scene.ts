import { CELL, type Point } from '../../../../src/world/geometry/thing-utils.ts';
import { Boss } from '../../combat/boss/boss.ts';
import { Called } from '../../combat/boss/called.ts';
import { Keystone } from '../../combat/boss/locks.ts';
import type { Danger } from '../../combat/danger.ts';
import { Duty, dutyOf } from '../../combat/duty.ts';
import { type Fighter, isCharacter, isFighter, isMonster } from '../../combat/fighter.ts';
import { foesOf } from '../../combat/sides.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';

/** Pixels: what happens farther away is none of his business. */
const FAR = 20 * CELL;

/** What somebody in a party sees of a fight. */
export interface Scene {
  now: number;
  /** Who fights with one of his own. */
  foes: readonly Monster[];
  /** All who stand on his side, he as well. */
  friends: readonly Character[];
  /** What is about to fall, as far as he has noticed it. */
  dangers: readonly Danger[];
}

export function look(self: Character, dangers: readonly Danger[], now: number): Scene {
  const here = self.way.placeAt(now);
  const isNear = (one: Fighter) => distance(here, one.way.placeAt(now)) <= FAR;
  const foes = foesOf(self, now)
    .filter(isMonster)
    .filter((one) => (isNear(one) || isStone(one)) && isAngry(one) && !one.isImmune);
  const friends = [...self.region.beings].filter(isFighter).filter(isCharacter);
  return { now, foes, friends: friends.filter((one) => !one.isDead), dangers };
}

/** Whoever was called for something has no enemy, and is one all the same; so is a stone that keeps somebody from harm. */
const isAngry = (one: Monster): boolean => one.fight.grudges.size > 0 || one instanceof Called || isStone(one);

/** Whom it minds most. */
export const victimOf = ({ fight }: Monster): Fighter | undefined =>
  [...fight.grudges].reduce<[Fighter?, number?]>((most, one) => (one[1] > (most[1] ?? 0) ? one : most), [])[0];

export const isGuard = (one: Fighter | undefined): boolean =>
  !!one && isCharacter(one) && dutyOf(one.role) === Duty.GUARD;

export const isStone = (one: Monster): one is Keystone => one instanceof Keystone;

export const isBoss = (one: Fighter | undefined): one is Boss => one instanceof Boss;

export const health = ({ hp, maxHp }: Fighter): number => hp / maxHp;

export const distance = (one: Point, other: Point): number => Math.hypot(other.x - one.x, other.y - one.y);
