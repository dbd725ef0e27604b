import type { SKRSContext2D } from '@napi-rs/canvas';
import { type Hex, mixColours } from '../draw/colour.ts';
import { oval, roundedBox } from '../draw/outline.ts';
import { drawClipped, drawFlat, fill, line, softEdge } from '../draw/paint.ts';
import type { Random } from '../draw/random.ts';
import type { Mood } from './moods.ts';

type Leaf = readonly [Hex, Hex, Hex, Hex];
const EDGE_WIDTH = 1.5;

function cloudPath(random: Random, x: number, y: number, width: number, height: number, grow = 0): string {
  const bumps = Math.round(7 + width / 9);
  let path = oval(x, y, width * 0.8 + grow, height * 0.8 + grow);
  for (let i = 0; i < bumps; i++) {
    const angle = ((i + random.between(-0.25, 0.25)) / bumps) * 2 * Math.PI;
    const reach = 0.74 * random.between(0.86, 1.06);
    const radius = ((width + height) / 2) * random.between(0.3, 0.4) + grow;
    path += oval(x + Math.cos(angle) * width * reach, y + Math.sin(angle) * height * reach, radius);
  }
  return path;
}

/** Draws a treetop: the same cloud again and again, each time smaller, lighter and further to the upper left. */
function foliage(
  g: SKRSContext2D,
  random: Random,
  x: number,
  y: number,
  width: number,
  height: number,
  leaf: Leaf,
): void {
  const outline = cloudPath(random, x, y, width, height);
  line(g, softEdge(leaf[0]), EDGE_WIDTH * 2, outline);
  fill(g, leaf[0], outline);
  fill(g, leaf[1], cloudPath(random, x - width * 0.07, y - height * 0.13, width * 0.84, height * 0.84));
  fill(g, leaf[2], cloudPath(random, x - width * 0.15, y - height * 0.27, width * 0.62, height * 0.62));
  g.globalAlpha = 0.55;
  for (let i = 0; i < width / 5; i++) {
    const angle = random.between(0, 2 * Math.PI);
    const reach = random.between(0.25, 0.75);
    const [u, v, r] = [x + Math.cos(angle) * width * reach, y + Math.sin(angle) * height * reach, random.between(4, 7)];
    line(g, leaf[0], 2.2, `M${u + r * 0.88} ${v + r * 0.48}A${r} ${r} 0 0 1 ${u - r * 0.8} ${v + r * 0.6}`);
  }
  g.globalAlpha = 1;
  for (let i = 0; i < width / 3; i++) {
    const angle = random.between(2.6, 5.4);
    const reach = random.between(0.1, 0.66);
    const [u, v] = [x + (Math.cos(angle) * reach - 0.12) * width, y + (Math.sin(angle) * reach - 0.16) * height];
    fill(g, leaf[3], oval(u, v, random.between(3, 6), random.between(1.8, 3), random.between(-52, 6)));
  }
}

function trunk(g: SKRSContext2D, { trunk: [shade, bark] }: Mood, w: number, height: number): void {
  const roots = `Q${w * 0.3} -3 0 5Q${-w * 0.3} -2 ${-w * 1.1} 2`;
  const shape = `M${-w * 1.1} 2Q${-w / 2} -6 ${-w / 2} ${-height}L${w / 2} ${-height}Q${w / 2} -6 ${w * 1.2} 3${roots}`;
  drawFlat(g, bark, shape, EDGE_WIDTH);
  drawClipped(g, shape, () => {
    g.fillStyle = shade;
    g.fillRect(0, -height, w * 2, height + 8);
    g.fillRect(-w, -height, w * 2, height * 0.45);
  });
}

function roundTree(g: SKRSContext2D, random: Random, mood: Mood, leaf: Leaf, variant: number): void {
  trunk(g, mood, 11, 46);
  const [width, height] = [random.between(46, 54), random.between(40, 46)];
  const twoCrowns = variant % 3 === 1;
  if (twoCrowns) foliage(g, random, random.between(16, 24), -56, width * 0.6, height * 0.62, leaf);
  foliage(
    g,
    random,
    twoCrowns ? -8 : 0,
    twoCrowns ? -84 : -76,
    width * (twoCrowns ? 0.86 : 1),
    height * (twoCrowns ? 0.9 : 1),
    leaf,
  );
}

