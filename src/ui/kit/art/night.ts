import { seededRandom } from '../random';
import { castle } from './castle';
import { circle, type Drawing, rect, type Shape, verticalGradient } from './drawing';
import { pine } from './pine';
import { unicorn } from './unicorn';

const MOON_POSITION = { x: 375, y: 500 };

/** Height by which the sky continues above the picture, and the meadow below it, for screens taller than 1334. */
const EXTRA_HEIGHT = 400;

function makeStars(): Shape[] {
  const between = seededRandom(5);
  return Array.from({ length: 70 }, (_, i): Shape => {
    const [x, y, r, alpha] = [between(0, 750), between(0, 640), between(1, 3.2), between(0.3, 0.9)];
    return i % 7
      ? { d: circle(x, y, r), fill: '#FFF3D2', alpha }
      : { d: `M${x} ${y - 9}l2.5 6.5l6.5 2.5l-6.5 2.5l-2.5 6.5l-2.5-6.5l-6.5-2.5l6.5-2.5z`, fill: '#FFE9B0' };
  });
}

const makeHill = (d: string, top: number, colours: readonly [string, string], edge: string, bottom = 1334): Drawing => [
  { x: 0, y: -5, parts: [{ d, fill: edge }] },
  { d, fill: verticalGradient(top, bottom, ...colours) },
];

const moon: Drawing = [
  { d: circle(MOON_POSITION.x, MOON_POSITION.y, 300), fill: '#FFF3D2', alpha: 0.07 },
  { d: circle(MOON_POSITION.x, MOON_POSITION.y, 256), fill: '#FFF3D2', alpha: 0.12 },
  { d: circle(MOON_POSITION.x, MOON_POSITION.y, 212), fill: verticalGradient(288, 712, '#FFFCEE', '#F5DFAE') },
  {
    d: circle(250, 470, 22) + circle(282, 590, 30) + circle(500, 600, 20) + circle(300, 390, 14),
    fill: '#E8CE97',
    alpha: 0.5,
  },
];

const pines = (
  [
    [60, 800, 1.1],
    [118, 786, 0.9],
    [30, 830, 1.2],
    [690, 790, 1.1],
    [640, 800, 0.85],
    [725, 810, 1.2],
  ] as const
).map(([x, y, scale]) => ({ x, y, scale, parts: pine }));

/** Background of the login and loading screens: 750×1334, with more above and below. */
export const night: Drawing = [
  {
    d: rect(0, -EXTRA_HEIGHT, 750, 960 + EXTRA_HEIGHT),
    fill: verticalGradient(0, 960, '#1B2350', '#5D6FB0', '#F5CFA5'),
  },
  ...makeStars(),
  ...moon,
  ...makeHill('M0 690Q110 600 230 670T470 650T750 640V960H0Z', 602, ['#8A92C6', '#6E82B4'], '#AAB0DA', 960),
  { x: 160, y: 318, scale: 0.84, parts: unicorn },
  { x: 596, y: 692, scale: 1.02, parts: castle },
  ...makeHill('M0 740Q150 650 320 730T600 700T750 720V960H0Z', 650, ['#5F87AE', '#4A7594'], '#86AECB', 960),
  ...makeHill('M0 800Q200 710 400 780T750 740V1000H0Z', 740, ['#3F7F8C', '#2C5F6C'], '#63A3AC', 1000),
  ...pines,
  ...makeHill('M0 880Q180 800 375 850T750 840V1334H0Z', 831, ['#2A5F66', '#1B4149'], '#4A8C8E'),
  ...makeHill(`M0 960Q220 890 420 930T750 910V${1334 + EXTRA_HEIGHT}H0Z`, 910, ['#1C3F50', '#131D3C'], '#2F6072'),
];
