/*
 * Merges the behaviour tables of all places into one, keyed by the boss's name, and looks bosses
 * up in it. From the same table it gathers the monsters that moves call, the twins and the halved
 * forms, so a companion written into a behaviour is listed without further work. Only `keystone`
 * is added by hand.
 */
import type { BossBehaviour, BossBehaviours, Companion } from './moves.ts';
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
import { keystone } from './team-moves.ts';

/** Behaviour of all bosses in dungeons. */
export const dungeonBehaviours: BossBehaviours = {
  ...mill,
  ...barrow,
  ...stair,
  ...kitchens,
  ...starwell,
  ...longTable,
};

/**
 * Names must be unique across the tables: with a duplicate, the later spread silently replaces the
 * whole earlier behaviour.
 */
const all: BossBehaviours = { ...dungeonBehaviours, ...lairNatures, ...raidNatures, ...rareNatures, ...villageNatures };
/**
 * One object shared by all names without an entry, so callers mustn't change it.
 */
const NO_MOVES: BossBehaviour = { moves: [] };
/**
 * A misspelt name raises no error; that monster just gets no moves.
 */
export const behaviourOf = ({ name }: { name: string }): BossBehaviour => all[name] ?? NO_MOVES;

/** All monsters that only appear because of a boss, and the other forms of bosses. */
export const companions: readonly Companion[] = [
  ...Object.values(all).flatMap(({ moves, twin, halved }) =>
    [...moves.map(({ calls }) => calls), twin, halved].flatMap((one) => one ?? []),
  ),
  keystone,
];
