import { BitmapFontManager, type BitmapText, Cache } from 'pixi.js';
import { Component } from '../component';
import type { Node } from '../node';
import { type Align, indents, styleOf } from './fonts';
import { GlyphFont, type GlyphLook, type Sheet } from './glyph-font';
import { GlyphText } from './glyph-text';

const sets = new Map<string, () => GlyphFont>();

/**
 * Names a set of characters that are drawn only once, each when a text first needs it. What is written with them may
 * change in every frame. The fonts have to be there before the first text is.
 */
export function makeGlyphs(name: string, look: GlyphLook, sheet: () => Sheet): void {
  let font: GlyphFont | undefined;
  sets.set(name, () => {
    if (font) return font;
    font = new GlyphFont(name, look, sheet());
    Cache.set(`${name}-bitmap`, font);
    return font;
  });
}

const styleFor = (name: string, size: number) =>
  styleOf({ font: { family: name, weight: '500', size, lineHeight: 0, middle: 0 }, color: '#FFFFFF' });
/** Until the glyphs are known. A text that gets none makes one of its own, which takes long. */
const anyStyle = styleFor('sans-serif', 20);

/** A bare view, for parts that there are hundreds of. `color` tints the glyphs. */
export function glyphText(name: string, size?: number, color = '#FFFFFF'): BitmapText {
  const { font } = sets.get(name)!().look;
  return new GlyphText({ style: styleFor(name, size ?? font.size), tint: color, roundPixels: true });
}

/** The same, but it stands with the middle of its letters where `x` and `y` say. */
export function centredGlyphs(name: string, size?: number, color?: string): BitmapText {
  const text = glyphText(name, size, color);
  const { look, baseline } = sets.get(name)!();
  text.anchor.x = 0.5;
  text.pivot.y = (baseline - look.font.middle) * text.style.fontSize;
  return text;
}

/** A number that changes all the time, in a flex layout: it is laid out anew only when its width is another. */
export class BitmapLabel extends Component {
  private readonly letters = new GlyphText({ style: anyStyle, roundPixels: true });
  private glyphSet?: GlyphFont;
  private ownSize?: number;
  private width = 0;
  private indent = indents.left;

  constructor(node?: Node) {
    super(node);
    this.node.addChild(this.letters);
    this.style = {};
    this.node.flex!.measure = () => ({ width: this.width, height: this.size });
  }

  /** The name of a glyph set. */
  set glyphs(name: string) {
    this.glyphSet = sets.get(name)?.();
    this.dress();
  }

  /** That of the glyph set, unless it is given. */
  get size(): number {
    return this.ownSize ?? this.glyphSet?.look.font.size ?? 0;
  }

  set size(size: number) {
    this.ownSize = size;
    this.dress();
  }

  get text(): string {
    return this.letters.text;
  }

  set text(text: string) {
    if (text === this.letters.text) return;
    this.letters.text = text;
    if (this.glyphSet) this.measure();
  }

  set color(color: string) {
    this.letters.tint = color;
  }

  set align(align: Align) {
    this.indent = indents[align];
    this.place();
  }

  onResize(): void {
    this.place();
  }

  private dress(): void {
    if (!this.glyphSet) return;
    this.letters.style = styleFor(this.glyphSet.name, this.size);
    this.measure();
    this.node.flex!.contentChanged();
  }

  private measure(): void {
    const { width, scale } = BitmapFontManager.measureText(this.letters.text, this.letters.style);
    const changes = Math.ceil(width * scale) !== this.width;
    this.width = Math.ceil(width * scale);
    if (changes) this.node.flex!.contentChanged();
    this.place();
  }

  private place(): void {
    if (!this.glyphSet) return;
    const { look, baseline } = this.glyphSet;
    this.letters.position.set(
      (this.node.width - this.width) * this.indent,
      (0.5 + look.font.middle - baseline) * this.size,
    );
  }
}
