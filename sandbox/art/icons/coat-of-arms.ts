import { createCanvas, Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import { color } from '../../../src/ui/kit/theme.ts';
import { Random } from '../draw/random.ts';
import { keyInNameOrRandom } from '../draw/tables.ts';
import { drawShape } from './shapes.ts';
import { charges } from './words.ts';

/** Colours of an area in a coat of arms. */
type Enamel = readonly [light: string, dark: string];

const ENAMELS: Readonly<Record<string, Enamel>> = {
  teal: ['#3FB9A4', '#14665F'],
  blue: ['#4F8BD8', '#20468C'],
  red: ['#E0606A', '#8A2138'],
  gold: ['#F3C65F', '#B8741F'],
  violet: ['#9A6BCB', '#4B2A7E'],
  green: ['#74AE5B', '#2F6338'],
  white: ['#FFF7E2', '#D9C79C'],
  black: ['#5A6AA3', '#27315C'],
};
const isPale = (enamel: string) => enamel === 'gold' || enamel === 'white';

/** Outlines of the shields in a square of 100. */
const SHIELD_OUTLINES = [
  'M14 12H86V50C86 72 70 86 50 93C30 86 14 72 14 50Z',
  'M50 8C60 15 74 17 86 13C84 26 88 36 87 50C86 72 70 86 50 93C30 86 14 72 13 50C12 36 16 26 14 13C26 17 40 15 50 8Z',
  'M50 8A42 42 0 1 1 50 92A42 42 0 1 1 50 8Z',
];

/** Parts of a shield that have the second colour. */
const SECOND_COLOUR_AREAS = [
  '',
  'M50 0H100V100H50Z',
  'M0 0H100V34H0Z',
  'M0 0H100L0 100Z',
  'M50 0H100V50H50ZM0 50H50V100H0Z',
  'M50 44L100 84V100H0V84Z',
  'M34 0H66V100H34Z',
];

/** Draws a coat of arms, chosen by the name. If the name holds a colour, the shield has it. */
export function drawArms(name: string, size: number): Buffer {
  const random = new Random(name);
  const main = keyInNameOrRandom(name, ENAMELS, random);
  const second = random.pick(Object.keys(ENAMELS).filter((enamel) => isPale(enamel) !== isPale(main)));
  const outline = new Path2D(random.pick(SHIELD_OUTLINES));
  const field = new Path2D(random.pick(SECOND_COLOUR_AREAS));
  const charge = random.pick(charges);

  const picture = createCanvas(size, size);
  const g = picture.getContext('2d');
  g.scale(size / 100, size / 100);
  g.lineJoin = 'round';
  drawRim(g, outline, 11, color.ink9);
  drawRim(g, outline, 6, color.gold3);
  g.save();
  g.clip(outline);
  fill(g, new Path2D('M0 0H100V100H0Z'), ENAMELS[main]!);
  fill(g, field, ENAMELS[second]!);
  light(g, outline);
  g.restore();
  drawRim(g, outline, 1.6, color.gold7);
  const material = main === 'gold' || second === 'gold' ? 'steel' : 'gold'; // the icon must stand out from the shield
  const icon = drawShape({ shape: charge, material }, size * 0.6);
  g.drawImage(icon, 20, 18, 60, 60);
  return picture.toBuffer('image/png');
}

function drawRim(g: SKRSContext2D, outline: Path2D, width: number, colour: string): void {
  g.lineWidth = width;
  g.strokeStyle = colour;
  g.stroke(outline);
}

function fill(g: SKRSContext2D, part: Path2D, [light, dark]: Enamel): void {
  const fade = g.createLinearGradient(0, 5, 0, 95);
  fade.addColorStop(0, light);
  fade.addColorStop(1, dark);
  g.fillStyle = fade;
  g.fill(part);
}

/** Draws a light strip at the top and a darker lip at the bottom, as on all of the game's interface. */
function light(g: SKRSContext2D, outline: Path2D): void {
  for (const [down, colour] of [
    [3, '#FFFFFF66'],
    [-4, '#0F153055'],
  ] as const) {
    const strip = new Path2D('M-10 -10H110V110H-10Z');
    strip.addPath(outline, { a: 1, b: 0, c: 0, d: 1, e: 0, f: down });
    g.fillStyle = colour;
    g.fill(strip, 'evenodd');
  }
}
