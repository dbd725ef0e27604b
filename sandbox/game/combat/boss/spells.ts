import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { type Point, ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { circle, rectangle, sector } from '../../../../src/world/things/shapes.ts';
import { MERCY } from '../../../tables/boss-skills.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { strike } from '../deeds.ts';
import { type Fighter, isFighter } from '../fighter.ts';
import { areEnemies } from '../sides.ts';
import { tellCast } from '../telling.ts';
import type { Spell } from '../temper.ts';

const { StartSing, EndSing, InterSing } = SkillStatus;

export const enemiesOf = (monster: Monster, now: number): Fighter[] =>
  [...monster.region.beings].filter(isFighter).filter((one) => !one.isDead && areEnemies(monster, one, now));

/** A blow of whose place all are warned: whoever has left it in time isn't hurt. */
export function warnedBlow(monster: Monster, row: SkillDataRow, target: Fighter, now: number): Spell {
  const [from, to] = [monster.way.placeAt(now), target.way.placeAt(now)];
  const aim = {
    dir: ThingUtils.getPixesPosDir(from.x, from.y, to.x, to.y),
    release: row.releaseRule === 1 ? to : from,
  };
  const due = now + row.castingTime + MERCY;
  const isInside = shapeOf(row, aim.release, aim.dir);
  const { castingTime } = row;
  const tell = (status: number, hits: ReturnType<typeof strike>, at: number) =>
    tellCast({ caster: monster, row, status, castingTime, target, hits, aim, now: at });
  tell(StartSing, [], now);
  return (at, isBroken) => {
    if (isBroken || at < due) return !isBroken;
    const most = Number(row.mainAttrScopePars[4]?.[0]);
    const targets = enemiesOf(monster, at).filter((one) => isInside(one.way.placeAt(due)));
    tell(EndSing, strike({ caster: monster, row, targets: targets.slice(0, most), now: at }), at);
    return false;
  };
}

/** To the pixel as it is drawn. */
function shapeOf({ mainAttrScopePars: pars }: SkillDataRow, centre: Point, dir: number): (point: Point) => boolean {
  const [size = 0, width = 0] = (pars[2] ?? []).map(Number);
  if (pars[1]?.[0] === 'sx') return sector(centre, size, width, dir);
  return pars[1]?.[0] === 'jx' ? rectangle(centre, size, width, dir) : circle(centre, size);
}

/** Holds some of them, and strikes them again and again. */
export function channel(monster: Monster, row: SkillDataRow, target: Fighter, now: number): Spell {
  const { castingTime, interval, mainAttrScopePars: pars } = row;
  const isInside = shapeOf(row, monster.way.placeAt(now), 0);
  const others = enemiesOf(monster, now).filter((one) => one !== target && isInside(one.way.placeAt(now)));
  const targets = [target, ...others].slice(0, Number(pars[4]?.[0]));
  const hit = (status: number, at: number) => {
    const living = targets.filter((one) => !one.isDead && one.region === monster.region);
    const hits = strike({ caster: monster, row, targets: living, now: at });
    tellCast({ caster: monster, row, status, castingTime, target, hits, now: at });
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
