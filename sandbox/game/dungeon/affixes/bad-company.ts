import { giveBuff } from '../../combat/buffs.ts';
import type { Hall } from '../runs/halls.ts';
import type { Run } from '../runs/run.ts';

/** Milliseconds from an attack on a group of monsters until another monster joins the group. */
const HELP_DELAY_MS = 1500;

const comesAt = new WeakMap<Hall, number>();

/** Rule "company": when a group of monsters is attacked, another monster comes to help. */
export function sendReinforcements({ halls }: Run, now: number): void {
  for (const hall of halls) {
    const [, enemy] = (!hall.boss && hall.currentFight) || [];
    if (!enemy) continue;
    const due = comesAt.get(hall) ?? now + HELP_DELAY_MS;
    comesAt.set(hall, now < due ? due : Number.POSITIVE_INFINITY);
    if (now < due) continue;
    const one = hall.addMonster();
    one.fight.grudges.set(enemy, 1);
    giveBuff(one, 'bad_company', undefined, one, { now });
  }
}
