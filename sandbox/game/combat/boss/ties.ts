import type { SkillDataRow } from '../../../../src/combat/skills/skill-table.ts';
import { SkillStatus } from '../../../../src/core/constants/codes.ts';
import { endBuff, giveBuff } from '../buffs.ts';
import { strike } from '../deeds.ts';
import { distanceBetween } from '../targets.ts';
import { tellCast } from '../telling.ts';
import type { Boss } from './boss.ts';

const BEAM = 'beamed';
/** Milliseconds that it lasts, and from one blow to the next. */
const LENGTH = 10_000;
const BEAT = 1000;
/** Pixels at which it tears. */
const APART = 400;
/** `source` of what a buff does. */
const BUFF = 2;

/** A beam between two burns both, until they are far enough apart. */
export function tie(boss: Boss, row: SkillDataRow, now: number): void {
  const [one, other] = boss.rivals(now).sort(() => Math.random() - 0.5);
  if (!one || !other) return;
  giveBuff(one, BEAM, LENGTH / 1000, other, { now });
  let next = now + BEAT;
  boss.addLasting((at, isOver) => {
    const isTorn = one.isDead || other.isDead || distanceBetween(one, other, at) > APART;
    if (isOver || isTorn || at >= now + LENGTH) {
      endBuff(one, BEAM, at);
      return false;
    }
    if (at < next) return true;
    next += BEAT;
    const hits = strike({ caster: boss, row, targets: [one, other], now: at });
    tellCast({ caster: boss, row, status: SkillStatus.Normal, target: one, hits, source: BUFF, now: at });
    return true;
  });
}
