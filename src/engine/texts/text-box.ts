import { Component } from '../component';
import type { Node } from '../node';
import type { Align, Font, Look, Outline, Shadow } from './fonts';
import { fontFor } from './foreign-letters';

/** Lines as they were broken for some width. */
export interface Block {
  /** That of the longest line. */
  width: number;
  height: number;
}

/** What plain and rich texts share: a box as large as the letters, without their outline, in a flex layout. */
export abstract class TextBox<B extends Block> extends Component {
  /** Another object whenever something of it changes. */
  protected appearance: Look & { align: Align } = {
    font: { family: 'sans-serif', weight: '500', size: 24, middle: 0.35 },
    color: '#000000',
    align: 'left',
  };
  private plainFont = this.appearance.font;
  private block?: B;
  private brokenFor = 0;
  private isPlaced = false;
  /** The letters are drawn once the box has its new size. */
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
    if (color !== this.appearance.color) this.dress({ color });
  }

  set outline(outline: Outline | null) {
    this.dress({ outline });
  }

  set shadow(shadow: Shadow | null) {
    this.dress({ shadow });
  }

  /** Where the lines stand in a box that is wider. */
  set align(align: Align) {
    this.dress({ align });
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

  /** Breaks the text into lines. */
  protected abstract arrange(width: number): B;
  protected abstract show(block: B, width: number): void;

  protected contentChanged(): void {
    const font = fontFor(this.text, this.plainFont, () => this.isValid && this.contentChanged());
    if (font !== this.appearance.font) this.appearance = { ...this.appearance, font };
    this.block = undefined;
    this.isStale = this.node.flex!.contentChanged();
    if (!this.isStale) this.draw();
  }

  /** Lines that were broken for one width are right down to that of the longest. Flex rounds up to whole pixels. */
  protected blockFor(width: number): B {
    if (!this.block || width < this.block.width || width > this.brokenFor + 1) {
      this.block = this.arrange(width);
      this.brokenFor = width;
    }
    return this.block;
  }

  /** A change of these leaves the size as it is. */
  private dress(change: Partial<Look>): void {
    this.appearance = { ...this.appearance, ...change };
    if (!this.isStale) this.draw();
  }

  private draw(): void {
    this.isStale = false;
    if (this.isPlaced) this.show(this.blockFor(this.node.width), this.node.width);
  }
}
