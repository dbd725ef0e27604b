import type { SKRSContext2D } from '@napi-rs/canvas';
import { type Hex, INK, withAlpha } from '../draw/colour.ts';
import type { Part } from '../draw/outline.ts';
import { line, paint } from '../draw/paint.ts';
import { Random } from '../draw/random.ts';
import type { Movement, Pair, Rig, SlotTrack, Track } from '../rig/rig.ts';
import { SHAPES } from './shapes.ts';

const GOLD = { gold: '#f3b83f' } as const;
const SLIPS: readonly Hex[] = ['#f3cb6d', '#3dc2a6', '#ef7c64', '#6fc0f5', '#c58af0', '#fff6df'];
const RAY_COUNT = 12;
const WREATH_RADIUS = 96;
/** Height of the star's centre above the origin. */
const STAR_HEIGHT = 94;

const starCorner = (degrees: number, far: number) => {
  const angle = (degrees * Math.PI) / 180;
  return `${(Math.sin(angle) * far).toFixed(1)} ${(-Math.cos(angle) * far).toFixed(1)}`;
};
const cornerAngles = [0, 1, 2, 3, 4].map((i) => i * 72);
const outline = `M${cornerAngles.map((at) => `${starCorner(at, 66)}L${starCorner(at + 36, 34)}`).join('L')}Z`;
const shadedFacets = cornerAngles.map((at) => `M0 0L${starCorner(at, 66)}L${starCorner(at + 36, 34)}Z`).join('');

const star: Part<'gold'> = [
  ['form', 'gold', outline, { edge: 3.6, light: [3, -4], on: [['fill', 'gold-24@0.6', shadedFacets]] }],
];
const leaf: Part<'gold'> = [['form', 'gold', 'M0 0Q-9 -14 0 -30Q9 -14 0 0Z', { edge: 2.4, light: [2, -1] }]];

/** Draws one half of a laurel wreath round the star. */
export function drawLaurel(g: SKRSContext2D, side: 1 | -1): void {
  g.scale(side, 1);
  const arc = `M${starCorner(168, WREATH_RADIUS)}A${WREATH_RADIUS} ${WREATH_RADIUS} 0 0 0 ${starCorner(52, WREATH_RADIUS)}`;
  line(g, INK, 8, arc);
  line(g, '#b9791f', 3.6, arc);
  for (let at = 160; at >= 48; at -= 16) {
    for (const tilt of [-42, 42]) {
      g.save();
      g.rotate((at * Math.PI) / 180);
      g.translate(0, -WREATH_RADIUS);
      g.rotate(((tilt - 90) * Math.PI) / 180);
      paint(g, leaf, GOLD);
      g.restore();
    }
  }
}

export function drawRays(g: SKRSContext2D): void {
  const shine = g.createRadialGradient(0, 0, 20, 0, 0, 128);
  shine.addColorStop(0, 'rgba(255, 255, 255, 0.95)');
  shine.addColorStop(1, 'rgba(255, 255, 255, 0)');
  g.fillStyle = shine;
  for (let i = 0; i < RAY_COUNT; i++) {
    g.rotate((2 * Math.PI) / RAY_COUNT);
    g.beginPath();
    g.moveTo(-3, 0);
    g.lineTo(-15, -128);
    g.lineTo(15, -128);
    g.lineTo(3, 0);
    g.fill();
  }
}

const parts = {
  rays: drawRays,
  glow: SHAPES.glow,
  left: (g: SKRSContext2D) => drawLaurel(g, -1),
  right: (g: SKRSContext2D) => drawLaurel(g, 1),
  star: (g: SKRSContext2D) => paint(g, star, GOLD),
  glint: SHAPES.star,
  slip: (g: SKRSContext2D) => {
    g.fillStyle = '#ffffff';
    g.fillRect(-6, -3.5, 12, 7);
  },
};

type Motion = Track & Pick<SlotTrack, 'colour'>;

/** One piece of the celebration: its movement when it appears, and its loop after that. */
interface Piece {
  part: keyof typeof parts;
  /** Drawn as light, which adds to the background. */
  glow?: boolean;
  tint?: Hex;
  entry: Motion;
  loop: Motion;
}

const sizeOf = (size: number): Pair => [size, size];
const NO_SIZE = sizeOf(0.01);
const ENTRY_SECONDS = 1.1;
const LOOP_SECONDS = 4;

const wreathHalf = (part: 'left' | 'right', away: number): Piece => ({
  part,
  entry: {
    turn: [
      [0, away],
      [0.2, away, 'out'],
      [0.62, -away / 12],
      [0.8, 0],
    ],
    size: [
      [0, NO_SIZE],
      [0.2, sizeOf(0.4), 'out'],
      [0.5, sizeOf(1)],
    ],
  },
  loop: {
    turn: [
      [0, 0],
      [LOOP_SECONDS / 2, away / 28],
      [LOOP_SECONDS, 0],
    ],
  },
});

