import { Component } from '../component';
import type { Node } from '../node';
import type { Align, Font, Outline, Shadow, TextLook } from './fonts';
import { fontFor } from './foreign-letters';

/** Text that was broken into lines for a width. */
export interface TextBlock {
  /** Width of the longest line. */
  width: number;
  height: number;
}

/** Base of plain and rich texts. In a flex layout the box is as large as the letters, without their outline. */
export abstract class TextBox<B extends TextBlock> extends Component {
  /**
   * Font, colours and alignment of the text. Replaced by a new object at each change, so that a change can be noticed
   * by comparing the objects.
   */
  protected appearance: TextLook & { align: Align } = {
    font: { family: 'sans-serif', weight: '500', size: 24, middle: 0.35 },
    color: '#000000',
    align: 'left',
  };
  private plainFont = this.appearance.font;
  private block?: B;
  private brokenFor = 0;
  private isPlaced = false;
  /** Whether the letters still have to be drawn, once the box has its new size. */
  private isStale = false;

  constructor(node?: Node) {
    super(node);
    this.style = {};
    this.node.flex!.measure = (width) => {
      const block = this.blockFor(width);
      return { width: Math.min(Math.ceil(block.width), width), height: block.height };
    };
    this.node.flex!.onLaidOut = () => this.isStale && this.draw();
  }

  abstract get text(): string;

  get color(): string {
    return this.appearance.color;
  }

  set color(color: string) {
    if (color !== this.appearance.color) this.changeLook({ color });
  }

  set outline(outline: Outline | null) {
    this.changeLook({ outline });
  }

  set shadow(shadow: Shadow | null) {
    this.changeLook({ shadow });
  }

  /** Alignment of the lines in a box that is wider than they are. */
  set align(align: Align) {
    this.changeLook({ align });
  }

  get font(): Font {
    return this.appearance.font;
  }

  set font(font: Font) {
    if (font === this.plainFont) return;
    this.plainFont = font;
    this.contentChanged();
  }

  onResize(): void {
    this.isPlaced = true;
    this.draw();
  }

  protected abstract breakIntoLines(width: number): B;
  protected abstract drawLines(block: B, width: number): void;

  protected contentChanged(): void {
    const font = fontFor(this.text, this.plainFont, () => this.isValid && this.contentChanged());
    if (font !== this.appearance.font) this.appearance = { ...this.appearance, font };
    this.block = undefined;
    this.isStale = this.node.flex!.contentChanged();
    if (!this.isStale) this.draw();
  }

  /**
   * Returns the lines for a width. Lines that were broken for one width are also right for any smaller one in which the
   * longest of them fits. The layout rounds widths up to whole pixels.
   */
  protected blockFor(width: number): B {
    if (!this.block || width < this.block.width || width > this.brokenFor + 1) {
      this.block = this.breakIntoLines(width);
      this.brokenFor = width;
    }
    return this.block;
  }

  /** Changes properties of the look that leave the size as it is. */
  private changeLook(change: Partial<TextLook>): void {
    this.appearance = { ...this.appearance, ...change };
    if (!this.isStale) this.draw();
  }

  private draw(): void {
    this.isStale = false;
    if (this.isPlaced) this.drawLines(this.blockFor(this.node.width), this.node.width);
  }
}
