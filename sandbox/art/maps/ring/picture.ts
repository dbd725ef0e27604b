import { circle, type Drawing, fade, rect, type Shape } from '../../../../src/ui/kit/art/drawing.ts';
import { Random } from '../../draw/random.ts';

/** The sand: its middle and how far it reaches, in pixels of the map. The seats rise round it. */
export interface Sand {
  x: number;
  y: number;
  wide: number;
  high: number;
}

const TIERS = 5;
/** By how much each tier lies farther out than the one below it. */
const STEP = { wide: 33, high: 19, up: 4 };
const WALL = 26;
/** From the lowest tier up. */
const stones = ['#b98f7b', '#ae8479', '#a27a78', '#957077', '#876675'];
const clothes = ['#c76a5e', '#5e7fa8', '#d9a95a', '#6f9a83', '#8d6ba0', '#cbb79a'];
const hair = ['#3e3450', '#5a4148', '#7a5a4e', '#4a5676', '#8c7468'];
const skins = ['#e9c4a2', '#c99673', '#9c6b53', '#b9c9a6'];
const BLUE = '#4f86b8';
const RED = '#c8564b';
const GOLD = '#f3cb6d';
const DRAPES = 26;
const SCRAPES = 52;

const at = ({ x, y, wide, high }: Sand, turn: number) => ({
  x: x + Math.cos(turn) * wide,
  y: y + Math.sin(turn) * high,
});

/** Heads and shoulders along the far half of a tier, larger the nearer they sit. */
function crowd(seat: Sand, random: Random): Shape[] {
  const count = Math.round(seat.wide / 8.5);
  return Array.from({ length: count }, (_, i) => {
    const turn = Math.PI * (1 + (i + random.between(0.2, 0.8)) / count);
    const near = 0.74 + Math.sin(turn) * 0.18;
    const { x, y } = at(seat, turn);
    return [
      { d: `M${x - 13 * near} ${y + 6}a${13 * near} ${17 * near} 0 0 1 ${26 * near} 0Z`, fill: random.pick(clothes) },
      { d: circle(x, y - 14 * near, 7.5 * near), fill: random.pick(skins) },
    ];
  }).flat();
}

/** Those who sit before whoever looks on: he sees them from behind, in the shade. */
function neighbours(width: number, from: number, to: number, random: Random): Shape[] {
  const rows: Shape[][] = [];
  for (let y = from + 30, size = 17; y < to; y += size * 2.1, size += 5.5) {
    const step = size * 3;
    const shift = (rows.length % 2) / 2;
    for (let x = (shift - 0.5) * step; x < width + step; x += step) {
      const [middle, top] = [x + random.between(-7, 7), y - random.between(0, 10)];
      const shoulders = `M${middle + size * 1.4} ${to}V${top + size * 2}q0 ${-size} ${-size * 1.4} ${-size}t${-size * 1.4} ${size}V${to}Z`;
      const head = circle(middle, top + size * 0.2, size * 0.84, size);
      rows.push([
        { d: shoulders, fill: random.pick(clothes) },
        { d: head, fill: random.pick(hair) },
        { d: shoulders + head, fill: '#33295a', alpha: 0.32 },
      ]);
    }
  }
  return rows.flat();
}

const pennant = (x: number, y: number, colour: string, way: number): Shape[] => [
  { d: `M${x} ${y}V${y - 68}`, line: '#5b4458', width: 4.5 },
  {
    d: `M${x} ${y - 68}q${way * 18} -7 ${way * 30} 3t${way * 28} 1.5l${-way * 12} 10l${way * 9} 14q${-way * 16} 4.5 ${-way * 28} -3t${-way * 27} 1.5Z`,
    fill: colour,
  },
  { d: circle(x, y - 71, 4.5), fill: GOLD },
];

/** Cloth in the colours of both sides hangs from the wall round the sand. */
const drapes = (wall: Sand): Shape[] =>
  Array.from({ length: DRAPES }, (_, i) => {
    const [from, to] = [i + 0.14, i + 0.86].map((part) => at(wall, Math.PI * (1 + part / DRAPES))) as [Sand, Sand];
    const low = WALL - 7;
    const middle = (from.x + to.x) / 2;
    return {
      d: `M${from.x} ${from.y}L${to.x} ${to.y}v${low}L${middle} ${(from.y + to.y) / 2 + low + 5}L${from.x} ${from.y + low}Z`,
      fill: i < DRAPES / 2 ? BLUE : RED,
    };
  });

/** What feet have left. */
const scrapes = (sand: Sand, random: Random): Shape[] =>
  Array.from({ length: SCRAPES }, () => {
    const far = Math.sqrt(random.between(0.02, 0.85));
    const { x, y } = at({ ...sand, wide: sand.wide * far, high: sand.high * far }, random.between(0, Math.PI * 2));
    const long = random.between(10, 34);
    return {
      d: `M${x} ${y}q${long / 2} ${random.between(-5, 5)} ${long} 0`,
      line: random.chance(0.5) ? '#c99c63' : '#fbe9bf',
      ...{ width: random.between(1.5, 3.8), alpha: 0.6 },
    };
  });

/** A ring of sand under the evening sky, with all who have come to watch. */
export function ringPicture(width: number, height: number, sand: Sand): Drawing {
  const random = new Random('the ring');
  const { x, y, wide, high } = sand;
  const seatsOf = (tier: number): Sand => ({
    ...{ x, y: y - WALL - tier * STEP.up },
    ...{ wide: wide + 20 + tier * STEP.wide, high: high + 9 + tier * STEP.high },
  });
  const rim = seatsOf(TIERS);
  const sides = [-0.76, -0.46, -0.16, 0.16, 0.46, 0.76].map((part) => part * 0.8);
  return [
    { d: rect(0, 0, width, height), fill: fade(0, rim.y - rim.high + 45, '#5e83be', '#a9bedb', '#f7ddb2') },
    ...sides.flatMap((part) =>
      pennant(
        x + part * rim.wide,
        rim.y - rim.high * Math.sqrt(1 - part ** 2) + 25,
        part < 0 ? BLUE : RED,
        Math.sign(part),
      ),
    ),
    { d: rect(0, y, width, height), fill: '#6e5468' },
    ...stones
      .map((stone, tier): Shape[] => {
        const seat = seatsOf(tier);
        const step = circle(x, seat.y, seat.wide + 22, seat.high + 15);
        return [
          { d: step, fill: stone },
          { d: step, line: '#ffe7c4', width: 1.5, alpha: 0.25 },
          ...crowd(seat, random),
        ];
      })
      .reverse()
      .flat(),
    { d: circle(x, y - WALL, wide + 12, high + 9), fill: '#6e4a4e' },
    { d: circle(x, y - WALL, wide + 12, high + 9), line: GOLD, width: 3 },
    ...drapes({ x, y: y - WALL + 6, wide: wide + 2, high: high + 2 }),
    { d: circle(x, y, wide, high), fill: fade(y - high, y + high, '#d9ae74', '#efcf98', '#e6c088') },
    { d: circle(x, y + 6, wide - 14, high - 12), fill: '#f2d7a3', alpha: 0.7 },
    { d: circle(x, y + 3, wide * 0.42, high * 0.42), line: '#fff3d0', width: 3.8, alpha: 0.7 },
    ...scrapes(sand, random),
    ...neighbours(width, y + high, height, random),
  ];
}
