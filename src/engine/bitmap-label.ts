import { BitmapFontManager, BitmapText } from 'pixi.js';
import { Component } from './component';
import { type Align, type Font, indents, type Look, optionsOf, styleOf } from './fonts';
import type { Node } from './node';
import { screen } from './screen';

/** A set of characters that are drawn already. */
interface Glyphs {
  name: string;
  font: Font;
  /** From the corner of a view to the beginning of its baseline, in font sizes. */
  left: number;
  baseline: number;
}

const sets = new Map<string, Glyphs>();

/** Draws characters once, after the fonts have loaded. What is written with them may then change in each frame. */
export function makeGlyphs(name: string, chars: string, look: Look, resolution = screen.resolution): void {
  const style = { ...optionsOf(look), lineHeight: 0 };
  const made = BitmapFontManager.install({ name, chars: [...chars], resolution, padding: 2, style });
  const { baseMeasurementFontSize: size, fontMetrics } = made;
  const edge = (look.outline?.width ?? 0) / 2;
  sets.set(name, { name, font: look.font, left: edge / size, baseline: (fontMetrics.ascent + edge) / size });
}

const styleFor = (name: string, size: number) =>
  styleOf({ font: { family: name, weight: '500', size, lineHeight: 0, middle: 0 }, color: '#FFFFFF' });

/** A bare view, for parts that there are hundreds of. `color` tints the glyphs. */
export const glyphText = (name: string, size = sets.get(name)!.font.size, color = '#FFFFFF'): BitmapText =>
  new BitmapText({ style: styleFor(name, size), tint: color, roundPixels: true });

/** A number that changes all the time, in a flex layout: it is laid out anew only when its width is another. */
export class BitmapLabel extends Component {
  private readonly letters = new BitmapText({ roundPixels: true });
  private glyphSet?: Glyphs;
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
    this.glyphSet = sets.get(name);
    this.dress();
  }

  /** That of the glyph set, unless it is given. */
  get size(): number {
    return this.ownSize ?? this.glyphSet?.font.size ?? 0;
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
    const { font, left, baseline } = this.glyphSet;
    this.letters.position.set(
      (this.node.width - this.width) * this.indent - left * this.size,
      (0.5 + font.middle - baseline) * this.size,
    );
  }
}
