import type { Body } from '../../../net/bodies';

/** So many bundles hang there at once. */
export const SHOWN = 6;
const NEXT = 1;

/** The one that can be had, from 0 on. When all are taken there is none: it is the length of the chain. */
export function nextOf(chain: Body<'Accepttask'>['list']): number {
  const inOrder = [...chain].sort((a, b) => a.it1 - b.it1);
  const next = inOrder.findIndex(({ it2 }) => it2 === NEXT);
  return next < 0 ? inOrder.length : next;
}

/** The upper one of those that hang there: the last six stay where they are. */
export const topFor = (next: number, length: number): number => Math.max(0, Math.min(next, length - SHOWN));
