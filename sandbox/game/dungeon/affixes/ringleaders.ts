import { crag } from '../../../tables/dungeons/affix-effects.ts';
import { withEcho } from '../../combat/boss/echo.ts';
import { warnedAttack } from '../../combat/boss/spells.ts';
import { canDo } from '../../combat/buffs.ts';
import type { Hall } from '../runs/halls.ts';
import type { Run } from '../runs/run.ts';

/** Milliseconds from the beginning of a fight to his first move, and from one to the next. */
const FIRST = 2000;
const EVERY = 9000;

const dueAt = new WeakMap<Hall, number>();

/** Rules about great moves are to be felt in every room: where there is no boss, one of the group has learned one. */
export function ringleaders({ halls }: Run, now: number): void {
  for (const hall of halls) {
    const [, enemy] = (!hall.boss && hall.quarrel) || [];
    if (!enemy) {
      dueAt.delete(hall);
      continue;
    }
    const due = dueAt.get(hall) ?? now + FIRST;
    dueAt.set(hall, due);
    // Whoever has most health gets to the end of it.
    const [leader] = hall.living.filter((one) => canDo(one, 'YINCHANG')).sort((one, other) => other.hp - one.hp);
    if (now < due || !leader) continue;
    dueAt.set(hall, now + EVERY);
    leader.halt(now);
    leader.begin(withEcho(leader, (at) => (enemy.isDead ? undefined : warnedAttack(leader, crag, enemy, at)), now));
  }
}
