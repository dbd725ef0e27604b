import { CELL_SIZE, type Point } from '../../../../src/world/geometry/thing-utils.ts';
import { Boss } from '../../combat/boss/boss.ts';
import { Called } from '../../combat/boss/called.ts';
import { Keystone } from '../../combat/boss/locks.ts';
import type { Danger } from '../../combat/danger.ts';
import { Duty, dutyOf } from '../../combat/duty.ts';
import { type Fighter, isCharacter, isFighter, isMonster } from '../../combat/fighter.ts';
import { foesOf } from '../../combat/sides.ts';
import type { Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';

/** Pixels beyond which a companion ignores a fight. */
const MAX_PIXELS = 20 * CELL_SIZE;

/** State of a fight as a companion sees it. */
export interface Scene {
  now: number;
  /** Monsters that take part in the fight. */
  foes: readonly Monster[];
  /** Living characters on the companion's side, including the companion. */
  friends: readonly Character[];
  /** Dangerous areas that the companion has noticed. */
  dangers: readonly Danger[];
}

export function observeFight(self: Character, dangers: readonly Danger[], now: number): Scene {
  const here = self.path.positionAt(now);
  const isNear = (one: Fighter) => distance(here, one.path.positionAt(now)) <= MAX_PIXELS;
  const foes = foesOf(self, now)
    .filter(isMonster)
    .filter((one) => (isNear(one) || isStone(one)) && isInFight(one) && !one.isImmune);
  const friends = [...self.region.beings].filter(isFighter).filter(isCharacter);
  return { now, foes, friends: friends.filter((one) => !one.isDead), dangers };
}

/** Whether a monster takes part in the fight. Called monsters and stones do, even without an enemy. */
const isInFight = (one: Monster): boolean => one.fight.grudges.size > 0 || one instanceof Called || isStone(one);

/** The enemy whom a monster attacks. */
export const targetOf = ({ fight }: Monster): Fighter | undefined =>
  [...fight.grudges].reduce<[Fighter?, number?]>((most, one) => (one[1] > (most[1] ?? 0) ? one : most), [])[0];

export const isGuard = (one: Fighter | undefined): boolean =>
  !!one && isCharacter(one) && dutyOf(one.role) === Duty.GUARD;

export const isStone = (one: Monster): one is Keystone => one instanceof Keystone;

export const isBoss = (one: Fighter | undefined): one is Boss => one instanceof Boss;

export const healthShare = ({ hp, maxHp }: Fighter): number => hp / maxHp;

export const distance = (one: Point, other: Point): number => Math.hypot(other.x - one.x, other.y - one.y);
