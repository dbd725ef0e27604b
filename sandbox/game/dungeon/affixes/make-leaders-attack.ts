import { crag } from '../../../tables/dungeons/affix-effects.ts';
import { withEcho } from '../../combat/boss/echo.ts';
import { warnedAttack } from '../../combat/boss/spells.ts';
import { canDo } from '../../combat/buffs.ts';
import type { Hall } from '../runs/halls.ts';
import type { Run } from '../runs/run.ts';

/**
 * Milliseconds from the beginning of a fight to a monster's first attack with a warning, and between two such attacks.
 */
const FIRST_ATTACK_MS = 2000;
const ATTACK_INTERVAL_MS = 9000;

const dueAt = new WeakMap<Hall, number>();

/**
 * For rules that change attacks with a warning: in rooms without a boss, a monster uses such attacks, so that players
 * feel the rule everywhere.
 */
export function makeLeadersAttack({ halls }: Run, now: number): void {
  for (const hall of halls) {
    const [, enemy] = (!hall.boss && hall.currentFight) || [];
    if (!enemy) {
      dueAt.delete(hall);
      continue;
    }
    const due = dueAt.get(hall) ?? now + FIRST_ATTACK_MS;
    dueAt.set(hall, due);
    // The monster with the most health is most likely to survive until the attack.
    const [leader] = hall.living.filter((one) => canDo(one, 'YINCHANG')).sort((one, other) => other.hp - one.hp);
    if (now < due || !leader) continue;
    dueAt.set(hall, now + ATTACK_INTERVAL_MS);
    leader.halt(now);
    leader.startCasting(
      withEcho(leader, (at) => (enemy.isDead ? undefined : warnedAttack(leader, crag, enemy, at)), now),
    );
  }
}