function fir(g: SKRSContext2D, random: Random, mood: Mood, leaf: Leaf): void {
  trunk(g, mood, 9, 26);
  const foot = random.between(40, 46);
  for (let skirt = 0; skirt < 4; skirt++) {
    const w = foot * (1 - skirt * 0.21);
    const y = -14 - skirt * 27;
    const top = y - 44 + skirt * 2;
    const down = (part: number) => top + (y - top) * part;
    const hem = [1, 2, 3, 4, 5, 6, 7, 8].map((i) => `L${w - (i * w) / 4} ${y + (i % 2 ? 8 : 1)}`).join('');
    const shape = `M0 ${top}Q${w * 0.35} ${down(0.6)} ${w} ${y}${hem}Q${-w * 0.35} ${down(0.6)} 0 ${top}`;
    drawFlat(g, leaf[1], shape, EDGE_WIDTH);
    drawClipped(g, shape, () => {
      fill(g, leaf[0], `M0 ${top}L${w * 1.1} ${y + 12}L${-w * 0.2} ${y + 12}Z`);
      fill(g, leaf[2], oval(-w * 0.56, y - 5, w * 0.34, 9, -29));
      const rightHem = `Q${w * 0.3} ${down(0.5)} ${w * 0.62} ${down(0.82)}Q${w * 0.2} ${down(0.58)} 0 ${down(0.7)}`;
      const leftHem = `Q${-w * 0.25} ${down(0.66)} ${-w * 0.9} ${y - 1}Q${-w * 0.3} ${down(0.5)} 0 ${top - 3}`;
      fill(g, leaf[3], `M0 ${top - 3}${rightHem}${leftHem}`); // snow, or light
    });
  }
}

function cactus(g: SKRSContext2D, leaf: Leaf): void {
  for (const [x, y, width, height] of [
    [-25, -38, 15, 34],
    [-16, -36, 26, 14],
    [26, -50, 15, 36],
    [17, -48, 26, 14],
    [0, 4, 26, 106],
  ] as const) {
    const shape = roundedBox(x - width / 2, y - height, width, height, Math.min(width, height) / 2);
    drawFlat(g, leaf[1], shape, EDGE_WIDTH);
    drawClipped(g, shape, () => {
      g.fillStyle = leaf[0];
      g.fillRect(x + width * 0.12, y - height, width, height);
      g.fillStyle = leaf[2];
      g.fillRect(x - width * 0.34, y - height, width * 0.2, height);
    });
  }
}

function palm(g: SKRSContext2D, random: Random, { trunk: [shade, bark] }: Mood, leaf: Leaf): void {
  const lean = random.between(-14, 14);
  const stem = `M-9 3Q${-4 + lean * 0.2} -50 ${lean - 5} -92L${lean + 5} -92Q${6 + lean * 0.2} -50 10 3Z`;
  drawFlat(g, bark, stem, EDGE_WIDTH);
  drawClipped(g, stem, () => {
    for (let y = 0; y > -92; y -= 11) line(g, shade, 3, `M-20 ${y}Q0 ${y + 6} 24 ${y - 2}`);
  });
  [-2.75, -0.4, -2.2, -0.95, 2.85, 0.3, -1.57].forEach((angle, i) => {
    const length = random.between(50, 60);
    const [dx, dy] = [Math.cos(angle) * length, Math.sin(angle) * length];
    const tip = `${lean + dx} ${dy * 0.6 - 78}`;
    const bend = (lift: number) => `${lean + dx * 0.55} ${dy * 0.75 - 106 + lift}`;
    drawFlat(g, leaf[i > 3 ? 2 : 1], `M${lean} -92Q${bend(-9)} ${tip}Q${bend(12)} ${lean} -92`, EDGE_WIDTH);
    line(g, leaf[3], 2, `M${lean} -92Q${bend(0)} ${tip}`);
  });
}

/** Draws a withered tree, whose trunk and branches fork. */
function bareTree(g: SKRSContext2D, random: Random, { trunk: [shade, bark] }: Mood): void {
  const grow = (x: number, y: number, angle: number, length: number, width: number): string[][] => {
    const [endX, endY] = [x + Math.cos(angle) * length, y + Math.sin(angle) * length];
    const bend = `${x + Math.cos(angle - 0.25) * length * 0.5} ${y + Math.sin(angle - 0.25) * length * 0.5}`;
    const own = [`${width}`, `M${x} ${y}Q${bend} ${endX} ${endY}`];
    if (width < 4) return [own];
    const sides = [random.between(-0.75, -0.4), random.between(0.35, 0.75)];
    return [
      own,
      ...sides.flatMap((turn) => grow(endX, endY, angle + turn, length * random.between(0.6, 0.78), width * 0.6)),
    ];
  };
  const branches = grow(0, 2, random.between(-1.7, -1.44), 52, 15);
  for (const [width, path] of branches) line(g, softEdge(shade), Number(width) + EDGE_WIDTH * 2, path!);
  for (const [width, path] of branches) line(g, bark, Number(width), path!);
  for (const [width, path] of branches) line(g, shade, Number(width) * 0.35, path!);
}

