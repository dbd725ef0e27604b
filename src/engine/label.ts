/*
 * Draws text with a PixiJS `Text` inside a flex node. The setters for content, font, outline and
 * wrapping report a change to the node's flex box, which gets the size from `measure`. That method
 * also moves the letters to their place, so size and place come from the same metrics.
 */
import { CanvasTextMetrics, Text } from 'pixi.js';
import { Component } from './component';
import type { Node } from './node';

export interface Font {
  family: string;
  weight: '500' | '600' | '700';
  size: number;
  /** Distance of the lines, in font sizes. */
  lineHeight?: number;
  /** Where the middle of the letters lies above the baseline, in font sizes. */
  middle: number;
}

export interface Outline {
  color: string;
  width: number;
}

/** Plain text whose box is that of its letters, without the outline. */
export class Label extends Component {
  private readonly letters = new Text();
  private typeface: Font = { family: 'sans-serif', weight: '500', size: 24, middle: 0.35 };
  private wraps = false;

  constructor(node?: Node) {
    super(node);
    this.node.addChild(this.letters);
    // Gives the node its flex box, without which `flex!` on the next line and in the setters would
    // fail.
    this.style = {};
    this.node.flex!.measure = (width) => this.measure(width);
  }

  get text(): string {
    return this.letters.text;
  }

  set text(text: string) {
    if (text === this.letters.text) return;
    this.letters.text = text;
    this.node.flex!.contentChanged();
  }

  set color(color: string) {
    this.letters.style.fill = color;
  }

  get font(): Font {
    return this.typeface;
  }

  set font(font: Font) {
    this.typeface = font;
    const { style } = this.letters;
    style.fontFamily = font.family;
    style.fontWeight = font.weight;
    style.fontSize = font.size;
    style.lineHeight = font.size * (font.lineHeight ?? 1);
    this.node.flex!.contentChanged();
  }

  set outline(outline: Outline | null) {
    this.letters.style.stroke = outline ? { ...outline, join: 'round' } : undefined!;
    // Not only for the size: `measure` also shifts the letters by half the outline's width.
    this.node.flex!.contentChanged();
  }

  set align(align: 'left' | 'center' | 'right') {
    this.letters.style.align = align;
  }

  /** Breaks the text into lines that fit into the box above. */
  set wrap(wrap: boolean) {
    this.wraps = wrap;
    this.letters.style.wordWrap = wrap;
    this.node.flex!.contentChanged();
  }

  private measure(width: number): { width: number; height: number } {
    const { style } = this.letters;
    if (this.wraps && Number.isFinite(width)) style.wordWrapWidth = width;
    // An empty text is measured as a space: it keeps the height of one line, while its width is
    // returned as 0.
    const { lines, maxLineWidth, lineHeight, fontProperties } = CanvasTextMetrics.measureText(this.letters.text || ' ', style);
    const stroke = (style.stroke as { width?: number } | null)?.width ?? 0;
    const baseline = stroke / 2 + Math.max(0, lineHeight - fontProperties.fontSize) / 2 + fontProperties.ascent;
    // Puts the letters' middle at half the line height: with size 24, line height 24 and `middle`
    // 0.35, the baseline lies 12 + 8.4 = 20.4 below the top.
    this.letters.position.set(-stroke / 2, lineHeight / 2 + this.typeface.middle * this.typeface.size - baseline);
    return { width: this.letters.text ? maxLineWidth : 0, height: lineHeight * lines.length };
  }
}
