import { createRequire } from 'node:module';
import { dirname, join } from 'node:path';
import { createCanvas, GlobalFonts, type SKRSContext2D } from '@napi-rs/canvas';
import { darker, type Hex, INK, lighter } from './draw/colour.ts';
import { drawClipped, fill, line } from './draw/paint.ts';

const [WIDTH, HEIGHT] = [360, 128];
const FONT = 'Grenze';
const MAX_FONT_SIZE = 42;
const MAX_TEXT_WIDTH = 226;
const LOWERCASE_WORDS = new Set(['of', 'the', 'and']);
const GOLD: Hex = '#f3cb6d';

const COLOURS: Readonly<Record<string, Hex>> = {
  gold: '#d68f2c',
  ruby: '#c23c46',
  sapphire: '#3674c8',
  amethyst: '#7d4cba',
  mint: '#24917f',
  steel: '#6c7c98',
};

const fonts = dirname(createRequire(import.meta.url).resolve('@fontsource/grenze/package.json'));
GlobalFonts.registerFromPath(join(fonts, 'files/grenze-latin-700-normal.woff2'), FONT);

const BAND = 'M50 46Q180 26 310 46V104Q180 84 50 104Z';
const TAIL = 'M58 62L8 66L24 92L8 118L82 112V70Z';
const FOLD = 'M50 104L82 112V98Z';
const GEM = 'M180 4L200 22L180 42L160 22Z';

/** Draws a ribbon with words, such as `gold_dragon_friend`. The first word is the ribbon's colour. */
export function drawRibbon(name: string): Buffer {
  const [first = '', ...rest] = name.split('_');
  const colour = COLOURS[first] ?? COLOURS.steel!;
  const words = (COLOURS[first] ? rest : [first, ...rest]).map((word) =>
    LOWERCASE_WORDS.has(word) ? word : word.charAt(0).toUpperCase() + word.slice(1),
  );
  const picture = createCanvas(WIDTH, HEIGHT);
  const g = picture.getContext('2d');
  for (const side of [1, -1]) {
    g.save();
    if (side < 0) g.transform(-1, 0, 0, 1, WIDTH, 0);
    part(g, darker(colour, 0.3), TAIL);
    part(g, darker(colour, 0.6), FOLD);
    g.restore();
  }
  part(g, colour, BAND);
  drawClipped(g, BAND, () => {
    fill(g, lighter(colour, 0.28), 'M40 30Q180 14 320 30V62Q180 42 40 62Z');
    line(g, GOLD, 3, 'M48 54Q180 34 312 54M48 96Q180 76 312 96');
  });
  part(g, GOLD, GEM);
  fill(g, lighter(colour, 0.3), 'M180 11L192 22L180 34L168 22Z');
  writeCurved(g, words.join(' '));
  return picture.toBuffer('image/png');
}

function part(g: SKRSContext2D, colour: Hex, path: string): void {
  line(g, INK, 6, path);
  fill(g, colour, path);
}

/** Writes words along the curve of the ribbon. */
function writeCurved(g: SKRSContext2D, words: string): void {
  g.font = `700 ${MAX_FONT_SIZE}px ${FONT}`;
  const size = Math.min(MAX_FONT_SIZE, (MAX_FONT_SIZE * MAX_TEXT_WIDTH) / g.measureText(words).width);
  g.font = `700 ${size}px ${FONT}`;
  g.lineJoin = 'round';
  const x = (WIDTH - g.measureText(words).width) / 2;
  for (const isOutline of [true, false]) {
    let at = x;
    for (const letter of words) {
      const { width } = g.measureText(letter);
      const aside = (at + width / 2 - WIDTH / 2) / 130;
      g.save();
      g.translate(at + width / 2, 66 + 10 * aside ** 2 + size * 0.29);
      g.rotate(aside * 0.15);
      g.fillStyle = '#fff8e6';
      g.strokeStyle = INK;
      g.lineWidth = 6;
      if (isOutline) g.strokeText(letter, -width / 2, 0);
      else g.fillText(letter, -width / 2, 0);
      g.restore();
      at += width;
    }
  }
}