export function rock(
  g: SKRSContext2D,
  random: Random,
  x: number,
  y: number,
  w: number,
  h: number,
  [shade, colour, light]: Mood['rock'],
): void {
  const jag = () => random.between(-2, 2);
  const at = (u: number, v: number) => `${x + u * w} ${y + v * h}`;
  const rim = [
    [-1, 0],
    [-0.86, -0.55],
    [-0.3, -1],
    [0.3, -0.92],
    [0.82, -0.5],
    [1, 0.08],
    [0.3, 0.2],
    [-0.5, 0.18],
  ];
  const shape = `M${rim.map(([u, v]) => `${x + u! * w + jag()} ${y + v! * h + jag()}`).join('L')}Z`;
  drawFlat(g, colour, shape, EDGE_WIDTH);
  drawClipped(g, shape, () => {
    fill(g, shade, `M${at(0.15, -0.42)}L${at(0.9, -0.62)}L${at(1.3, 1)}L${at(-0.1, 1)}Z`);
    fill(g, light, `M${at(-1, -0.5)}L${at(-0.3, -1.1)}L${at(0.36, -1.1)}L${at(0.12, -0.45)}L${at(-0.5, -0.3)}Z`);
  });
}

/** Draws a tree of the desert: a cactus, a palm, or needles of rock. */
function desertTree(g: SKRSContext2D, random: Random, mood: Mood, leaf: Leaf, variant: number): void {
  if (variant === 2) cactus(g, leaf);
  else if (variant < 2) palm(g, random, mood, leaf);
  else needles(g, random, mood, variant);
}

function needles(g: SKRSContext2D, random: Random, mood: Mood, variant: number): void {
  const group = [
    [0, 0, 24, random.between(84, 104)],
    [-20, 5, 17, 46],
    [19, 8, 15, 34],
  ] as const;
  for (const [x, y, width, height] of group.slice(0, 1 + (variant % 3)))
    rock(g, random, x, y, width, height, mood.rock);
}

export function tree(g: SKRSContext2D, random: Random, mood: Mood, variant: number): void {
  const leaf = mood.leaf[variant % mood.leaf.length]!;
  if (mood.tree === 'desert') desertTree(g, random, mood, leaf, variant);
  else if (mood.tree === 'palm' && variant < 6) palm(g, random, mood, leaf);
  else if (mood.tree === 'bare' && variant < 5) bareTree(g, random, mood);
  else if (mood.tree === 'fir' || variant > 6) fir(g, random, mood, leaf);
  else roundTree(g, random, mood, leaf, variant);
}

/** Draws a tree that has only wood around it. These trees are darker, so that open ground stands out. */
export function deepTree(g: SKRSContext2D, random: Random, mood: Mood, variant: number): void {
  const deepen = (tone: Hex, dark: Hex) => mixColours(mixColours(tone, dark, 0.3), '#2b3566', 0.2);
  const leaf = mood.leaf.map(([a, b, c, d]): Leaf => [deepen(a, a), deepen(b, a), deepen(c, a), deepen(d, a)]);
  tree(g, random, { ...mood, leaf }, variant);
}

export function bush(g: SKRSContext2D, random: Random, mood: Mood, variant: number): void {
  foliage(g, random, 0, -17, 27, 20, [...mood.bush, mixColours(mood.bush[2], '#ffffff', 0.25)]);
  const blossoms = variant % 2 && mood.tree === 'round' ? 7 : 0;
  for (let i = 0; i < blossoms; i++)
    fill(g, mood.flowers.at(-2)!, oval(random.between(-20, 20), random.between(-30, -8), 2.8));
}

export function rocks(g: SKRSContext2D, random: Random, mood: Mood, variant: number): void {
  const group =
    variant % 2
      ? [
          [0, 0, 15, 17],
          [-13, 4, 17, 25],
          [13, 7, 9, 10],
        ]
      : [[0, 0, 25, 34]];
  for (const [x, y, width, height] of group) rock(g, random, x!, y!, width!, height!, mood.rock);
}

export function reeds(g: SKRSContext2D, random: Random, mood: Mood): void {
  for (let i = 0; i < 9; i++) {
    const [x, height, lean] = [random.between(-22, 22), random.between(22, 42), random.between(-8, 8)];
    const stalk = `M${x} 0Q${x} ${-height * 0.6} ${x + lean} ${-height}`;
    line(g, softEdge(mood.blade[0]), 4.6, stalk);
    line(g, mood.blade[i % 2]!, 2.6, stalk);
    if (i % 3 === 0) drawFlat(g, '#8a5a3c', oval(x + lean, -height - 3, 3, 7, lean * 2), EDGE_WIDTH);
  }
}
