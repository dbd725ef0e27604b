import { giveBuff } from '../../combat/buffs.ts';
import type { Hall } from '../runs/halls.ts';
import type { Run } from '../runs/run.ts';

/** Milliseconds that he needs to hear of it. */
const LATE = 1500;

const comesAt = new WeakMap<Hall, number>();

/** When a group is attacked, one more comes running. */
export function badCompany({ halls }: Run, now: number): void {
  for (const hall of halls) {
    const [, enemy] = (!hall.boss && hall.quarrel) || [];
    if (!enemy) continue;
    const due = comesAt.get(hall) ?? now + LATE;
    comesAt.set(hall, now < due ? due : Number.POSITIVE_INFINITY);
    if (now < due) continue;
    const one = hall.reinforce();
    one.fight.grudges.set(enemy, 1);
    giveBuff(one, 'bad_company', undefined, one, { now });
  }
}
