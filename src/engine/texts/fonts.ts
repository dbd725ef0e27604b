import { CanvasTextMetrics, TextStyle, type TextStyleOptions } from 'pixi.js';

export interface Font {
  family: string;
  weight: '500' | '600' | '700';
  size: number;
  /** Distance between lines, relative to the font size. Without it, a single line is as high as the font. */
  lineHeight?: number;
  /** Height of the middle of the letters above the baseline, relative to the font size. */
  middle: number;
}

export interface Outline {
  color: string;
  /** The full width: half of it is visible outside the letters. */
  width: number;
}

/** Shadow that falls straight down. */
export interface Shadow {
  color: string;
  distance: number;
  blur?: number;
}

export type Align = 'left' | 'center' | 'right';

/** All properties that decide how letters look. */
export interface TextLook {
  font: Font;
  color: string;
  outline?: Outline | null;
  shadow?: Shadow | null;
  align?: Align;
}

/** The part of the free width that lies before a line, by alignment. */
export const indentSharesByAlign: Record<Align, number> = { left: 0, center: 0.5, right: 1 };

/**
 * PixiJS splits every text that it measures into letters, which takes longer than the rest. ASCII texts can be split
 * quickly.
 */
const { graphemeSegmenter } = CanvasTextMetrics;
CanvasTextMetrics.graphemeSegmenter = (text) => (/^[ -~]*$/.test(text) ? text.split('') : graphemeSegmenter(text));

/** Style that never changes once it is created, so that texts needn't listen to it. */
class SharedStyle extends TextStyle {
  override on(): this {
    return this;
  }

  override off(): this {
    return this;
  }
}

const cachedStyles = new Map<string, TextStyle>();

/**
 * Returns the same style for equal looks, because PixiJS draws a text only once for all that share words and style.
 * With `tagStyles` the text may contain tags.
 */
export function styleOf(look: TextLook, tagStyles?: TextStyleOptions['tagStyles']): TextStyle {
  const { font, color, outline, shadow, align } = look;
  const { family, weight, size, lineHeight } = font;
  const edges = [outline?.color, outline?.width, shadow?.color, shadow?.distance, shadow?.blur];
  const key = [family, weight, size, lineHeight, color, align, ...edges, !!tagStyles].join('|');
  const known = cachedStyles.get(key);
  if (known) return known;
  // PixiJS leaves too little room below the last line: for outlines, and for anything at all when there are tags.
  const padding = Math.ceil((tagStyles ? size / 2 : 0) + (outline?.width ?? 0) / 2 + (shadow?.blur ?? 0));
  const style = new SharedStyle({ ...styleOptions(look), padding, tagStyles });
  cachedStyles.set(key, style);
  return style;
}

export const styleOptions = ({ font, color, outline, shadow, align }: TextLook): TextStyleOptions => ({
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

/** Distance between lines. In whole pixels, so that all lines are equally sharp. */
export const lineHeightOf = ({ size, lineHeight = 1.25 }: Font): number => Math.round(size * lineHeight);

/**
 * Pixels that are cut off above the first line and below the last one. Without a line height, a font fills its box
 * exactly.
 */
export const verticalTrimOf = (font: Font): number => (font.lineHeight ? 0 : (lineHeightOf(font) - font.size) / 2);

/** Removes zero-width spaces. Many texts have them where a line may end, and some devices draw them. */
export const removeInvisible = (text: string): string => text.replace(/[\u200b\r]/g, '');

const cachedWidths = new WeakMap<Font, Map<string, number>>();
const MAX_CACHED_WIDTHS = 5000;

/** Returns the width of a text. Results are cached. */
export function widthOf(text: string, font: Font): number {
  let known = cachedWidths.get(font);
  if (!known || known.size > MAX_CACHED_WIDTHS) {
    known = new Map([['', 0]]);
    cachedWidths.set(font, known);
  }
  let width = known.get(text);
  if (width === undefined) {
    width = CanvasTextMetrics.measureText(removeInvisible(text), styleOf({ font, color: 'white' })).maxLineWidth;
    known.set(text, width);
  }
  return width;
}

/** Distance from the upper edge of a PixiJS text to its first baseline, without the outline. */
export function ascentOf(text: string, style: TextStyle): number {
  const { lineAscents, fontProperties } = CanvasTextMetrics.measureText(text || ' ', style);
  return lineAscents?.[0] ?? fontProperties.ascent + Math.max(0, style.lineHeight - fontProperties.fontSize) / 2;
}
