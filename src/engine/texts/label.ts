import { CanvasTextMetrics, Text } from 'pixi.js';
import type { Node } from '../node';
import { ascentOf, type Font, indents, type Look, lineHeightOf, styleOf, trimOf, visible, widthOf } from './fonts';
import { breakLines } from './line-break';
import { latinSigns } from './signs';
import { type Block, TextBox } from './text-box';

/** How far `fit` shrinks letters before it cuts the end: to this part, but never below what can be read. */
const SMALLEST = 0.6;
const LEGIBLE = 20;

interface Lines extends Block {
  lines: string[];
  font: Font;
}

/** Plain text. For more than a screenful take `RichText`: this is one picture. */
export class Label extends TextBox<Lines> {
  private readonly letters: Text;
  private content = '';
  private words = '';
  private wraps = false;
  private fits = false;
  private most = Number.POSITIVE_INFINITY;
  /** What the letters wear now, and how far below their top the first line stands in it. */
  private worn?: Look;
  private ascent: number;

  constructor(node?: Node) {
    super(node);
    const style = styleOf(this.appearance);
    this.letters = this.node.addChild(new Text({ style, roundPixels: true }));
    this.ascent = ascentOf('', style);
  }

  get text(): string {
    return this.content;
  }

  set text(text: string) {
    if (text === this.content) return;
    this.content = text;
    this.words = latinSigns(text);
    this.contentChanged();
  }

  /** Breaks the text into lines that fit into the box above. */
  set wrap(wrap: boolean) {
    this.wraps = wrap;
    this.style = { flexShrink: wrap ? 1 : 0 };
    this.contentChanged();
  }

  /** Keeps one line within its box: the letters shrink, and what still doesn't fit is cut. */
  set fit(fit: boolean) {
    this.fits = fit;
    this.style = { flexShrink: fit ? 1 : 0 };
    this.contentChanged();
  }

  /** What is left over ends in dots. */
  set maxLines(most: number) {
    this.most = most;
    this.contentChanged();
  }

  protected arrange(width: number): Lines {
    if (this.fits) return this.squeeze(width);
    const { font } = this.appearance;
    let lines = this.wraps ? this.breakAt(width) : this.words.split('\n');
    if (lines.length > this.most) lines = [...lines.slice(0, this.most - 1), cut(lines[this.most - 1]!, width, font)];
    const longest = Math.max(...lines.map((line) => widthOf(line, font)));
    return { lines, font, width: longest, height: heightOf(lines.length, font) };
  }

  protected show({ lines, font, width }: Lines, room: number): void {
    const { letters, appearance: look } = this;
    this.wear(font === look.font ? look : { ...look, font });
    letters.text = visible(lines.join('\n'));
    const edge = (look.outline?.width ?? 0) / 2;
    const middle = lineHeightOf(look.font) / 2 - trimOf(look.font);
    letters.position.set(
      (room - width) * indents[look.align] - edge,
      middle + font.middle * font.size - this.ascent - edge,
    );
  }

  private wear(look: Look): void {
    if (look === this.worn) return;
    this.worn = look;
    const style = styleOf(look);
    if (style === this.letters.style) return;
    this.letters.style = style;
    this.ascent = ascentOf('', style);
  }

  private breakAt(width: number): string[] {
    const measure = (text: string) => widthOf(text, this.appearance.font);
    return breakLines([{ text: this.words }], width, measure).map(([run]) => run?.text ?? '');
  }

  private squeeze(room: number): Lines {
    const { font } = this.appearance;
    const height = heightOf(1, font);
    const width = widthOf(this.words, font);
    if (width <= room) return { lines: [this.words], font, width, height };
    const smallest = Math.max(font.size * SMALLEST, Math.min(font.size, LEGIBLE));
    let size = Math.floor(Math.max((font.size * room) / width, smallest));
    // Letters don't shrink by exactly as much as their size does.
    if (size > smallest && widthOf(this.words, { ...font, size }) > room) size--;
    const smaller = { ...font, size };
    const line = widthOf(this.words, smaller) <= room ? this.words : cut(this.words, room, smaller);
    return { lines: [line], font: smaller, width: widthOf(line, smaller), height };
  }
}

const heightOf = (lines: number, font: Font): number => lines * lineHeightOf(font) - 2 * trimOf(font);

/** As much of the text as there is room for, followed by dots. */
function cut(text: string, room: number, font: Font): string {
  const letters = CanvasTextMetrics.graphemeSegmenter(text.trimEnd());
  const first = (count: number) => letters.slice(0, count).join('');
  let [fits, most] = [0, letters.length];
  while (fits < most) {
    const middle = Math.ceil((fits + most) / 2);
    if (widthOf(`${first(middle)}…`, font) <= room) fits = middle;
    else most = middle - 1;
  }
  return `${first(fits).replace(/[\s.,:;]+$/, '')}…`;
}
