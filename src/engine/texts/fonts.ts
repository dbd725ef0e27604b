import { CanvasTextMetrics, TextStyle, type TextStyleOptions } from 'pixi.js';

export interface Font {
  family: string;
  weight: '500' | '600' | '700';
  size: number;
  /** Distance of the lines, in font sizes. Without it one line is as high as the font. */
  lineHeight?: number;
  /** Where the middle of the letters lies above the baseline, in font sizes. */
  middle: number;
}

export interface Outline {
  color: string;
  /** The full width: half of it shows outside the letters. */
  width: number;
}

/** Falls straight down. */
export interface Shadow {
  color: string;
  distance: number;
  blur?: number;
}

export type Align = 'left' | 'center' | 'right';

/** All that decides how letters look. */
export interface Look {
  font: Font;
  color: string;
  outline?: Outline | null;
  shadow?: Shadow | null;
  align?: Align;
}

/** The part of the free room that stands before a line. */
export const indents: Record<Align, number> = { left: 0, center: 0.5, right: 1 };

/** PixiJS splits all that it measures into letters, which takes longer than the rest: plain text is quick to split. */
const { graphemeSegmenter } = CanvasTextMetrics;
CanvasTextMetrics.graphemeSegmenter = (text) => (/^[ -~]*$/.test(text) ? text.split('') : graphemeSegmenter(text));

/** Never changed once it is made, so that no text has to listen to it. */
class SharedStyle extends TextStyle {
  override on(): this {
    return this;
  }

  override off(): this {
    return this;
  }
}

const styles = new Map<string, TextStyle>();

/**
 * Equal looks get the same style: PixiJS draws a text only once for all that share words and style. With `tagStyles`
 * the text may hold tags.
 */
export function styleOf(look: Look, tagStyles?: TextStyleOptions['tagStyles']): TextStyle {
  const { font, color, outline, shadow, align } = look;
  const { family, weight, size, lineHeight } = font;
  const edges = [outline?.color, outline?.width, shadow?.color, shadow?.distance, shadow?.blur];
  const key = [family, weight, size, lineHeight, color, align, ...edges, !!tagStyles].join('|');
  const known = styles.get(key);
  if (known) return known;
  // PixiJS leaves too little room below the last line: for outlines, and for anything at all when there are tags.
  const padding = Math.ceil((tagStyles ? size / 2 : 0) + (outline?.width ?? 0) / 2 + (shadow?.blur ?? 0));
  const style = new SharedStyle({ ...optionsOf(look), padding, tagStyles });
  styles.set(key, style);
  return style;
}

export const optionsOf = ({ font, color, outline, shadow, align }: Look): TextStyleOptions => ({
  fontFamily: font.family,
  fontWeight: font.weight,
  fontSize: font.size,
  lineHeight: lineHeightOf(font),
  fill: color,
  align,
  stroke: strokeOf(outline),
  dropShadow: shadow ? { blur: 0, ...shadow, alpha: 1, angle: Math.PI / 2 } : undefined,
});

export const strokeOf = (outline: Outline | null | undefined): TextStyleOptions['stroke'] =>
  outline ? { ...outline, join: 'round' } : undefined;

/** Distance of the lines. Whole pixels, so that all are equally sharp. */
export const lineHeightOf = ({ size, lineHeight = 1.25 }: Font): number => Math.round(size * lineHeight);

/** What is taken off above the first line and below the last: a font without a line height fills its box. */
export const trimOf = (font: Font): number => (font.lineHeight ? 0 : (lineHeightOf(font) - font.size) / 2);

/** Many texts hold zero-width spaces: they allow a line to end, and not every device draws them as nothing. */
export const visible = (text: string): string => text.replace(/[\u200b\r]/g, '');

const widths = new WeakMap<Font, Map<string, number>>();
const MOST_WIDTHS = 5000;

/** Remembers what it measured: the same words come again and again. */
export function widthOf(text: string, font: Font): number {
  let known = widths.get(font);
  if (!known || known.size > MOST_WIDTHS) {
    known = new Map([['', 0]]);
    widths.set(font, known);
  }
  let width = known.get(text);
  if (width === undefined) {
    width = CanvasTextMetrics.measureText(visible(text), styleOf({ font, color: 'white' })).maxLineWidth;
    known.set(text, width);
  }
  return width;
}

/** From the upper edge of a PixiJS text to its first baseline, but for the outline. */
export function ascentOf(text: string, style: TextStyle): number {
  const { lineAscents, fontProperties } = CanvasTextMetrics.measureText(text || ' ', style);
  return lineAscents?.[0] ?? fontProperties.ascent + Math.max(0, style.lineHeight - fontProperties.fontSize) / 2;
}
