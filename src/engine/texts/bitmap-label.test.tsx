/*
 * Checks the layout, kerning and repainting of glyph texts with a fake sheet instead of a real
 * texture. The sheet notes which keys are requested and which font was painted last. Each test
 * registers its own set name, so it starts with a font that has drawn no characters.
 */
import { type BitmapText, DOMAdapter, Texture, TextureSource } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { layoutCounts } from '../flex';
import { step } from '../frame';
import { stage } from '../game';
import { BitmapLabel, centredGlyphText, registerGlyphs } from './bitmap-label';
import { foreignFont } from './foreign-letters';

const drawn: string[] = [];
/** The font of what was painted last. */
let painted = '';
const paint = (draw: (ctx: CanvasRenderingContext2D) => void) => {
  const ctx = DOMAdapter.get().createCanvas(9, 9).getContext('2d') as CanvasRenderingContext2D;
  draw(ctx);
  painted = ctx.font;
};
const sheet = {
  get(key: string, width: number, height: number, draw: Parameters<typeof paint>[0]) {
    paint(draw);
    drawn.push(key);
    return new Texture({ source: new TextureSource({ width, height }) });
  },
  // Leaves `drawn` alone, so that list holds first requests only.
  repaint: (_key: string, draw: Parameters<typeof paint>[0]) => paint(draw),
};
const font = { family: 'Signika', weight: '700', size: 20, middle: 0.325 } as const;

test('a number is laid out again only when its width changes, and is aligned in its box', () => {
  registerGlyphs('counts', { font, color: 'white' }, () => sheet);
  const label = (
    <BitmapLabel glyphs="counts" text="10" align="right" style={{ minWidth: 40, alignSelf: 'flex-start' }} />
  ) as BitmapLabel;
  const letters = label.node.children[0] as BitmapText;
  const end = () => Math.round(letters.x + letters.width);
  stage.addChild(label.node);
  step(0);
  expect([end(), label.node.height]).toEqual([40, 20]);
  const { passes } = layoutCounts;
  label.text = '99';
  step(0);
  // "99" rounds up to the same width as "10", so `measure` doesn't report changed content and no
  // layout pass is added.
  expect([layoutCounts.passes, end()]).toEqual([passes, 40]);
  label.text = '10000';
  step(0);
  // Five digits outgrow the minimum of 40, so the box widens to the text.
  expect([label.node.width, end()]).toEqual([54, 54]);
  label.destroy();
});

test('characters are drawn when a text first needs them, with the kerning of the font', () => {
  registerGlyphs('names', { font, color: 'white', outline: { color: 'black', width: 5 } }, () => sheet);
  drawn.length = 0;
  const name = centredGlyphText('names');
  const widthOf = (text: string) => {
    name.text = text;
    return name.width;
  };
  // Both have the same letters, but AVA has two kerned pairs, AV and VA, where AAV has one.
  expect(widthOf('AVA')).toBeLessThan(widthOf('AAV'));
  expect(widthOf('V 界')).toBeGreaterThan(20);
  // The space has no ink and so never reaches the sheet; repeated letters are requested once.
  expect(drawn).toEqual(['glyph/names/A', 'glyph/names/V', 'glyph/names/界']);
});

test('a missing letter is drawn again in its position once its font is loaded', async () => {
  registerGlyphs('foreign', { font, color: 'white' }, () => sheet);
  Object.assign(foreignFont, { family: 'Foreign', load: async () => {} });
  const name = centredGlyphText('foreign');
  name.text = '雷雨';
  // Missing letters count as one font size wide: 2 × 20 = 40, before the font has come.
  expect([Math.round(name.width), painted]).toEqual([40, 'bold 20px Signika']);
  await vi.waitFor(() => expect(painted).toBe('bold 20px Signika, Foreign'));
  foreignFont.load = undefined;
});
