import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import type { BossMove } from '../../../tables/dungeons/moves.ts';
import { shuffled } from '../../items/random.ts';
import { applySkill } from '../apply-skill.ts';
import { giveBuff } from '../buffs.ts';
import type { Danger } from '../danger.ts';
import type { Fighter } from '../fighter.ts';
import { reportCast } from '../report-cast.ts';
import { foesOf } from '../sides.ts';
import type { Boss } from './boss.ts';

/** Pixels around the marked player in which the explosion hits. */
const EXPLOSION_RADIUS = 150;
/** `source` in message 111 of a hit that comes from a buff. */
const BUFF_SOURCE = 2;

/**
 * Marks a player, or one player of each team. When the time is up, the mark explodes and hits everybody near the marked
 * player.
 */
export function markPlayers(boss: Boss, row: SkillDataRow, marks: NonNullable<BossMove['marks']>, now: number): void {
  const bearers = shuffled(boss.rivals(now)).slice(0, marks.isForEachTeam ? boss.teamCount(now) : 1);
  for (const on of bearers) markPlayer(on, boss, row, marks, now);
}

function markPlayer(
  on: Fighter,
  boss: Boss,
  row: SkillDataRow,
  { buff, seconds }: NonNullable<BossMove['marks']>,
  now: number,
) {
  giveBuff(on, buff, seconds, boss, { now });
  const due = now + seconds * 1000;
  let place = on.path.positionAt(now);
  const danger: Danger = {
    from: boss,
    on,
    due,
    isInside: ({ x, y }) => Math.hypot(x - place.x, y - place.y) <= EXPLOSION_RADIUS,
  };
  boss.region.dangers.add(danger);
  boss.addEffect((at, isOver) => {
    place = on.path.positionAt(at);
    if (!isOver && !on.isDead && at < due) return true;
    boss.region.dangers.delete(danger);
    if (isOver || on.isDead) return false;
    const targets = foesOf(boss, at).filter((one) => danger.isInside(one.path.positionAt(at)));
    const hits = applySkill({ caster: boss, row, targets, now: at });
    reportCast({ caster: boss, row, status: SkillStatus.Normal, target: on, hits, source: BUFF_SOURCE, now: at });
    return false;
  });
}
