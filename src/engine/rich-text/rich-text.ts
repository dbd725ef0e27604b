import { Graphics, Rectangle, Sprite, Text } from 'pixi.js';
import type { Node } from '../node';
import { indents, lineHeightOf } from '../texts/fonts';
import { latinSigns } from '../texts/signs';
import { TextBox } from '../texts/text-box';
import { writeLines } from './letters';
import { arrangeLines, cutLine, dropOf, type PlacedRun, type RichBlock, type RichLine } from './lines';
import { LinkWords } from './link-words';
import { type Piece, parseRich } from './parse';
import { findPictures, type RichPiece } from './pictures';

/** The highest and the widest PixiJS text, in design pixels: at the sharpest just within what all devices can draw. */
const LARGEST = 1200;

/**
 * Text with colours, outlines, underlines, pictures and links:
 * `<color=#RGB>`, `<outline color=black width=2>`, `<u>`, `<br/>`, `<img src='name' width height align offset=x,y/>`
 * and `<on click="handler" param='…'>`. It wraps at the width that it is given.
 */
export class RichText extends TextBox<RichBlock> {
  /** A link was tapped. Without it links are like other words. */
  onLink?: (handler: string, param: string) => void;
  private markup = '';
  private pieces: RichPiece[] = [];
  private readonly texts: Text[] = [];
  private readonly images: Sprite[] = [];
  private readonly links: LinkWords[] = [];
  private underlines?: Graphics;
  private widest = Number.POSITIVE_INFINITY;

  constructor(node?: Node) {
    super(node);
    this.style = { flexShrink: 1 };
  }

  get text(): string {
    return this.markup;
  }

  set text(markup: string) {
    if (markup === this.markup) return;
    this.markup = markup;
    this.contentChanged();
  }

  set maxWidth(width: number) {
    this.widest = width;
    this.style = { maxWidth: width };
  }

  /** How large the text is when nothing but `maxWidth` limits it: known at once. */
  get size(): { width: number; height: number } {
    const { width, height } = this.blockFor(this.widest);
    return { width: Math.ceil(width), height };
  }

  protected override contentChanged(): void {
    const pieces = parseRich(this.markup).map((piece) => ({ ...this.tone(piece), text: latinSigns(piece.text) }));
    this.pieces = findPictures(pieces, this.font);
    super.contentChanged();
  }

  /** How a piece looks here: its colours may have been chosen for another ground. */
  protected tone(piece: Piece): Piece {
    return piece;
  }

  protected arrange(width: number): RichBlock {
    return arrangeLines(this.pieces, this.font, width);
  }

  protected show({ lines }: RichBlock, room: number): void {
    const { align, font } = this.appearance;
    const parts = lines.flatMap((line) => cutLine(line, font, LARGEST));
    const blocks = evenBlocks(parts, lineHeightOf(font));
    resize(this.texts, blocks.length, () => this.node.addChild(new Text({ roundPixels: true })));
    blocks.forEach((block, i) => {
      writeLines(this.texts[i]!, block, this.appearance, room);
      this.texts[i]!.x += block[0]!.runs[0]?.x ?? 0;
    });
    const runs = lines.flatMap((line) => {
      const left = (room - line.width) * indents[align];
      return line.runs.map((run) => ({ ...run, x: left + run.x, middle: line.middle }));
    });
    this.showImages(runs.filter(({ piece }) => piece.image));
    this.underline(runs.filter(({ piece }) => piece.underlined));
    this.showLinks(runs.filter(({ piece }) => piece.link));
  }

  private showImages(runs: readonly StandingRun[]): void {
    resize(this.images, runs.length, () => this.node.addChild(new Sprite({ anchor: 0.5, roundPixels: true })));
    runs.forEach(({ piece, x, width, middle }, i) => {
      const { picture, image } = piece;
      const sprite = this.images[i]!;
      sprite.texture = image!.texture;
      sprite.setSize(image!.width, image!.height);
      sprite.position.set(x + width / 2 + picture!.x, middle + dropOf(piece, this.font) - picture!.y);
    });
  }

  /** Below the letters, so that these cut the lines where they cross them. */
  private underline(runs: readonly StandingRun[]): void {
    if (!runs.length && !this.underlines) return;
    this.underlines ??= this.node.addChildAt(new Graphics({ roundPixels: true }), 0);
    this.underlines.clear();
    const { font, color, outline } = this.appearance;
    const thickness = Math.max(1, Math.round(font.size / 14));
    const draw = ({ x, middle, width }: StandingRun, fill: string, edge: number) => {
      const y = Math.round(middle + (font.middle + 0.12) * font.size);
      this.underlines!.rect(x - edge, y - edge, width + 2 * edge, thickness + 2 * edge).fill(fill);
    };
    for (const run of runs) {
      const edges = run.piece.outline ?? outline;
      if (edges) draw(run, edges.color, edges.width / 2);
    }
    for (const run of runs) draw(run, run.piece.color ?? color, 0);
  }

  private showLinks(runs: readonly StandingRun[]): void {
    const links = [...new Set(runs.map(({ piece }) => piece.link!))];
    const height = lineHeightOf(this.font);
    resize(this.links, links.length, () => {
      const words = new LinkWords(this);
      this.node.addChild(words.node);
      return words;
    });
    this.links.forEach((words, i) => {
      const own = runs.filter(({ piece }) => piece.link === links[i]);
      words.name = this.pieces.map(({ link, text }) => (link === links[i] ? text : '')).join('');
      words.show(
        links[i]!,
        own.map(({ x, middle, width }) => new Rectangle(x, middle - height / 2, width, height)),
      );
    });
  }
}

/** A run in the text's own box. */
interface StandingRun extends PlacedRun {
  middle: number;
}

/** Lines at the usual distance are one PixiJS text, as long as that doesn't become too high. */
function evenBlocks(lines: readonly RichLine[], distance: number): RichLine[][] {
  const blocks: RichLine[][] = [];
  for (const line of lines) {
    const block = blocks.at(-1);
    const isNext = block && line.middle - block.at(-1)!.middle === distance && line.middle - block[0]!.middle < LARGEST;
    if (isNext) block.push(line);
    else blocks.push([line]);
  }
  return blocks;
}

/** Rows of a list show one text after the other: what is there is used again. */
function resize<Part extends { destroy(): void }>(parts: Part[], length: number, make: () => Part): void {
  while (parts.length < length) parts.push(make());
  while (parts.length > length) parts.pop()!.destroy();
}
