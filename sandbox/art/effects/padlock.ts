import { oval, type Part, roundedBox } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import type { Pair, Rig } from '../rig/rig.ts';

const GOLD = { gold: '#f3b83f', steel: '#b9c6d8' } as const;
const body: Part<'gold'> = [
  ['form', 'gold', roundedBox(-17, -13, 34, 30, 7), { edge: 2.8, light: [2, -3] }],
  ['fill', 'ink', `${oval(0, -1, 4.4)}M-2 0H2L3.6 10H-3.6Z`],
];
const shackle: Part<'steel'> = [
  ['form', 'steel', 'M-12 2V-10A12 12 0 0 1 12 -10V2H5V-10A5 5 0 0 0 -5 -10V2Z', { edge: 2.6 }],
];

const sizeOf = (size: number): Pair => [size, size];
/** Seconds after which the padlock has sprung open, begins to fall, and is gone. */
const [OPEN_SECONDS, FALL_START_SECONDS, GONE_SECONDS] = [0.12, 0.26, 0.62];

/** Padlock that springs open and falls off when something is unlocked. */
export const padlock = (): Rig => ({
  parts: { body: (g) => paint(g, body, GOLD), shackle: (g) => paint(g, shackle, GOLD) },
  bones: [
    { name: 'root' },
    { name: 'all', parent: 'root' },
    // The shackle turns about the leg that stays in the lock.
    { name: 'shackle', parent: 'all', x: 0, y: 12 },
  ],
  slots: [
    { name: 'shackle', bone: 'shackle', parts: ['shackle'] },
    { name: 'body', bone: 'all', parts: ['body'] },
  ],
  movements: {
    open: {
      bones: {
        all: {
          size: [
            [0, sizeOf(1), 'out'],
            [OPEN_SECONDS, sizeOf(1.24)],
            [FALL_START_SECONDS, sizeOf(1)],
          ],
          turn: [
            [0, 0],
            [FALL_START_SECONDS, 0, 'in'],
            [GONE_SECONDS, -110],
          ],
          move: [
            [0, [0, 0]],
            [FALL_START_SECONDS, [0, 0], 'in'],
            [GONE_SECONDS, [26, -330]],
          ],
        },
        shackle: {
          move: [
            [0, [0, 0], 'out'],
            [OPEN_SECONDS, [5, 11]],
          ],
          turn: [
            [0, 0, 'out'],
            [OPEN_SECONDS, -28],
          ],
        },
      },
      slots: Object.fromEntries(
        ['body', 'shackle'].map((name) => [
          name,
          {
            colour: [
              [0, '#ffffffff'],
              [0.5, '#ffffffff'],
              [GONE_SECONDS, '#ffffff00'],
            ],
          },
        ]),
      ),
    },
  },
  scale: sizeOf(1),
  size: { width: 40, height: 52 },
});
