import { BitmapFontManager, type BitmapText, Cache } from 'pixi.js';
import { Component } from '../component';
import type { Node } from '../node';
import { type Align, indentSharesByAlign, styleOf } from './fonts';
import { GlyphFont, type GlyphLook, type GlyphSheet } from './glyph-font';
import { GlyphText } from './glyph-text';

const glyphSets = new Map<string, () => GlyphFont>();

/**
 * Registers a set of characters that are drawn only once, each when a text first needs it. Texts with them may change
 * in every frame. The fonts have to be loaded before the first text is created.
 */
export function registerGlyphs(name: string, look: GlyphLook, sheet: () => GlyphSheet): void {
  let font: GlyphFont | undefined;
  glyphSets.set(name, () => {
    if (font) return font;
    font = new GlyphFont(name, look, sheet());
    Cache.set(`${name}-bitmap`, font);
    return font;
  });
}

const glyphStyle = (name: string, size: number) =>
  styleOf({ font: { family: name, weight: '500', size, lineHeight: 0, middle: 0 }, color: '#FFFFFF' });
/** Style until the glyph set is known. A text without a style creates one of its own, which takes long. */
const defaultStyle = glyphStyle('sans-serif', 20);

/** Creates a text without a component, for parts that exist in hundreds. `color` tints the glyphs. */
export function glyphText(name: string, size?: number, color = '#FFFFFF'): BitmapText {
  const { font } = glyphSets.get(name)!().look;
  return new GlyphText({ style: glyphStyle(name, size ?? font.size), tint: color, roundPixels: true });
}

/** Like `glyphText`, but `x` and `y` are the middle of the letters. */
export function centredGlyphText(name: string, size?: number, color?: string): BitmapText {
  const text = glyphText(name, size, color);
  const { look, baseline } = glyphSets.get(name)!();
  text.anchor.x = 0.5;
  text.pivot.y = (baseline - look.font.middle) * text.style.fontSize;
  return text;
}

/**
 * Label for a number that changes all the time, in a flex layout. The layout is updated only when the width of the text
 * changes.
 */
export class BitmapLabel extends Component {
  private readonly letters = new GlyphText({ style: defaultStyle, roundPixels: true });
  private glyphSet?: GlyphFont;
  private ownSize?: number;
  private width = 0;
  private indent = indentSharesByAlign.left;

  constructor(node?: Node) {
    super(node);
    this.node.addChild(this.letters);
    this.style = {};
    this.node.flex!.measure = () => ({ width: this.width, height: this.size });
  }

  /** The name of a glyph set. */
  set glyphs(name: string) {
    this.glyphSet = glyphSets.get(name)?.();
    this.updateStyle();
  }

  /** Font size. By default that of the glyph set. */
  get size(): number {
    return this.ownSize ?? this.glyphSet?.look.font.size ?? 0;
  }

  set size(size: number) {
    this.ownSize = size;
    this.updateStyle();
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
    this.indent = indentSharesByAlign[align];
    this.placeLetters();
  }

  onResize(): void {
    this.placeLetters();
  }

  private updateStyle(): void {
    if (!this.glyphSet) return;
    this.letters.style = glyphStyle(this.glyphSet.name, this.size);
    this.measure();
    this.node.flex!.contentChanged();
  }

  private measure(): void {
    const { width, scale } = BitmapFontManager.measureText(this.letters.text, this.letters.style);
    const changes = Math.ceil(width * scale) !== this.width;
    this.width = Math.ceil(width * scale);
    if (changes) this.node.flex!.contentChanged();
    this.placeLetters();
  }

  private placeLetters(): void {
    if (!this.glyphSet) return;
    const { look, baseline } = this.glyphSet;
    this.letters.position.set(
      (this.node.width - this.width) * this.indent,
      (0.5 + look.font.middle - baseline) * this.size,
    );
  }
}
