import { Random } from '../draw/random.ts';
import { mapValues, wordIn } from '../draw/tables.ts';
import { figure } from '../figures/figure.ts';
import type { Rig } from '../rig/rig.ts';
import { crawler } from './crawler.ts';
import { beast, hopper, winged } from './creatures.ts';
import { dummy } from './dummy.ts';
import { GATHERABLES, gatherable } from './gatherables.ts';
import { boss, brute } from './giants.ts';
import { isGreat } from './great-monsters.ts';
import { nian } from './nian.ts';
import { rider } from './rider.ts';
import { walkingTree } from './walking-tree.ts';

type MonsterPlan = (name: string, look?: number) => Rig;

const townsman: MonsterPlan = (name) => figure(name, { bareheaded: new Random(`${name} hat`).chance(0.6) });

/**
 * Functions that build monsters, by a word in the monster's name. A name without a known word gets one of the common
 * plans.
 */
// biome-ignore format: a table, one key or row to a line
const PLANS_BY_WORD: Readonly<Record<string, readonly [plan: MonsterPlan, look?: number]>> = {
  bs: [boss], boss: [boss], colossus: [boss], rider: [rider], tree: [walkingTree],
  crawler: [crawler], dummy: [dummy], nian: [nian],
  sprout: [hopper, 0], imp: [hopper, 1], shard: [hopper, 2], crab: [hopper, 3], footnote: [hopper, 4], press: [hopper, 5], hopper: [hopper],
  wolf: [beast, 0], boar: [beast, 1], stag: [beast, 2], horse: [beast, 3], rat: [beast, 4], beast: [beast],
  bat: [winged, 0], moth: [winged, 1], bird: [winged, 2], wasp: [winged, 3], page: [winged, 4], gull: [winged, 5], winged: [winged],
  ogre: [brute, 0], horned: [brute, 1], guard: [brute, 2], brute: [brute],
  n: [townsman], npc: [townsman],
};
const COMMON_PLANS: readonly MonsterPlan[] = [hopper, beast, winged, brute];

const doubled = (rig: Rig): Rig => ({
  ...rig,
  coarse: { ...mapValues(rig.parts, () => 0.75), ...rig.coarse },
  scale: [rig.scale[0] * 2, rig.scale[1] * 2],
  size: { width: rig.size.width * 2, height: rig.size.height * 2 },
});

/**
 * Builds a monster, an NPC, or a thing to gather. If the name ends with `_nodie`, the model has no animation for dying.
 */
export function monster(name: string): Rig {
  const thing = wordIn(name, GATHERABLES);
  if (thing) return gatherable(thing, name);
  const word = wordIn(name, PLANS_BY_WORD);
  const [plan, look] = word ? PLANS_BY_WORD[word]! : [new Random(`${name} plan`).pick(COMMON_PLANS)];
  const rig = isGreat(name) ? doubled(plan(name, look)) : plan(name, look);
  if (!name.endsWith('_nodie')) return rig;
  const { die: _, ...movements } = rig.movements;
  return { ...rig, movements };
}