const pieces: readonly Piece[] = [
  {
    part: 'glow',
    glow: true,
    tint: '#ffb82e90',
    entry: {
      size: [
        [0, sizeOf(0.5), 'out'],
        [0.5, sizeOf(4)],
      ],
      colour: [
        [0, '#ffb82e00'],
        [0.5, '#ffb82e90'],
      ],
    },
    loop: {
      size: [
        [0, sizeOf(4)],
        [LOOP_SECONDS / 2, sizeOf(4.4)],
        [LOOP_SECONDS, sizeOf(4)],
      ],
    },
  },
  {
    part: 'rays',
    glow: true,
    tint: '#ffe9b080',
    entry: {
      size: [
        [0, sizeOf(0.2), 'out'],
        [0.6, sizeOf(1.7)],
      ],
      turn: [
        [0, -40, 'out'],
        [ENTRY_SECONDS, 0],
      ],
      colour: [
        [0, '#ffe9b000'],
        [0.4, '#ffe9b080'],
      ],
    },
    loop: {
      size: [[0, sizeOf(1.7)]],
      turn: [
        [0, 0, 'even'],
        [LOOP_SECONDS, -360 / RAY_COUNT],
      ],
    },
  },
  wreathHalf('left', -70),
  wreathHalf('right', 70),
  {
    part: 'star',
    entry: {
      size: [
        [0, NO_SIZE, 'out'],
        [0.3, sizeOf(1.28)],
        [0.45, sizeOf(0.92)],
        [0.6, sizeOf(1)],
      ],
      turn: [
        [0, 60, 'out'],
        [0.45, 0],
      ],
    },
    loop: {
      size: [
        [0, sizeOf(1)],
        [LOOP_SECONDS / 2, sizeOf(1.05)],
        [LOOP_SECONDS, sizeOf(1)],
      ],
    },
  },
  {
    part: 'glint',
    glow: true,
    entry: {
      move: [[0, [-22, 34]]],
      size: [
        [0, NO_SIZE],
        [0.6, NO_SIZE, 'out'],
        [0.8, sizeOf(1)],
        [ENTRY_SECONDS, NO_SIZE],
      ],
    },
    loop: {
      move: [
        [0, [-22, 34], 'step'],
        [2, [34, 6]],
      ],
      size: [
        [0, NO_SIZE],
        [0.8, NO_SIZE, 'out'],
        [1.1, sizeOf(0.9)],
        [1.5, NO_SIZE],
        [2.6, NO_SIZE, 'out'],
        [2.9, sizeOf(0.8)],
        [3.3, NO_SIZE],
      ],
    },
  },
  ...slips(),
];

/** Paper slips that fly up at first, and later fall here and there. */
function slips(): Piece[] {
  const random = new Random('confetti');
  const FALL = 2.2;
  return Array.from({ length: 18 }, (_, i): Piece => {
    const colour = SLIPS[i % SLIPS.length]!;
    const [clear, full] = [withAlpha(colour, 0), withAlpha(colour, 1)];
    const x = ((i + 0.5) / 18 - 0.5) * 400 + random.between(-12, 12);
    const top = random.between(60, 150);
    const turn = random.between(-500, 500);
    const start = random.between(0.1, LOOP_SECONDS - FALL - 0.1);
    return {
      part: 'slip',
      tint: clear,
      entry: {
        move: [
          [0, [0, 0]],
          [0.15, [0, 0], 'out'],
          [0.6, [x * 0.8, top], 'in'],
          [ENTRY_SECONDS, [x, top - 90]],
        ],
        turn: [
          [0, 0, 'even'],
          [ENTRY_SECONDS, turn],
        ],
        colour: [
          [0, clear, 'step'],
          [0.15, full],
          [0.85, full],
          [ENTRY_SECONDS, clear],
        ],
      },
      loop: {
        move: [
          [0, [x, top]],
          [start, [x, top], 'even'],
          [start + FALL, [x + 20, top - 150]],
        ],
        turn: [
          [0, 0],
          [start, 0, 'even'],
          [start + FALL, turn],
        ],
        colour: [
          [0, clear],
          [start, clear],
          [start + 0.4, full],
          [start + FALL - 0.5, full],
          [start + FALL, clear],
        ],
      },
    };
  });
}

const movement = (name: 'entry' | 'loop'): Movement => ({
  bones: Object.fromEntries(pieces.map((piece, i) => [`piece${i}`, piece[name]])),
  slots: Object.fromEntries(pieces.map((piece, i) => [`piece${i}`, { colour: piece[name].colour }])),
});

/**
 * Star, wreath and confetti over a panel with what the player has won. The origin is at the upper edge of the panel.
 */
export const celebration = (): Rig => ({
  parts,
  bones: [
    { name: 'root' },
    { name: 'middle', parent: 'root', y: STAR_HEIGHT },
    ...pieces.map((_, i) => ({ name: `piece${i}`, parent: 'middle' })),
  ],
  slots: pieces.map(({ part, glow, tint }, i) => ({ name: `piece${i}`, bone: `piece${i}`, parts: [part], glow, tint })),
  movements: { animation: movement('entry'), animation01: movement('loop') },
  scale: [1.1, 1.1],
  size: { width: 480, height: 220 },
});
