import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { ThingUtils } from '../../../../src/world/geometry/thing-utils.ts';
import { MERCY } from '../../../tables/boss-skills.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { strike } from '../deeds.ts';
import type { Fighter } from '../fighter.ts';
import { foesOf } from '../sides.ts';
import { areaOf } from '../targets.ts';
import { tellCast } from '../telling.ts';
import type { Spell } from '../temper.ts';

const { StartSing, EndSing, InterSing } = SkillStatus;

/** A blow of whose place all are warned: whoever has left it in time isn't hurt. */
export function warnedBlow(monster: Monster, row: SkillDataRow, target: Fighter, now: number): Spell {
  const [from, to] = [monster.way.placeAt(now), target.way.placeAt(now)];
  const aim = {
    dir: ThingUtils.getPixesPosDir(from.x, from.y, to.x, to.y),
    release: row.releaseRule === 1 ? to : from,
  };
  const due = now + row.castingTime + MERCY;
  const isInside = areaOf(row, aim.release, aim.dir);
  const { castingTime } = row;
  const tell = (status: number, hits: ReturnType<typeof strike>, at: number) =>
    tellCast({ caster: monster, row, status, castingTime, target, hits, aim, now: at });
  tell(StartSing, [], now);
  return (at, isBroken) => {
    if (isBroken || at < due) return !isBroken;
    const most = Number(row.mainAttrScopePars[4]?.[0]);
    const targets = foesOf(monster, at).filter((one) => isInside(one.way.placeAt(due)));
    tell(EndSing, strike({ caster: monster, row, targets: targets.slice(0, most), now: at }), at);
    return false;
  };
}

/** Holds some of them, and strikes them again and again. */
export function channel(monster: Monster, row: SkillDataRow, target: Fighter, now: number): Spell {
  const { castingTime, interval, mainAttrScopePars: pars } = row;
  const isInside = areaOf(row, monster.way.placeAt(now), 0);
  const others = foesOf(monster, now).filter((one) => one !== target && isInside(one.way.placeAt(now)));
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
