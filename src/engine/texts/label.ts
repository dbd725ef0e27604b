import { CanvasTextMetrics, Text } from 'pixi.js';
import type { Node } from '../node';
import {
  ascentOf,
  type Font,
  indentSharesByAlign,
  lineHeightOf,
  removeInvisible,
  styleOf,
  type TextLook,
  verticalTrimOf,
  widthOf,
} from './fonts';
import { breakLines } from './line-break';
import { replaceFullWidth } from './replace-full-width';
import { type TextBlock, TextBox } from './text-box';

/**
 * Limits up to which `fit` shrinks letters: a part of the font size, and the smallest size that can be read. Texts that
 * are still too long are cut.
 */
const MIN_FONT_SIZE_RATIO = 0.6;
const MIN_READABLE_FONT_SIZE = 20;

interface LabelLines extends TextBlock {
  lines: string[];
  font: Font;
}

/** Plain text. For more than a screenful use `RichText`, as a label is a single texture. */
export class Label extends TextBox<LabelLines> {
  private readonly letters: Text;
  private content = '';
  private words = '';
  private wraps = false;
  private fits = false;
  private most = Number.POSITIVE_INFINITY;
  /** The look of the letters that are drawn, and the distance from their upper edge to the first baseline. */
  private worn?: TextLook;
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
    this.words = replaceFullWidth(text);
    this.contentChanged();
  }

  /** Breaks the text into lines that fit into the parent's box. */
  set wrap(wrap: boolean) {
    this.wraps = wrap;
    this.style = { flexShrink: wrap ? 1 : 0 };
    this.contentChanged();
  }

  /** Keeps the text on one line within its box: the letters shrink, and what still doesn't fit is cut. */
  set fit(fit: boolean) {
    this.fits = fit;
    this.style = { flexShrink: fit ? 1 : 0 };
    this.contentChanged();
  }

  /** Longer texts are cut, and end with dots. */
  set maxLines(most: number) {
    this.most = most;
    this.contentChanged();
  }

  protected breakIntoLines(width: number): LabelLines {
    if (this.fits) return this.fitOneLine(width);
    const { font } = this.appearance;
    let lines = this.wraps ? this.breakAtWidth(width) : this.words.split('\n');
    if (lines.length > this.most)
      lines = [...lines.slice(0, this.most - 1), cutText(lines[this.most - 1]!, width, font)];
    const longest = Math.max(...lines.map((line) => widthOf(line, font)));
    return { lines, font, width: longest, height: textHeight(lines.length, font) };
  }

  protected drawLines({ lines, font, width }: LabelLines, room: number): void {
    const { letters, appearance: look } = this;
    this.applyLook(font === look.font ? look : { ...look, font });
    letters.text = removeInvisible(lines.join('\n'));
    const edge = (look.outline?.width ?? 0) / 2;
    const middle = lineHeightOf(look.font) / 2 - verticalTrimOf(look.font);
    letters.position.set(
      (room - width) * indentSharesByAlign[look.align] - edge,
      middle + font.middle * font.size - this.ascent - edge,
    );
  }

  private applyLook(look: TextLook): void {
    if (look === this.worn) return;
    this.worn = look;
    const style = styleOf(look);
    if (style === this.letters.style) return;
    this.letters.style = style;
    this.ascent = ascentOf('', style);
  }

  private breakAtWidth(width: number): string[] {
    const measure = (text: string) => widthOf(text, this.appearance.font);
    return breakLines([{ text: this.words }], width, measure).map(([run]) => run?.text ?? '');
  }

  private fitOneLine(room: number): LabelLines {
    const { font } = this.appearance;
    const height = textHeight(1, font);
    const width = widthOf(this.words, font);
    if (width <= room) return { lines: [this.words], font, width, height };
    const smallest = Math.max(font.size * MIN_FONT_SIZE_RATIO, Math.min(font.size, MIN_READABLE_FONT_SIZE));
    let size = Math.floor(Math.max((font.size * room) / width, smallest));
    // The width of letters doesn't shrink exactly with their size.
    if (size > smallest && widthOf(this.words, { ...font, size }) > room) size--;
    const smaller = { ...font, size };
    const line = widthOf(this.words, smaller) <= room ? this.words : cutText(this.words, room, smaller);
    return { lines: [line], font: smaller, width: widthOf(line, smaller), height };
  }
}

const textHeight = (lines: number, font: Font): number => lines * lineHeightOf(font) - 2 * verticalTrimOf(font);

/** Cuts a text to a width, and adds dots. */
function cutText(text: string, room: number, font: Font): string {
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
