import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import type { Move } from '../../../tables/dungeons/moves.ts';
import { shuffled } from '../../items/luck.ts';
import { giveBuff } from '../buffs.ts';
import type { Danger } from '../danger.ts';
import { strike } from '../deeds.ts';
import type { Fighter } from '../fighter.ts';
import { foesOf } from '../sides.ts';
import { tellCast } from '../telling.ts';
import type { Boss } from './boss.ts';

/** Pixels round whoever bears it. */
const RADIUS = 150;
/** `source` of what a buff does. */
const BUFF = 2;

/** Somebody bears it until it bursts, over him and all who stand near him; or one of each team does. */
export function mark(boss: Boss, row: SkillDataRow, marks: NonNullable<Move['marks']>, now: number): void {
  const bearers = shuffled(boss.rivals(now)).slice(0, marks.isForEachTeam ? boss.teams(now) : 1);
  for (const on of bearers) leaveOn(on, boss, row, marks, now);
}

function leaveOn(
  on: Fighter,
  boss: Boss,
  row: SkillDataRow,
  { buff, seconds }: NonNullable<Move['marks']>,
  now: number,
) {
  giveBuff(on, buff, seconds, boss, { now });
  const due = now + seconds * 1000;
  let place = on.way.placeAt(now);
  const danger: Danger = {
    from: boss,
    on,
    due,
    isInside: ({ x, y }) => Math.hypot(x - place.x, y - place.y) <= RADIUS,
  };
  boss.region.dangers.add(danger);
  boss.addLasting((at, isOver) => {
    place = on.way.placeAt(at);
    if (!isOver && !on.isDead && at < due) return true;
    boss.region.dangers.delete(danger);
    if (isOver || on.isDead) return false;
    const targets = foesOf(boss, at).filter((one) => danger.isInside(one.way.placeAt(at)));
    const hits = strike({ caster: boss, row, targets, now: at });
    tellCast({ caster: boss, row, status: SkillStatus.Normal, target: on, hits, source: BUFF, now: at });
    return false;
  });
}
