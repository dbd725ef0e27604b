import { getMagicNameById } from '../../core/tables/queries/attributes';
import type { Growth } from '../../ui/kit/growth-table';

type Gains = readonly (readonly [id: string, value: number])[];

/** Attributes as they are, and as they would be after the next step; without one they only stand there. */
export function growthsBetween(now: Gains, next?: Gains): Growth[] {
  const [before, after] = [new Map(now), next && new Map(next)];
  return [...new Set([...before.keys(), ...(after?.keys() ?? [])])].map((id) => {
    const [value, later] = [before.get(id) ?? 0, after?.get(id) ?? 0];
    const name = getMagicNameById(id) ?? '';
    if (!after) return { name, now: `${value}` };
    return { name, now: `${value}`, next: `${later}`, ...(later > value && { gain: `${later - value}` }) };
  });
}
