import { oval } from '../draw/outline.ts';
import type { Rig } from '../rig/rig.ts';
import { withShadow } from '../rig/shadow.ts';
import { coatOf } from './coats.ts';
import { limbPainters } from './creatures.ts';
import { bonesOf, heavyMoves, slotsOf } from './giants.ts';
import type { Drawing } from './great-features.ts';

const BARK = '#8f6248';
const DEEP_BARK = '#5d3f40';
const APPLE = '#d4453c';

const apple = (x: number, y: number): Drawing => [
  ['form', APPLE, oval(x, y, 8.6), { edge: 2.2, light: [2, -2] }],
  ['fill', '#ffdccc', oval(x - 3, y - 3, 1.8, 2.8)],
];

/** Lobes of the treetop round its middle. Smaller lobes at their edges make them look like leaves. */
const LOBES = [
  [-66, -6, 27],
  [-54, -42, 31],
  [-16, -68, 35],
  [30, -62, 34],
  [64, -26, 30],
  [50, 6, 22],
  [-36, 14, 20],
  [6, 12, 24],
  [0, -24, 50],
] as const;

const leaves = (dx = 0, dy = 0, size = 1): string =>
  LOBES.flatMap(([x, y, r]) => {
    const rim = Array.from({ length: 9 }, (_, i) => {
      const angle = (i / 9) * 2 * Math.PI + x;
      return oval(
        (x + Math.cos(angle) * r * 0.86) * size + dx,
        (y + Math.sin(angle) * r * 0.86) * size + dy,
        r * 0.3 * size,
      );
    });
    return [oval(x * size + dx, y * size + dy, r * size), ...rim];
  }).join('');

const crown: Drawing = [
  ['form', 'accent-30', leaves(), { light: [0, 0], edge: 2.8 }],
  ['fill', 'accent-10', leaves(-3, -7, 0.92)],
  ['fill', 'accent+15', leaves(-9, -18, 0.68)],
  ['fill', 'accent+50', leaves(-18, -32, 0.34)],
  [
    'line',
    'accent-40',
    2.4,
    'M-56 -20a8 8 0 0 1 14 4M-30 4a8 8 0 0 1 14 4M4 -40a8 8 0 0 1 14 4M44 -36a8 8 0 0 1 13 5M-14 -6a8 8 0 0 1 14 4M26 -2a8 8 0 0 1 14 4M-36 -62a8 8 0 0 1 13 4',
  ],
  ...[
    [-70, -20],
    [-40, -50],
    [-8, -20],
    [20, -76],
    [40, -16],
    [70, -38],
    [-34, 8],
    [14, -48],
  ].flatMap(([x, y]) => apple(x!, y!)),
];

/** Trunk with a face. */
const trunk: Drawing = [
  [
    'form',
    BARK,
    'M-46 40Q-24 -4 -36 -58L-48 -92L-22 -78L-8 -100L10 -80L36 -98L42 -60Q28 -6 50 40Q24 46 14 36Q0 48 -14 38Q-28 48 -46 40',
    {
      light: [5, -3],
      on: [['line', DEEP_BARK, 3, 'M-28 32Q-14 4 -24 -36M-26 -56L-30 -76M36 32Q24 8 28 -26M-8 34L-6 14M14 32L12 14']],
    },
  ],
  ['fill', 'ink', 'M-6 -50Q8 -62 16 -46Q10 -36 -2 -38ZM24 -48Q36 -58 38 -44Q34 -36 25 -38Z'],
  ['fill', '#ffc83c', oval(7, -45, 5.4, 5) + oval(31, -45, 4.4, 5)],
  ['fill', 'white', oval(8, -46, 2.2) + oval(32, -46, 2)],
  ['form', DEEP_BARK, 'M18 -42Q36 -30 26 -24Q16 -24 18 -42', { edge: 2.2, light: [1, -2] }],
  ['fill', 'ink', 'M-4 -18Q16 -6 36 -18Q38 4 16 6Q-4 4 -4 -18'],
  ['fill', '#fff2cc', 'M2 -14L9 -12L6 -3ZM14 -11L22 -11L18 -2ZM27 -13L33 -15L31 -4Z'],
  ['horn', 20, -56, 42, 7.6, 20],
];

const branch: Drawing = [
  ['line', 'ink', 10, 'M-8 22L-24 32'],
  ['line', BARK, 5, 'M-8 22L-24 32'],
  ['form', 'accent', oval(-30, 35, 11, 7, 28), { edge: 2.2, light: [2, -3] }],
  ['limb', BARK, 52, 15, 10],
];

const twigs: Drawing = [
  ['line', 'ink', 14, 'M0 44L-24 70M0 46L-4 82M2 46L18 78M6 40L32 62'],
  ['line', BARK, 8, 'M0 44L-24 70M0 46L-4 82M2 46L18 78M6 40L32 62'],
  ['limb', BARK, 48, 10, 11, 'open'],
  ['form', 'accent', oval(14, 20, 12, 7, -34), { edge: 2.2, light: [2, -3] }],
];

const root: Drawing = [
  ['form', BARK, 'M-16 -4Q-14 12 -32 25Q-16 30 -6 22Q2 32 14 23Q26 30 36 24Q18 12 16 -4Z', { light: [4, -3] }],
  ['line', DEEP_BARK, 2.6, 'M-6 6Q-8 14 -14 20M6 6Q6 14 12 18'],
];

/** Walking tree that carries its fruit. */
export function walkingTree(name: string): Rig {
  const { near, far } = limbPainters(coatOf(name).palette);
  return withShadow({
    parts: {
      trunk: near(trunk),
      crown: near(crown),
      arm_n: near(branch),
      arm_f: far(branch),
      fore_n: near(twigs),
      fore_f: far(twigs),
      leg_n: near([['limb', BARK, 18, 15, 13]]),
      leg_f: far([['limb', BARK, 18, 15, 13]]),
      shin_n: near(root),
      shin_f: far(root),
    },
    bones: bonesOf({
      hip: 50,
      torso: 14,
      head: [0, 104],
      farShoulder: [34, 70],
      nearShoulder: [-36, 66],
      elbow: [0, -52],
      wrist: -48,
      legs: [17, -4],
      knee: -20,
    }),
    slots: slotsOf(['arm_f', 'fore_f', 'leg_f', 'shin_f', 'leg_n', 'shin_n', 'torso', 'crown', 'arm_n', 'fore_n']).map(
      (slot) => {
        if (slot.name === 'crown') return { ...slot, bone: 'head' };
        return slot.name === 'torso' ? { ...slot, parts: ['trunk'] } : slot;
      },
    ),
    movements: heavyMoves({ nearArm: [-40, 26], farArm: [42, 20] }),
    scale: [1.15, 1.15],
    portrait: { x: 4, y: 134, side: 172 },
    size: { width: 180, height: 320 },
  });
}
