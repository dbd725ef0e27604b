import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { HIT_DELAY_MS, NO_SHAPE, withLargerArea } from '../../../tables/boss-skills.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { applySkill } from '../apply-skill.ts';
import type { Danger } from '../danger.ts';
import type { Fighter } from '../fighter.ts';
import { reportCast } from '../report-cast.ts';
import { foesOf } from '../sides.ts';
import { areaOf } from '../targets.ts';
import type { Spell } from '../temper.ts';

const { StartSing, EndSing, InterSing } = SkillStatus;

/** Target and direction of an attack, and the point where the attack lands. */
interface Aim {
  target: Fighter;
  dir: number;
  release: Point;
}

interface LandingOptions {
  /** Additions to the attack's `Danger`, which simulated players use to avoid the area. */
  danger?: Partial<Danger>;
  /** Hits the fighters who stand in the area; by default with the skill itself. */
  strike?: (inside: readonly Fighter[], at: number) => ReturnType<typeof applySkill>;
  onLand?: (place: Point, at: number) => void;
}

/** Attack on areas that players are warned of: a player who leaves the area in time isn't hit. */
export function warnedAttack(
  monster: Monster,
  row: SkillDataRow,
  targets: Fighter | readonly Fighter[],
  now: number,
  onLand?: LandingOptions['onLand'],
): Spell {
  const from = monster.path.positionAt(now);
  const aims = [targets].flat().map((target): Aim => {
    const to = target.path.positionAt(now);
    const dir = ThingUtils.getPixesPosDir(from.x, from.y, to.x, to.y);
    return { target, dir, release: row.releaseRule === 1 ? to : from };
  });
  return warnedAttackAt(monster, row, aims, now, { onLand });
}

/** Same as `warnedAttack`, for points that the caller has chosen. */
export function warnedAttackAt(
  monster: Monster,
  skill: SkillDataRow,
  aims: readonly Aim[],
  now: number,
  { danger: more, strike: hit, onLand }: LandingOptions = {},
): Spell {
  const { dangers, affixes } = monster.region;
  const row = affixes.has('shadows') ? withLargerArea(skill) : skill;
  const { castingTime } = row;
  const due = now + castingTime + HIT_DELAY_MS;
  const blows = aims.map(({ target, ...aim }) => {
    const danger: Danger = { from: monster, due, isInside: areaOf(row, aim.release, aim.dir), ...more };
    const tell = (status: number, hits: ReturnType<typeof applySkill>, at: number) =>
      reportCast({ caster: monster, row, status, castingTime, target, hits, aim, now: at });
    tell(StartSing, [], now);
    // Attacks without a shape hit the whole room: there is no area to avoid.
    if (row.monsterSkillType !== NO_SHAPE) dangers.add(danger);
    return { danger, tell, place: aim.release };
  });
  const most = Number(row.mainAttrScopePars[4]?.[0]);
  const strikeAll = (inside: readonly Fighter[], at: number) =>
    applySkill({ caster: monster, row, targets: inside.slice(0, most), now: at });
  return (at, isBroken) => {
    if (!isBroken && at < due) return true;
    for (const { danger } of blows) dangers.delete(danger);
    if (isBroken) return false;
    const struck = new Set<Fighter>();
    for (const { danger, tell, place } of blows) {
      const inside = foesOf(monster, at).filter((one) => !struck.has(one) && danger.isInside(one.path.positionAt(due)));
      for (const one of inside) struck.add(one);
      tell(EndSing, (hit ?? strikeAll)(inside, at), at);
      onLand?.(place, at);
    }
    return false;
  };
}

/** Cast without a target area. `onEnd` is called when nothing has interrupted it. */
export function castWithoutArea(
  monster: Monster,
  row: SkillDataRow,
  target: Fighter,
  now: number,
  onEnd: (at: number) => void,
) {
  const { castingTime } = row;
  const tell = (status: number, at: number) =>
    reportCast({ caster: monster, row, status, castingTime, target, hits: [], now: at });
  tell(StartSing, now);
  return (at: number, isBroken: boolean): boolean => {
    if (isBroken || at < now + castingTime) return !isBroken;
    tell(EndSing, at);
    onEnd(at);
    return false;
  };
}

/** Channelled attack that hits the target and others in reach at intervals. */
export function channel(monster: Monster, row: SkillDataRow, target: Fighter, now: number): Spell {
  const { castingTime, interval, mainAttrScopePars: pars } = row;
  const isInside = areaOf(row, monster.path.positionAt(now), 0);
  const others = foesOf(monster, now).filter((one) => one !== target && isInside(one.path.positionAt(now)));
  const targets = [target, ...others].slice(0, Number(pars[4]?.[0]));
  const hit = (status: number, at: number) => {
    const living = targets.filter((one) => !one.isDead && one.region === monster.region);
    const hits = applySkill({ caster: monster, row, targets: living, now: at });
    reportCast({ caster: monster, row, status, castingTime, target, hits, now: at });
  };
  hit(StartSing, now);
  let next = now + interval;
  return (at, isBroken) => {
    if (isBroken || at >= now + castingTime) return false;
    if (at < next) return true;
    next += interval;
    hit(InterSing, at);
    return true;
  };
}
