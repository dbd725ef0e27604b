import type { Companion, Nature, Natures } from './moves.ts';
import { barrow } from './moves-barrow.ts';
import { kitchens } from './moves-kitchens.ts';
import { lairNatures } from './moves-lairs.ts';
import { mill } from './moves-mill.ts';
import { stair } from './moves-stair.ts';
import { starwell } from './moves-starwell.ts';

/** What each boss of a dungeon does. */
export const natures: Natures = { ...mill, ...barrow, ...stair, ...kitchens, ...starwell };

const PLAIN: Nature = { moves: [] };
export const natureOf = ({ name }: { name: string }): Nature => natures[name] ?? lairNatures[name] ?? PLAIN;

/** All who are there only because of a boss, and what becomes of him. */
export const called: readonly Companion[] = Object.values({ ...natures, ...lairNatures }).flatMap(
  ({ moves, twin, halved }) => [...moves.map(({ calls }) => calls), twin, halved].flatMap((one) => one ?? []),
);
