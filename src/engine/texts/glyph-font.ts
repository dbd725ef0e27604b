import { AbstractBitmapFont, CanvasTextMetrics, type CharData, DOMAdapter, Rectangle, Texture } from 'pixi.js';
import type { Font, TextLook } from './fonts';
import { fontFor, isMissingLetter } from './foreign-letters';

type CanvasContext = CanvasRenderingContext2D;

/** Texture on which many pictures are painted. */
export interface GlyphSheet {
  get(key: string, width: number, height: number, paint: (ctx: CanvasContext) => void): Texture;
  /** Paints a picture again, in the same size. */
  repaint(key: string, paint: (ctx: CanvasContext) => void): void;
}

/**
 * Drawing that stands for a character. Its size, and its distance `down` from the baseline, are relative to the font
 * size.
 */
export interface GlyphPicture {
  width: number;
  height: number;
  down?: number;
  /** Paints the drawing for a font of this size. */
  paint: (ctx: CanvasContext, size: number) => void;
}

export interface GlyphLook extends Pick<TextLook, 'font' | 'outline'> {
  /** Two colours are for the upper and the lower half of each character, as if it were cut from paper. */
  color: string | readonly [upper: string, lower: string];
  /** Additional thickness of the outline below the letters. */
  depth?: number;
  /** Characters that stand for something else: a drawing, or a whole word. */
  signs?: Readonly<Record<string, GlyphPicture | string>>;
}

/** Font size in which PixiJS lays texts out, whatever the size in which the characters are drawn. */
const LAYOUT_FONT_SIZE = 100;

let measuringContext: CanvasContext | undefined;

function measureText(text: string, font: string): TextMetrics {
  measuringContext ??= DOMAdapter.get().createCanvas(1, 1).getContext('2d') as CanvasContext;
  measuringContext.font = font;
  return measuringContext.measureText(text);
}

/** Font that draws each character when a text first needs it, as players may type any character. */
export class GlyphFont extends AbstractBitmapFont<GlyphFont> {
  /** Distance from the top of a text to its baseline, relative to the font size. */
  readonly baseline: number;
  override readonly applyFillAsTint = false;
  override readonly fontMetrics: ReturnType<typeof CanvasTextMetrics.measureFont>;
  override readonly lineHeight: number;
  private readonly scale: number;
  private readonly layoutFont: string;

  constructor(
    readonly name: string,
    readonly look: GlyphLook,
    private readonly sheet: GlyphSheet,
  ) {
    super();
    const { size, weight, family } = look.font;
    this.scale = size / LAYOUT_FONT_SIZE;
    this.layoutFont = `${weight} ${LAYOUT_FONT_SIZE}px ${family}`;
    this.fontMetrics = CanvasTextMetrics.measureFont(this.layoutFont);
    this.lineHeight = this.fontMetrics.fontSize;
    // In whole pixels, or some characters would stand higher than others.
    this.baseline = Math.round(this.fontMetrics.ascent * this.scale) / size;
  }

  /** PixiJS calls this before it lays a text out. */
  ensureCharacters(text: string): void {
    let before = '';
    for (const char of CanvasTextMetrics.graphemeSegmenter(text)) {
      this.chars[char] ??= this.drawCharacter(char);
      const { kerning, xAdvance } = this.chars[char];
      const isPlain = !this.look.signs?.[char] && !isMissingLetter(char);
      if (before && isPlain) kerning[before] ??= this.widthOf(before + char) - this.widthOf(before) - xAdvance;
      before = char;
    }
  }

  private widthOf(text: string): number {
    return measureText(text, this.layoutFont).width;
  }

  private drawCharacter(char: string): CharData {
    const { scale, look } = this;
    const text = look.signs?.[char] ?? char;
    if (typeof text !== 'string') return this.drawPicture(char, text);
    const edge = (look.outline?.width ?? 0) / 2;
    const ink = this.textBounds(text);
    const left = Math.floor(ink.left * scale - edge);
    const top = Math.floor(ink.top * scale - edge);
    const width = Math.ceil(ink.right * scale + edge) - left;
    const height = Math.ceil(ink.bottom * scale + edge) - top + (look.depth ?? 0);
    return {
      id: char.codePointAt(0) ?? 0,
      xOffset: left / scale,
      yOffset: (top + this.baseline * look.font.size) / scale,
      xAdvance: ink.advance,
      kerning: {},
      texture: text.trim() ? this.paint(text, left, top, width, height) : undefined,
    };
  }

  /**
   * Returns the area that a text covers, relative to the start of its baseline. For letters that the device lacks it is
   * estimated, as they can't be measured yet.
   */
  private textBounds(text: string): { left: number; top: number; right: number; bottom: number; advance: number } {
    if (isMissingLetter(text))
      return {
        left: 0,
        top: -0.9 * LAYOUT_FONT_SIZE,
        right: LAYOUT_FONT_SIZE,
        bottom: 0.15 * LAYOUT_FONT_SIZE,
        advance: LAYOUT_FONT_SIZE,
      };
    const ink = measureText(text, this.layoutFont);
    return {
      left: -ink.actualBoundingBoxLeft,
      top: -ink.actualBoundingBoxAscent,
      right: ink.actualBoundingBoxRight,
      bottom: ink.actualBoundingBoxDescent,
      advance: ink.width,
    };
  }

  private drawPicture(char: string, { width, height, down = 0, paint }: GlyphPicture): CharData {
    const { size } = this.look.font;
    const [w, h] = [Math.ceil(width * size), Math.ceil(height * size)];
    return {
      id: char.codePointAt(0) ?? 0,
      xOffset: 0,
      yOffset: (this.baseline + down - height) * LAYOUT_FONT_SIZE,
      xAdvance: width * LAYOUT_FONT_SIZE,
      kerning: {},
      texture: this.createTexture(char, w, h, (ctx) => paint(ctx, size)),
    };
  }

  private paint(text: string, left: number, top: number, width: number, height: number): Texture {
    const { look } = this;
    const { color, outline, depth = 0 } = look;
    const write = (font: Font) => (ctx: CanvasContext) => {
      ctx.font = `${font.weight} ${font.size}px ${font.family}`;
      if (outline) {
        ctx.strokeStyle = outline.color;
        ctx.lineWidth = outline.width;
        ctx.lineJoin = 'round';
        for (let down = depth; down >= 0; down--) ctx.strokeText(text, -left, down - top);
      }
      ctx.fillStyle = typeof color === 'string' ? color : twoColorGradient(ctx, color, -top - font.size * font.middle);
      ctx.fillText(text, -left, -top);
    };
    const font = fontFor(text, look.font, (later) => this.sheet.repaint(this.keyOf(text), write(later)));
    return this.createTexture(text, width, height, write(font));
  }

  private keyOf(char: string): string {
    return `glyph/${this.name}/${char}`;
  }

  private createTexture(char: string, width: number, height: number, paint: (ctx: CanvasContext) => void): Texture {
    const { source, frame } = this.sheet.get(this.keyOf(char), width, height, paint);
    return new Texture({ source, frame, orig: new Rectangle(0, 0, width / this.scale, height / this.scale) });
  }
}

/** Gradient with one colour above a line and another one below it. */
function twoColorGradient(ctx: CanvasContext, [upper, lower]: readonly [string, string], y: number): CanvasGradient {
  const gradient = ctx.createLinearGradient(0, y - 1, 0, y);
  gradient.addColorStop(0, upper);
  gradient.addColorStop(1, lower);
  return gradient;
}
