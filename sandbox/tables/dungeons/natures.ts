/*
 * Merges the behaviour tables into one lookup by boss name and collects the additional monsters
 * that those bosses bring along.
 */
import type { Companion, Nature, Natures } from './moves.ts';
import { barrow } from './moves-barrow.ts';
import { kitchens } from './moves-kitchens.ts';
import { lairNatures } from './moves-lairs.ts';
import { longTable } from './moves-long-table.ts';
import { mill } from './moves-mill.ts';
import { raidNatures } from './moves-raids.ts';
import { rareNatures } from './moves-rare.ts';
import { stair } from './moves-stair.ts';
import { starwell } from './moves-starwell.ts';
import { villageNatures } from './moves-village.ts';
import { keystone } from './tricks.ts';

/** What each boss of a dungeon does. */
export const natures: Natures = { ...mill, ...barrow, ...stair, ...kitchens, ...starwell, ...longTable };

/**
 * Where two tables share a name, the later spread silently replaces the earlier entry, so boss
 * names must be unique across all of them.
 */
const all: Natures = { ...natures, ...lairNatures, ...raidNatures, ...rareNatures, ...villageNatures };
/**
 * Shared by all monsters without an entry, so callers can read `moves` without a check and must
 * not change it.
 */
const PLAIN: Nature = { moves: [] };
export const natureOf = ({ name }: { name: string }): Nature => all[name] ?? PLAIN;

/** All who are there only because of a boss, and what becomes of him. */
export const called: readonly Companion[] = [
  ...Object.values(all).flatMap(({ moves, twin, halved }) =>
    [...moves.map(({ calls }) => calls), twin, halved].flatMap((one) => one ?? []),
  ),
  keystone,
];
