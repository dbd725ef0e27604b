import { Random } from '../draw/random.ts';
import type { Bone, Keys, Movement, Pair, Rig, Slot, SlotTrack, Track } from '../rig/rig.ts';
import { SHAPES } from './shapes.ts';

const sizeOf = (size: number): Pair => [size, size];
const NO_SIZE = sizeOf(0.01);
/**
 * Colour of light and sparks. It covers the background instead of adding light to it, which would be invisible on
 * vellum.
 */
const GOLD = '#f6b93b';

/** Keyframes of a spark that appears at one point and vanishes at another. */
export function spark(start: number, from: Pair, to: Pair, size: number, life: number): Track {
  return {
    move: [
      [0, from, 'step'],
      [start, from, 'out'],
      [start + life, to],
    ],
    size: [
      [0, NO_SIZE, 'step'],
      [start, NO_SIZE, 'out'],
      [start + life * 0.3, sizeOf(size)],
      [start + life, NO_SIZE],
    ],
    turn: [
      [0, 0, 'even'],
      [start + life, 90],
    ],
  };
}

function burstRig(light: Track, colour: SlotTrack, sparks: readonly Track[], ring?: Movement): Rig {
  const names = ['light', ...(ring ? ['ring'] : []), ...sparks.map((_, i) => `spark${i}`)];
  const parts: Record<string, keyof typeof SHAPES> = { light: 'glow', ring: 'ring' };
  return {
    parts: { glow: SHAPES.glow, ring: SHAPES.ring, star: SHAPES.star },
    bones: [{ name: 'root' }, ...names.map((name): Bone => ({ name, parent: 'root' }))],
    slots: names.map((name): Slot => ({ name, bone: name, parts: [parts[name] ?? 'star'], tint: GOLD })),
    movements: {
      animation: {
        bones: { light, ...ring?.bones, ...Object.fromEntries(sparks.map((track, i) => [`spark${i}`, track])) },
        slots: { light: colour, ...ring?.slots },
      },
    },
    scale: [1, 1],
    size: { width: 160, height: 160 },
  };
}

const RUN_SECONDS = 0.5;

/**
 * Light that runs along a bar which has just been filled, with sparks behind it. `half`: half the length of the bar.
 */
export function barShine(half = 240): Rig {
  const random = new Random('bar');
  const sparks = Array.from({ length: 14 }, (_, i) => {
    const part = (i + 0.5) / 14;
    const x = (part * 2 - 1) * half;
    return spark(
      part * RUN_SECONDS,
      [x, 0],
      [x + random.between(-14, 26), random.between(-34, 46)],
      random.between(0.4, 0.8),
      random.between(0.35, 0.55),
    );
  });
  const runs: Track = {
    move: [
      [0, [-half, 0], 'soft'],
      [RUN_SECONDS, [half, 0]],
    ],
    size: [
      [0, [0.8, 0.5], 'out'],
      [RUN_SECONDS * 0.5, [2.2, 0.7]],
      [RUN_SECONDS, [1.4, 1]],
      [RUN_SECONDS + 0.4, [0.2, 0.2]],
    ],
  };
  return burstRig(runs, { colour: fadeOutKeys(RUN_SECONDS, RUN_SECONDS + 0.4) }, sparks);
}

/** Stars that fly apart. */
export function starBurst(): Rig {
  const random = new Random('burst');
  const count = 16;
  const sparks = Array.from({ length: count }, (_, i) => {
    const [turn, far] = [((i + random.between(-0.3, 0.3)) / count) * 2 * Math.PI, i % 2 ? 74 : 112];
    const at = (reach: number): Pair => [Math.cos(turn) * reach, Math.sin(turn) * reach];
    return spark(0.05, at(10), at(far), i % 2 ? 0.6 : 1, random.between(0.45, 0.8));
  });
  const flash: Track = {
    size: [
      [0, sizeOf(0.2), 'out'],
      [0.12, sizeOf(2.4)],
      [0.6, sizeOf(1)],
    ],
  };
  return burstRig(flash, { colour: fadeOutKeys(0.12, 0.6) }, sparks, {
    bones: {
      ring: {
        size: [
          [0, sizeOf(0.1), 'out'],
          [0.5, sizeOf(1.9)],
        ],
      },
    },
    slots: { ring: { colour: fadeOutKeys(0.1, 0.5) } },
  });
}

const fadeOutKeys = (from: number, to: number): Keys<`#${string}`> => [
  [0, `${GOLD}ff`],
  [from, `${GOLD}ff`],
  [to, `${GOLD}00`],
];
