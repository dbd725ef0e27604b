import { Random } from '../draw/random.ts';
import { mapValues, wordIn } from '../draw/tables.ts';
import { figure } from '../figures/figure.ts';
import type { Rig } from '../rig/rig.ts';
import { crawler } from './crawler.ts';
import { beast, hopper, winged } from './creatures.ts';
import { dummy } from './dummy.ts';
import { GATHERABLES, gatherable } from './gatherables.ts';
import { boss, brute } from './giants.ts';
import { nian } from './nian.ts';
import { isGreat } from './renown.ts';
import { rider } from './rider.ts';
import { walkingTree } from './walking-tree.ts';

type Plan = (name: string, look?: number) => Rig;

const townsman: Plan = (name) => figure(name, { bareheaded: new Random(`${name} hat`).chance(0.6) });

/** Words of a name and what they stand for; a name without one gets one of the common plans. */
// biome-ignore format: a table, one key or row to a line
const WORDS: Readonly<Record<string, readonly [plan: Plan, look?: number]>> = {
  bs: [boss], boss: [boss], colossus: [boss], rider: [rider], tree: [walkingTree],
  crawler: [crawler], dummy: [dummy], nian: [nian],
  sprout: [hopper, 0], imp: [hopper, 1], shard: [hopper, 2], crab: [hopper, 3], footnote: [hopper, 4], press: [hopper, 5], hopper: [hopper],
  wolf: [beast, 0], boar: [beast, 1], stag: [beast, 2], horse: [beast, 3], rat: [beast, 4], beast: [beast],
  bat: [winged, 0], moth: [winged, 1], bird: [winged, 2], wasp: [winged, 3], page: [winged, 4], gull: [winged, 5], winged: [winged],
  ogre: [brute, 0], horned: [brute, 1], guard: [brute, 2], brute: [brute],
  n: [townsman], npc: [townsman],
};
const COMMON: readonly Plan[] = [hopper, beast, winged, brute];

const doubled = (rig: Rig): Rig => ({
  ...rig,
  coarse: { ...mapValues(rig.parts, () => 0.75), ...rig.coarse },
  scale: [rig.scale[0] * 2, rig.scale[1] * 2],
  size: { width: rig.size.width * 2, height: rig.size.height * 2 },
});

/** Monsters, people who stand about, and things to gather. A name that ends in `_nodie` can't die. */
export function monster(name: string): Rig {
  const thing = wordIn(name, GATHERABLES);
  if (thing) return gatherable(thing, name);
  const word = wordIn(name, WORDS);
  const [plan, look] = word ? WORDS[word]! : [new Random(`${name} plan`).pick(COMMON)];
  const rig = isGreat(name) ? doubled(plan(name, look)) : plan(name, look);
  if (!name.endsWith('_nodie')) return rig;
  const { die: _, ...movements } = rig.movements;
  return { ...rig, movements };
}
