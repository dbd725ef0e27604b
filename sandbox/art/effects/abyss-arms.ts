import type { SKRSContext2D } from '@napi-rs/canvas';
import { oval, type Part } from '../draw/outline.ts';
import { paint } from '../draw/paint.ts';
import { Random } from '../draw/random.ts';
import type { Keys, Pair, Rig } from '../rig/rig.ts';

/** Where they come from: the way in from the middle of that edge, y upward. */
const sides = { up: [0, -1], down: [0, 1], left: [1, 0], right: [-1, 0] } as const;

/** How long each edge is. */
const LONG = { across: 750, down: 1334 };

/** At a part of the edge, counted from its middle: how large the arm is, and how far it leans towards the edge's end. */
type Place = readonly [along: number, size: number, lean?: number];

/** The long ones reach in where no buttons and plates are: under them the player has to see what he touches. */
const places: Readonly<Record<keyof typeof sides, readonly Place[]>> = {
  up: [
    [-0.5, 0.4, 34],
    [-0.03, 0.3, -10],
    [0.32, 0.34, 6],
    [0.5, 0.4, -34],
  ],
  down: [
    [-0.5, 0.36, 30],
    [-0.1, 0.22],
    [0.245, 0.4, -4],
    [0.5, 0.34, -30],
  ],
  left: [
    [-0.25, 0.24],
    [-0.08, 0.6, -26],
    [-0.03, 1.05, -6],
    [0.02, 0.9, 14],
    [0.07, 0.56, 34],
    [0.36, 0.6, -8],
    [0.39, 0.86, 8],
    [0.42, 0.5, 26],
  ],
  right: [
    [-0.37, 0.26],
    [-0.16, 0.2],
    [0.05, 0.42, 10],
    [0.07, 0.3, 30],
    [0.36, 0.66, -14],
    [0.39, 1, 4],
    [0.415, 0.64, 24],
  ],
};

const ROUND = 4;
const BAND = 40;
const DEEP = 24;

/** From its root upward, ever thinner and ever more bent: it feels for something. */
const spine = (() => {
  const STEPS = 26;
  let [x, y, heading] = [0, 14, 0.16];
  return Array.from({ length: STEPS + 1 }, (_, i) => {
    const part = i / STEPS;
    const point = { x, y, heading, half: 15 * (1 - part) ** 0.8 + 1.6 };
    heading += part < 0.36 ? -0.05 : 0.04 + 0.42 * (part - 0.3) ** 1.3;
    x += Math.sin(heading) * 5.4;
    y -= Math.cos(heading) * 5.4;
    return point;
  });
})();

const beside = (side: number, from = 0, to = spine.length): string[] =>
  spine
    .slice(from, to)
    .map(({ x, y, heading, half }) => `${x + Math.cos(heading) * half * side} ${y + Math.sin(heading) * half * side}`);

const suckers = spine.flatMap(({ x, y, heading, half }, i) =>
  i % 2 && i > 3 && i < 22
    ? oval(x + Math.cos(heading) * half * 0.5, y + Math.sin(heading) * half * 0.5, half * 0.26, half * 0.32)
    : [],
);

const arm: Part<never> = [
  ['fill', '#140c2a', `M${[...beside(-1), ...beside(1).reverse()].join('L')}Z`],
  ['fill', '#2a1850', `M${[...beside(-0.9), ...beside(-0.2).reverse()].join('L')}Z`],
  ['line', '#8a5ae0', 1.8, `M${beside(-0.86, 2).join('L')}`],
  ['fill', '#6a44b4', suckers.join('')],
];

const inwards =
  ([x, y]: Pair, isMirrored: boolean) =>
  (g: SKRSContext2D): void => {
    g.rotate(Math.atan2(x, y));
    if (isMirrored) g.scale(-1, 1);
    paint<never>(g, arm, {});
  };

/** The dark that they come out of; it is stretched along the edge. */
const dark =
  ([x, y]: Pair) =>
  (g: SKRSContext2D): void => {
    const fading = g.createLinearGradient(0, 0, x * BAND, -y * BAND);
    fading.addColorStop(0, 'rgba(18, 11, 38, 0.6)');
    fading.addColorStop(0.3, 'rgba(30, 16, 62, 0.34)');
    fading.addColorStop(1, 'rgba(58, 28, 110, 0)');
    g.fillStyle = fading;
    if (x) g.fillRect(Math.min(0, x * BAND), -BAND / 2, BAND, BAND);
    else g.fillRect(-BAND / 2, Math.min(0, -y * BAND), BAND, BAND);
  };

/** Black arms that reach in from an edge of the screen. Their feet are in the middle of that edge. */
export function abyssArms(edge: keyof typeof sides): Rig {
  const inward = sides[edge];
  const [x] = inward;
  const length = x ? LONG.down : LONG.across;
  const random = new Random(`${edge} arms`);
  // Whoever leans to the end of an edge turns one way on two of them, and the other way on the others.
  const away = edge === 'up' || edge === 'right' ? 1 : -1;
  const arms = places[edge].map(([along, reach, lean = 0], i) => {
    const [sway, start] = [random.between(5, 9), random.between(0, 1)];
    // Twice a round it stretches, and it never stands still.
    const keys = <Value>(value: (phase: number) => Value): Keys<Value> =>
      Array.from({ length: 9 }, (_, step) => [(step / 8) * ROUND, value((start + step / 8) * 2 * Math.PI), 'even']);
    return {
      bone: { name: `arm${i}`, parent: 'root', x: x ? 0 : along * length, y: x ? -along * length : 0 },
      slot: { name: `arm${i}`, bone: `arm${i}`, parts: [i % 2 ? 'arm' : 'mirrored'] },
      track: {
        turn: keys((phase) => lean * away + sway * Math.sin(phase)),
        size: keys((phase): Pair => {
          const far = reach * (1 + 0.08 * Math.sin(2 * phase + 1));
          return x ? [far, reach] : [reach, far];
        }),
      },
    };
  });
  const deep = (part: number): Pair =>
    x ? [(DEEP * part) / BAND, length / BAND] : [length / BAND, (DEEP * part) / BAND];
  return {
    parts: { dark: dark(inward), arm: inwards(inward, false), mirrored: inwards(inward, true) },
    bones: [{ name: 'root' }, { name: 'dark', parent: 'root' }, ...arms.map(({ bone }) => bone)],
    slots: [{ name: 'dark', bone: 'dark', parts: ['dark'] }, ...arms.map(({ slot }) => slot)],
    movements: {
      animation: {
        bones: {
          dark: {
            size: [
              [0, deep(1)],
              [ROUND / 2, deep(1.35)],
              [ROUND, deep(1)],
            ],
          },
          ...Object.fromEntries(arms.map(({ bone, track }) => [bone.name, track])),
        },
      },
    },
    scale: [1, 1],
    size: { width: x ? DEEP : length, height: x ? length : DEEP },
  };
}
