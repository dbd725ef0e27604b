import { AbstractBitmapFont, CanvasTextMetrics, type CharData, DOMAdapter, Rectangle, Texture } from 'pixi.js';
import type { Look } from './fonts';

type Context = CanvasRenderingContext2D;

/** Where pictures are painted that share a texture. */
export interface Sheet {
  get(key: string, width: number, height: number, paint: (ctx: Context) => void): Texture;
}

export type GlyphLook = Pick<Look, 'font' | 'color' | 'outline'>;

/** PixiJS lays texts out in this size, whatever the size in which the characters are drawn. */
const LAYOUT = 100;

let ruler: Context | undefined;

function measure(text: string, font: string): TextMetrics {
  ruler ??= DOMAdapter.get().createCanvas(1, 1).getContext('2d') as Context;
  ruler.font = font;
  return ruler.measureText(text);
}

/** Draws each character when a text first needs it: nobody knows what players type. */
export class GlyphFont extends AbstractBitmapFont<GlyphFont> {
  /** From the top of a view to its baseline, in font sizes. */
  readonly baseline: number;
  override readonly applyFillAsTint = false;
  override readonly fontMetrics: ReturnType<typeof CanvasTextMetrics.measureFont>;
  override readonly lineHeight: number;
  private readonly scale: number;
  private readonly layoutFont: string;

  constructor(
    readonly name: string,
    readonly look: GlyphLook,
    private readonly sheet: Sheet,
  ) {
    super();
    const { size, weight, family } = look.font;
    this.scale = size / LAYOUT;
    this.layoutFont = `${weight} ${LAYOUT}px ${family}`;
    this.fontMetrics = CanvasTextMetrics.measureFont(this.layoutFont);
    this.lineHeight = this.fontMetrics.fontSize;
    // Whole pixels, or some characters would stand higher than others.
    this.baseline = Math.round(this.fontMetrics.ascent * this.scale) / size;
  }

  /** PixiJS calls this before it lays a text out. */
  ensureCharacters(text: string): void {
    let before = '';
    for (const char of CanvasTextMetrics.graphemeSegmenter(text)) {
      this.chars[char] ??= this.draw(char);
      const { kerning, xAdvance } = this.chars[char];
      if (before) kerning[before] ??= this.widthOf(before + char) - this.widthOf(before) - xAdvance;
      before = char;
    }
  }

  private widthOf(text: string): number {
    return measure(text, this.layoutFont).width;
  }

  private draw(char: string): CharData {
    const { scale, look } = this;
    const edge = (look.outline?.width ?? 0) / 2;
    const ink = measure(char, this.layoutFont);
    const left = Math.floor(-ink.actualBoundingBoxLeft * scale - edge);
    const top = Math.floor(-ink.actualBoundingBoxAscent * scale - edge);
    const width = Math.ceil(ink.actualBoundingBoxRight * scale + edge) - left;
    const height = Math.ceil(ink.actualBoundingBoxDescent * scale + edge) - top;
    return {
      id: char.codePointAt(0) ?? 0,
      xOffset: left / scale,
      yOffset: (top + this.baseline * look.font.size) / scale,
      xAdvance: ink.width,
      kerning: {},
      texture: char.trim() ? this.paint(char, left, top, width, height) : undefined,
    };
  }

  private paint(char: string, left: number, top: number, width: number, height: number): Texture {
    const { font, color, outline } = this.look;
    const { source, frame } = this.sheet.get(`glyph/${this.name}/${char}`, width, height, (ctx) => {
      ctx.font = `${font.weight} ${font.size}px ${font.family}`;
      if (outline) {
        ctx.strokeStyle = outline.color;
        ctx.lineWidth = outline.width;
        ctx.lineJoin = 'round';
        ctx.strokeText(char, -left, -top);
      }
      ctx.fillStyle = color;
      ctx.fillText(char, -left, -top);
    });
    return new Texture({ source, frame, orig: new Rectangle(0, 0, width / this.scale, height / this.scale) });
  }
}
