import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { applySkill } from '../apply-skill.ts';
import { endBuff, giveBuff } from '../buffs.ts';
import { reportCast } from '../report-cast.ts';
import { distanceBetween } from '../targets.ts';
import type { Boss } from './boss.ts';

const BEAM_BUFF = 'beamed';
/** Milliseconds that a beam lasts, and milliseconds between two hits of the beam. */
const BEAM_MS = 10_000;
const HIT_INTERVAL_MS = 1000;
/** Distance in pixels at which the beam breaks. */
const BREAK_DISTANCE = 400;
/** `source` in message 111 of a hit that comes from a buff. */
const BUFF_SOURCE = 2;

/** Connects two players with a beam that damages both until the players are far enough apart. */
export function tiePlayers(boss: Boss, row: SkillDataRow, now: number): void {
  const [one, other] = boss.rivals(now).sort(() => Math.random() - 0.5);
  if (!one || !other) return;
  giveBuff(one, BEAM_BUFF, BEAM_MS / 1000, other, { now });
  let next = now + HIT_INTERVAL_MS;
  boss.addEffect((at, isOver) => {
    const isTorn = one.isDead || other.isDead || distanceBetween(one, other, at) > BREAK_DISTANCE;
    if (isOver || isTorn || at >= now + BEAM_MS) {
      endBuff(one, BEAM_BUFF, at);
      return false;
    }
    if (at < next) return true;
    next += HIT_INTERVAL_MS;
    const hits = applySkill({ caster: boss, row, targets: [one, other], now: at });
    reportCast({ caster: boss, row, status: SkillStatus.Normal, target: one, hits, source: BUFF_SOURCE, now: at });
    return true;
  });
}
