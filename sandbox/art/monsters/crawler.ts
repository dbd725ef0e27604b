import type { Bone, Movement, Rig, Slot } from '../rig/rig.ts';
import { coatOf } from './coats.ts';
import { limbPainters } from './creatures.ts';
import { greatFeatures } from './great-monsters.ts';
import { evenSwing, type Moves } from './movements.ts';
import { CRAWLER } from './outlines.ts';

/** Crawling monster with many legs. With 60 bones and 40 slots it is the heaviest model, for measuring speed. */
export function crawler(name: string): Rig {
  const { near, far } = limbPainters(coatOf(name).palette, name);
  const { backs = [[]] } = greatFeatures(name) ?? {};
  const RINGS = 8;
  const rings = Array.from({ length: RINGS }, (_, i) => `ring${i}`); // from tail to head
  const legs = rings.flatMap((ring) => [`${ring}_f`, `${ring}_n`]);
  const bones: Bone[] = [
    { name: 'root' },
    { name: 'body', parent: 'root', y: 26 },
    ...rings.map((ring, i) => ({
      name: ring,
      parent: 'body',
      x: (i - RINGS / 2 + 0.3) * 21,
      y: 26 * (i / (RINGS - 1)) ** 3,
    })),
    ...legs.flatMap((leg) => [
      { name: leg, parent: leg.slice(0, -2), x: leg.endsWith('f') ? 5 : -4, y: -10 },
      { name: `${leg}2`, parent: leg, y: -11 },
      { name: `${leg}3`, parent: `${leg}2`, y: -12 },
    ]),
    { name: 'jaw', parent: `ring${RINGS - 1}`, x: 30, y: -10 },
    { name: 'sting', parent: 'ring0', x: -18 },
  ];
  const pieces = (side: 'f' | 'n') =>
    legs
      .filter((leg) => leg.endsWith(side))
      .flatMap((leg): Slot[] => [
        { name: leg, bone: leg, parts: [`thigh_${side}`] },
        { name: `${leg}2`, bone: `${leg}2`, parts: [`shin_${side}`] },
      ]);
  const ripple = (seconds: number, height: number, swing: number): Movement => ({
    bones: Object.fromEntries([
      ...rings.map((ring, i) => [
        ring,
        {
          move: evenSwing(seconds, (phase) => [0, height * Math.sin(phase - i * 0.8)] as const),
          turn: evenSwing(seconds, (phase) => height * Math.cos(phase - i * 0.8)),
        },
      ]),
      ...legs.map((leg, i) => [leg, { turn: evenSwing(seconds, (phase) => swing * Math.cos(phase - i * 0.9)) }]),
    ]),
  });
  // biome-ignore format: a table, one key or row to a line
  const bite: Movement = { bones: {
    body: { turn: [[0, 0], [0.18, 16], [0.28, -8], [0.5, 0]] },
    ring7: { turn: [[0, 0], [0.18, 24], [0.28, -12], [0.5, 0]] },
  } };
  // biome-ignore format: a table, one key or row to a line
  const moves: Moves = {
    idle: ripple(1, 1.5, 4),
    walk: ripple(0.8, 4, 28),
    attack: bite,
    attack01: { bones: {
      body: { turn: [[0, 0, 'out'], [0.2, -22, 'in'], [0.3, 6], [0.5, 0]] },
      ring0: { turn: [[0, 0, 'out'], [0.2, -60, 'in'], [0.3, 20], [0.5, 0]] },
    } },
    skill: { bones: { body: { turn: [[0, 0, 'out'], [0.5, 22]] }, ring7: { turn: [[0, 0], [0.5, 20]] } } },
    skill1: { bones: { ...ripple(0.5, 3, 30).bones, body: { turn: [[0, 22]] } } },
    skill3: bite,
    appear: { bones: { body: { size: [[0, [0.1, 0.1], 'out'], [0.3, [1.1, 1.1]], [0.5, [1, 1]]] } } },
    die: { bones: {
      body: { size: [[0, [1, 1]], [0.4, [1, -1], 'out'], [0.8, [1, -0.9]]] },
      ring7: { turn: [[0, 0], [0.4, 30], [0.8, 40]] },
    } },
  };
  return {
    parts: {
      ...Object.fromEntries(backs.map((back, i) => [`back${i}`, near(back, CRAWLER.ring)])),
      head: near(CRAWLER.head),
      thigh_n: near(CRAWLER.thigh),
      thigh_f: far(CRAWLER.thigh),
      shin_n: near(CRAWLER.shin),
      shin_f: far(CRAWLER.shin),
    },
    bones,
    slots: [
      ...pieces('f'),
      ...rings.map((ring, i) => ({
        name: ring,
        bone: ring,
        parts: [i === RINGS - 1 ? 'head' : `back${i % backs.length}`],
      })),
      ...pieces('n'),
    ],
    movements: moves,
    scale: [1, 1],
    size: { width: 170, height: 90 },
  };
}
